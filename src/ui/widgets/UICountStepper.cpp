/*
 * Turns presses, holds and typed text into requests for a count, sent through askAction. The count
 * itself changes only in Show, which the owner calls to accept a request. A short press asks once
 * on release, while a held one asks in UpdateLogic, frame after frame.
 */
#include "ui/widgets/UICountStepper.h"

#include <charconv>

#include "ui/Screen.h"

namespace {
constexpr float kHoldSeconds = 0.5f;

const Registered<UICountStepper> registered;

/// Reads a whole number, with or without thousands separators.
std::optional<int64_t> ParseCount(std::string text) {
    // "1,200" becomes 1200. The whole text must be used up, so "12a" gives no value, and neither
    // does a number too large for 64 bits.
    std::erase(text, ',');
    int64_t count = 0;
    const char* end = text.data() + text.size();
    const auto [last, error] = std::from_chars(text.data(), end, count);
    return error == std::errc() && last == end ? std::optional(count) : std::nullopt;
}
}  // namespace

void UICountStepper::Widgets(Binder& bind) {
    bind("btnMinus", btnMinus)("btnPlus", btnPlus)("inputCount", inputCount)("hint", hint);
}

void UICountStepper::OnCreate() {
    btnMinus->AddPressListener([this] { OnPress(-1); });
    btnPlus->AddPressListener([this] { OnPress(1); });
    for (Button* button : {btnMinus, btnPlus}) button->AddReleaseListener([this] { OnPressEnd(); });
    inputCount->AddChangeListener([this](const std::string& text) { OnFieldChange(text); });
}

void UICountStepper::OpenSample() {
    Open();
    Show(1);
}

void UICountStepper::UpdateLogic() {
    if (m_heldStep == 0) return;
    m_heldTime += Time::Delta();
    if (m_heldTime >= kHoldSeconds) Ask(m_count + m_heldStep);
}

void UICountStepper::Show(int count) {
    // Set before the field's text: OnFieldChange compares with it and so ignores text that was
    // written here.
    m_count = count;
    hint->SetText(Util::GetGoldText_T1(count));  // an emptied field still tells the count
    inputCount->SetText(Util::GetGoldText_T1(count));
}

void UICountStepper::SetButtons(bool canLower, bool canRaise) {
    SetBtnEnable(btnMinus, canLower);
    SetBtnEnable(btnPlus, canRaise);
}

// Takes 64 bits because a typed number may exceed the range of m_count; limiting it is left to the
// owner.
void UICountStepper::Ask(int64_t count) {
    if (askAction) askAction(count);
}

void UICountStepper::OnPress(int step) {
    m_heldStep = step;
    m_heldTime = 0;
    SoundMgr::Instance()->PlayBtn();
}

void UICountStepper::OnPressEnd() {
    // Clearing the step ends the repeat. A release after half a second adds no further step, as
    // UpdateLogic has already asked.
    const int step = std::exchange(m_heldStep, 0);
    if (step != 0 && m_heldTime < kHoldSeconds) Ask(m_count + step);
}

void UICountStepper::OnFieldChange(const std::string& text) {
    // An empty field is left alone, so that the player can clear it and type a new number.
    if (text.empty() || text == Util::GetGoldText_T1(m_count)) return;
    Log::Info("ChangeVal:" + text);
    // Text that can't be read asks for the present count.
    Ask(ParseCount(text).value_or(m_count));
    Show(m_count);  // the owner may have refused
}
