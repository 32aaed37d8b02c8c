#include "engine/data/Json.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace {
constexpr size_t kMaxDepth = 64;

/// Fills our values from the library's parser, which does not recurse.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    Json root;
    std::string error;

    bool null() override { return Put(Json()); }
    bool boolean(bool v) override { return Put(v); }
    bool number_integer(int64_t v) override { return Put(v); }
    bool number_unsigned(uint64_t v) override {
        return v <= INT64_MAX ? Put(static_cast<int64_t>(v)) : Put(static_cast<double>(v));
    }
    bool number_float(double v, const std::string&) override { return Put(v); }
    bool string(std::string& v) override { return Put(std::move(v)); }
    bool binary(nlohmann::json::binary_t&) override { return false; }
    bool start_object(size_t) override { return Open(Json::Object()); }
    bool start_array(size_t) override { return Open(Json::Array()); }
    bool key(std::string& name) override {
        m_key = std::move(name);
        return true;
    }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }
    bool parse_error(size_t position, const std::string&, const nlohmann::json::exception&) override {
        if (error.empty()) error = "not JSON at byte " + std::to_string(position);
        return false;
    }

private:
    struct Level {
        Json value;
        std::string key;  ///< under which it stands in the object around it
    };
    bool Put(Json value) {
        if (m_open.empty())
            root = std::move(value);
        else if (m_open.back().value.IsArray())
            m_open.back().value.Add(std::move(value));
        else
            m_open.back().value[m_key] = std::move(value);
        return true;
    }
    bool Open(Json value) {
        if (m_open.size() >= kMaxDepth) {
            error = "nested too deeply";
            return false;
        }
        m_open.push_back({std::move(value), std::move(m_key)});
        return true;
    }
    bool Close() {
        Level level = std::move(m_open.back());
        m_open.pop_back();
        m_key = std::move(level.key);
        return Put(std::move(level.value));
    }
    std::vector<Level> m_open;
    std::string m_key;
};

nlohmann::ordered_json ToLibrary(const Json& value) {
    if (value.IsBool()) return value.AsBool();
    if (value.IsInteger()) return value.AsInteger();
    if (value.IsNumber()) return value.AsNumber();
    if (value.IsText()) return value.AsText();
    if (value.IsArray()) {
        nlohmann::ordered_json out = nlohmann::ordered_json::array();
        for (const Json& item : value.Items()) out.push_back(ToLibrary(item));
        return out;
    }
    if (value.IsObject()) {
        nlohmann::ordered_json out = nlohmann::ordered_json::object();
        for (const auto& [key, member] : value.Members()) out[key] = ToLibrary(member);
        return out;
    }
    return nullptr;
}
}  // namespace

std::optional<Json> Json::Parse(std::string_view text, std::string* error) {
    Builder builder;
    if (nlohmann::json::sax_parse(text.begin(), text.end(), &builder)) return std::move(builder.root);
    if (error) *error = builder.error;
    return std::nullopt;
}

std::string Json::Dump(int indent) const {
    return ToLibrary(*this).dump(indent > 0 ? indent : -1, ' ', false,
                                 nlohmann::json::error_handler_t::replace);
}

bool Json::AsBool(bool fallback) const {
    const bool* v = std::get_if<bool>(&m_value);
    return v ? *v : fallback;
}

int64_t Json::AsInteger(int64_t fallback) const {
    if (const int64_t* v = std::get_if<int64_t>(&m_value)) return *v;
    if (const double* v = std::get_if<double>(&m_value); v && std::abs(*v) < 9e18)
        return static_cast<int64_t>(*v);
    return fallback;
}

double Json::AsNumber(double fallback) const {
    if (const double* v = std::get_if<double>(&m_value)) return *v;
    if (const int64_t* v = std::get_if<int64_t>(&m_value)) return static_cast<double>(*v);
    return fallback;
}

const std::string& Json::AsText() const {
    static const std::string none;
    const std::string* v = std::get_if<std::string>(&m_value);
    return v ? *v : none;
}

const Json::Array& Json::Items() const {
    static const Array none;
    const Array* v = std::get_if<Array>(&m_value);
    return v ? *v : none;
}

const Json::Object& Json::Members() const {
    static const Object none;
    const Object* v = std::get_if<Object>(&m_value);
    return v ? *v : none;
}

const Json* Json::Find(std::string_view key) const {
    const Object& members = Members();
    auto found =
        std::find_if(members.begin(), members.end(), [&](const Member& m) { return m.first == key; });
    return found == members.end() ? nullptr : &found->second;
}

Json& Json::operator[](std::string_view key) {
    if (!IsObject()) m_value = Object();
    if (const Json* found = Find(key)) return const_cast<Json&>(*found);
    Object& members = std::get<Object>(m_value);
    members.emplace_back(key, Json());
    return members.back().second;
}

void Json::Add(Json item) {
    if (!IsArray()) m_value = Array();
    std::get<Array>(m_value).push_back(std::move(item));
}
