#pragma once
#include <functional>
#include <memory>
#include <type_traits>

#include "base/Result.h"
#include "engine/core/Ref.h"
#include "net/channel/PacketType.h"

/// What the player asks of the server. A request without arguments is this class itself, as in
/// `PacketData{ePACKET_TYPE::gacha_info}`; the others derive from it, in net/requests/.
class PacketData {
public:
    using Action = std::function<void(eRESULT, PacketData&)>;

    explicit PacketData(ePACKET_TYPE packet);
    virtual ~PacketData() = default;

    ePACKET_TYPE packet() const { return m_packet; }
    void SetResultAction(Action action) { m_resultAction = std::move(action); }
    /// Leaves the record without its callback.
    Action TakeResultAction() { return std::exchange(m_resultAction, nullptr); }
    /// Calls back. Only the first outcome of a request is reported.
    void ResultAction(eRESULT result);

    /// Returns whether it waits for a busy channel instead of being dropped: nobody would send it again.
    bool IsNeverDropped() const;
    /// Returns whether it asks for the same thing as the other one, as a double tap does.
    virtual bool Repeats(const PacketData& other) const { return m_packet == other.m_packet; }

    bool isShowLoading = true;
    /// A refusal that leaves the player in the scene calls back with `failed`; otherwise most refusals do not
    /// call back. It starts true for the kinds whose screens cannot go on without an outcome.
    bool isReportRefusal;

private:
    Action m_resultAction;
    ePACKET_TYPE m_packet;
};

/// An answer that a record keeps for its screen. It owns the bytes, and is null until the answer has come.
/// Whoever reads it includes the answer's generated header.
template <class Answer>
using KeptAnswer = std::shared_ptr<const Answer>;

/// Hands a request to the server object. Returns false if it was dropped, and then no callback follows.
bool SendRequest(std::shared_ptr<PacketData> data);

/// Sends a request. The callback takes `(eRESULT)` or `(eRESULT, const Record&)` and is not guarded.
template <std::derived_from<PacketData> Record, class Callback = std::nullptr_t>
bool SendRequest(Record record, Callback callback = nullptr) {
    if constexpr (!std::is_null_pointer_v<Callback>) {
        record.SetResultAction([callback](eRESULT result, PacketData& data) {
            if constexpr (std::is_invocable_v<Callback, eRESULT, Record&>)
                callback(result, static_cast<Record&>(data));
            else
                callback(result);
        });
    }
    return SendRequest(std::make_shared<Record>(std::move(record)));
}

/// The same for a component: the callback, which may be one of its member functions, is skipped once the
/// component is gone.
template <std::derived_from<PacketData> Record, class Owner, class Callback>
bool SendRequest(Record record, Owner* owner, Callback callback) {
    return SendRequest(std::move(record), [self = Ref<Owner>(owner), callback](eRESULT result, Record& data) {
        if (!self) return;
        if constexpr (std::is_member_function_pointer_v<Callback>) {
            const auto call = [&]<class Method, class Class>(Method Class::*method) {
                Class* object = static_cast<Class*>(self.Get());
                if constexpr (std::is_invocable_v<Callback, Class*, eRESULT, Record&>)
                    (object->*method)(result, data);
                else
                    (object->*method)(result);
            };
            call(callback);
        } else if constexpr (std::is_invocable_v<Callback, eRESULT, Record&>) {
            callback(result, data);
        } else {
            callback(result);
        }
    });
}
