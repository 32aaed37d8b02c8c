/*
 * Runs typing into a one-line field: one field at a time has the focus, and on each update it
 * takes the half-typed syllable and the typed keys from Input. Type edits the value around the
 * caret letter by letter, and Show then picks the part that fits the line and hands it to the
 * Text. The caret and the first visible position are byte offsets into UTF-8, so they have to stay
 * at the start of a letter. Whatever changes the value, the caret or the syllable has to call Show
 * afterwards, since Draw and PlaceCaret rely on the part it has picked.
 */
#include "engine/ui/InputField.h"

#include "engine/app/App.h"
#include "engine/app/WindowEvents.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Unicode.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Painter.h"
#include "engine/input/Input.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

namespace {
const Registered<InputField> registered("input");
constexpr float kCaretWidth = 2;
// Shared by all fields: Focus sets it and Leave clears it, so at most one field takes the keys.
Ref<InputField> g_focused;

bool Continues(char c) {  // a later byte of a letter
    return (static_cast<unsigned char>(c) & 0xC0) == 0x80;
}

/// Both return a letter's length in bytes, or 0 for an empty text.
size_t FirstLetter(std::string_view text) {
    size_t size = text.empty() ? 0 : 1;
    while (size < text.size() && Continues(text[size])) ++size;
    return size;
}
size_t LastLetter(std::string_view text) {
    // For the bytes 61 C3 A9 the last one continues a letter and C3 begins it, so the result is 2.
    size_t size = text.empty() ? 0 : 1;
    while (size < text.size() && Continues(text[text.size() - size])) ++size;
    return size;
}

/// Applies an editing key to the text on both sides of the caret. Returns false for a letter.
bool Edit(char key, std::string& before, std::string& after) {
    // Both lengths are taken before anything changes. At either end of the text the step is 0
    // bytes long, so the key does nothing there.
    size_t left = before.size() - LastLetter(before), right = FirstLetter(after);
    auto moveTo = [&](size_t caret) {
        std::string whole = before + after;
        before = whole.substr(0, caret);
        after = whole.substr(caret);
    };
    if (key == '\b') before.erase(left);
    if (key == Input::kDelete) after.erase(0, right);
    if (key == Input::kLeft) moveTo(left);
    if (key == Input::kRight) moveTo(before.size() + right);
    if (key == Input::kHome) moveTo(0);
    if (key == Input::kEnd) moveTo(before.size() + after.size());
    // Without the cast, the bytes of letters beyond ASCII would be negative where char is signed
    // and pass for control keys. Enter counts as a key here but changes nothing; Type deals with
    // it at its end.
    return static_cast<unsigned char>(key) < ' ' || key == Input::kDelete;
}

/// The input method opens its list of candidates at the field.
void TellPlace(const SceneObject& field) {
    const Camera* camera = Camera::OfLayer(field.Layer());
    if (!camera || !field.GetRect()) return;
    const Area area = field.GetRect()->WorldBounds();
    const Vec2 low = camera->WorldToScreen({area.x, area.y}).Xy(),
               size = camera->WorldToScreen({area.Right(), area.Top()}).Xy() - low;
    PlaceComposing({low.x, low.y, size.x, size.y});
}

/// Clicks the nearest button of that name around the field, unless it is hidden or off.
void ClickNearest(SceneObject* field, const std::string& name) {
    // The search widens by one parent at a time and ends at the first button found. If that one is
    // hidden or off, nothing is clicked, even if another stands further out.
    for (SceneObject* around = field->Parent(); around; around = around->Parent()) {
        SceneObject* found = around->Find(name);
        Button* button = found ? found->Get<Button>() : nullptr;
        if (!button) continue;
        if (found->IsActiveInHierarchy() && button->IsInteractable()) button->Invoke();
        return;
    }
    Log::Warning("no button for the Enter key : " + name);
}
}  // namespace

bool InputField::IsFocused() const {
    return g_focused == this;
}

void InputField::Focus() {
    if (!IsFocused()) {
        if (g_focused) g_focused->Leave();
        if (!Input::Composing().empty()) EndComposing(Input::Composing());  // it was begun without a field
    }
    g_focused = this;
    m_caret = m_value.size();
    App::ShowKeyboard(true);
    Show();
}

void InputField::Leave() {
    if (!IsFocused()) return;
    // The member is emptied before Type runs, so that a Leave from within Type cannot take in the
    // same syllable twice.
    if (const std::string composing = std::exchange(m_composing, ""); !composing.empty()) {
        EndComposing(composing);
        Type(composing);
        // An Enter in the syllable or a listener may have ended the focus already. Going on could
        // take it from a field that a listener has just focused.
        if (!IsFocused()) return;
    }
    g_focused = nullptr;
    App::ShowKeyboard(false);
    Show();
}

void InputField::SetText(const std::string& text) {
    std::string value = m_limit > 0 ? Unicode::Cut(text, m_limit) : text;
    if (value == m_value) return;
    m_value = value;
    m_caret = value.size();
    Show();
    // Listeners get the local copy, which stays as it is even if one of them sets the text again.
    m_changed(value);
}

