#include "engine/ui/InputField.h"

#include "engine/app/App.h"
#include "engine/core/Time.h"
#include "engine/data/Unicode.h"
#include "engine/gfx/Painter.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "engine/ui/Text.h"

namespace {
const Registered<InputField> registered("input");
Ref<InputField> g_focused;

bool Continues(char c) {  // a later byte of a letter
    return (static_cast<unsigned char>(c) & 0xC0) == 0x80;
}
}  // namespace

bool InputField::IsFocused() const {
    return g_focused == this;
}

void InputField::Focus() {
    g_focused = this;
    App::ShowKeyboard(true);
    Show();
}

void InputField::Leave() {
    if (!IsFocused()) return;
    g_focused = nullptr;
    App::ShowKeyboard(false);
    Show();
}

void InputField::SetText(const std::string& text) {
    std::string value = m_limit > 0 ? Unicode::Cut(text, m_limit) : text;
    if (value == m_value) return;
    m_value = value;
    Show();
    m_changed(value);
}

void InputField::Type(const std::string& typed) {
    std::string value = m_value;
    for (char c : typed) {
        if (c == '\n') break;
        if (c == '\b') {
            while (!value.empty() && Continues(value.back())) value.pop_back();
            if (!value.empty()) value.pop_back();
        } else if (static_cast<unsigned char>(c) >= ' ') {
            value += c;
        }
    }
    SetText(value);
    if (typed.find('\n') == std::string::npos) return;
    Leave();
    m_submitted(m_value);
}

void InputField::OnUpdate() {
    if (!IsFocused()) return;
    if (!Input::Typed().empty()) Type(Input::Typed());
    if (Input::PointerPressed() && !IsPressed()) Leave();  // a press anywhere else ends the typing
}

void InputField::Show() {
    m_typed = Time::Now();
    if (m_hint) m_hint->SetActive(m_value.empty() && !IsFocused());
    const Rect* line = m_text ? m_text->Object()->GetRect() : nullptr;
    if (!line) return;
    std::string shown = m_value;
    m_text->SetText(shown);
    while (IsFocused() && !shown.empty() && m_text->PreferredSize().x > line->Width()) {
        do shown.erase(0, 1);
        while (!shown.empty() && Continues(shown[0]));
        m_text->SetText(shown);
    }
}

void InputField::Draw(Painter& painter) {
    double still = Time::Now() - m_typed;
    if (!IsFocused() || !m_text || still - std::floor(still) > 0.5) return;
    const Rect* line = m_text->Object()->GetRect();
    Area area = line->Local();
    float width = m_text->GetText().empty() ? 0 : m_text->PreferredSize().x;
    float place = static_cast<float>(m_text->GetAlign()) / 2;
    float height = m_text->FontSize() * 1.15f;
    Vec2 end = line->Object()->LocalPosition().Xy() +
               Vec2{area.x + (area.width - width) * place + width + 1, area.Center().y - height / 2};
    painter.DrawRect({end.x, end.y, 2, height}, m_text->GetColor());
}

void InputField::OnClick(const PointerEvent& event) {
    if (Reacts()) Focus();
    Button::OnClick(event);
}

void InputField::OnCreate() {
    Button::OnCreate();
    Show();
}

void InputField::OnHide() {
    Button::OnHide();
    Leave();
}

void InputField::Widgets(Binder& bind) {
    Button::Widgets(bind);
    bind.Maybe("text", m_text).Maybe("hint", m_hint);
}

void InputField::Read(NodeReader& node) {
    Button::Read(node);
    node("value", m_value)("limit", m_limit);
    for (auto [event, listeners] : {std::pair{"change", &m_changed}, {"submit", &m_submitted}})
        if (auto call = Handlers::Read(node, event, Object()))
            listeners->Add([call](const std::string&) { call(); });
}

void InputField::CopyFrom(const Component& other) {
    Button::CopyFrom(other);
    const auto& from = static_cast<const InputField&>(other);
    m_value = from.m_value;
    m_limit = from.m_limit;
}