void InputField::Type(const std::string& typed) {
    std::string before = m_value.substr(0, m_caret), after = m_value.substr(m_caret);
    std::string_view keys = typed;  // some input methods hand over the last syllable after Enter
    while (!keys.empty()) {
        std::string key(keys.substr(0, FirstLetter(keys)));
        keys.remove_prefix(key.size());
        if (Edit(key[0], before, after)) continue;
        std::string longer = before + key + after;
        // A letter beyond the limit is dropped, but the keys after it still count: with limit 2
        // and "ab", typing c and then backspace leaves "a".
        if (m_limit <= 0 || Unicode::Cut(longer, m_limit) == longer) before += key;
    }
    std::string old = std::exchange(m_value, before + after);
    m_caret = before.size();
    Show();
    if (m_value != old) m_changed(std::string(m_value));
    // Enter takes effect after all the other keys, wherever it stood among them. Leave comes
    // before the submit listeners, so the value they get includes the last syllable, and they may
    // focus a field again.
    if (typed.find('\n') == std::string::npos) return;
    Leave();
    m_submitted(m_value);
}

void InputField::OnUpdate() {
    if (!IsFocused()) return;
    // The syllable is brought up to date before Type. With the old one, Show would draw a finished
    // syllable beside the letters it became, and an Enter would make Leave type it again.
    if (std::exchange(m_composing, Input::Composing()) != Input::Composing()) Show();
    if (!Input::Typed().empty()) Type(Input::Typed());
    if (Input::PointerPressed() && !IsPressed()) Leave();  // a press anywhere else ends the typing
}

void InputField::Show() {
    m_typed = Time::Now();
    if (m_hint) m_hint->SetActive(m_value.empty() && !IsFocused());
    const Rect* line = m_text ? m_text->Object()->GetRect() : nullptr;
    if (!line) return;
    if (!IsFocused()) {
        m_first = 0;
        return m_text->SetText(m_value);
    }
    TellPlace(*Object());
    // The visible part moves only as far as is needed to keep the caret in sight and the field filled.
    const std::string whole = m_value.substr(0, m_caret) + m_composing + m_value.substr(m_caret);
    auto fits = [&](size_t from, size_t to) {
        return m_text->WidthOf(whole.substr(from, to - from)) <= line->Width();
    };
    auto next = [&](size_t at) { return at + FirstLetter(std::string_view(whole).substr(at)); };
    auto previous = [&](size_t at) { return at - LastLetter(std::string_view(whole).substr(0, at)); };
    size_t last = m_caret + m_composing.size();
    // Take eight letters, each 10 wide, in a line of 50. With the caret at 8 the visible part
    // moves from 0 to 3 and shows 3 to 8; with the caret then at 1 it begins at 1 and grows to 6.
    // An edit may have left the old start inside a letter, so it is first stepped back to that
    // letter's first byte.
    m_first = std::min(m_first, m_caret);
    while (m_first > 0 && Continues(whole[m_first])) --m_first;
    while (m_first < m_caret && !fits(m_first, last)) m_first = next(m_first);
    while (last < whole.size() && fits(m_first, next(last))) last = next(last);
    while (m_first > 0 && fits(previous(m_first), last)) m_first = previous(m_first);
    m_text->SetText(whole.substr(m_first, last - m_first));
}

/// Returns where the first visible letter begins, in the field's own coordinates.
float InputField::LineStart() const {
    return m_text->Object()->LocalPosition().x + m_text->ShownArea().x;
}

void InputField::Draw(Painter& painter) {
    if (!IsFocused() || !m_text || !m_text->Object()->GetRect()) return;
    float height = m_text->FontSize() * 1.15f;
    float x = LineStart() + m_text->WidthOf(m_value.substr(m_first, m_caret - m_first));
    float y =
        m_text->Object()->LocalPosition().y + m_text->Object()->GetRect()->Local().Center().y - height / 2;
    float composing = m_text->WidthOf(m_composing);
    if (composing > 0) painter.DrawRect({x, y - kCaretWidth, composing, kCaretWidth}, m_text->GetColor());
    double still = Time::Now() - m_typed;
    // The caret shows in the first half of each unit of time: 1.3 after the last action it is
    // drawn, at 1.7 it is not.
    if (still - std::floor(still) <= 0.5)
        painter.DrawRect({x + composing, y, kCaretWidth, height}, m_text->GetColor());
}

void InputField::PlaceCaret(const PointerEvent& event) {
    Vec2 at;
    if (!m_text || !m_composing.empty() ||
        !Canvas::ScreenToLocal(*Object()->GetRect(), event.position, nullptr, at))
        return;
    float x = LineStart();
    // The caret goes before the first letter whose middle is right of the point. With letters 10
    // wide from 0, a click at 14 passes the middle at 5 but not the one at 15, so one letter is
    // left of the caret.
    for (m_caret = m_first; m_caret < m_value.size();) {
        std::string letter = m_value.substr(m_caret, FirstLetter(std::string_view(m_value).substr(m_caret)));
        float width = m_text->WidthOf(letter);
        if (at.x < x + width / 2) break;
        x += width;
        m_caret += letter.size();
    }
    Show();
}

void InputField::OnClick(const PointerEvent& event) {
    if (Reacts()) IsFocused() ? PlaceCaret(event) : Focus();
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
    std::string enter;
    node("value", m_value)("limit", m_limit)("enter", enter);
    // The button is looked up at each Enter, so it need not exist yet while the template is read.
    if (!enter.empty()) m_submitted.Add([this, enter](const std::string&) { ClickNearest(Object(), enter); });
    for (auto [event, listeners] : {std::pair{"change", &m_changed}, {"submit", &m_submitted}})
        listeners->Add(Handlers::ReadWithText(node, event, Object()));
}

void InputField::CopyFrom(const Component& other) {
    Button::CopyFrom(other);
    const auto& from = static_cast<const InputField&>(other);
    m_value = from.m_value;
    m_limit = from.m_limit;
}
