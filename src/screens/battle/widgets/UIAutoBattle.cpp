/*
 * Holds the switch for repeating a stage and counts down to the next run. The switch lives in the
 * shared settings, not in this widget, so its state outlasts the screen. A countdown is under way
 * just while `reStartAction` is set.
 */
#include "screens/battle/widgets/UIAutoBattle.h"

#include "core/SettingData.h"
#include "state/account/SaveData_User.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIAutoBattle> registered;

constexpr int32_t kOpenLevel = 10;

bool& IsRepeating() {
    return Manager::Instance()->settingData->isAutoBattle;
}
}  // namespace

bool UIAutoBattle::IsOpen(const StageRecord* stage) {
    // A range test, so it depends on the order of `eSTAGE_TYPE`. No stage at all gives false.
    return stage && stage->stageType >= eSTAGE_TYPE::easy && stage->stageType <= eSTAGE_TYPE::week;
}

void UIAutoBattle::Widgets(Binder& bind) {
    bind("select", select)("content", content)("btnCheck", btnCheck)("textReStartTime", textReStartTime);
}

void UIAutoBattle::OnCreate() {
    SetBtn(btnCheck, [this] { OnClick_check(); });
}

void UIAutoBattle::OnStart() {
    SetImgActive(content, m_isSample || SaveData_User::Instance()->GetLevel() >= kOpenLevel);
    SetSwitch(IsRepeating());
    SetText(textReStartTime, "");
}

void UIAutoBattle::Open(std::function<void()> restart) {
    UIBase::Open();
    reStartAction = std::move(restart);
    m_time = 0;
}

void UIAutoBattle::OpenSample() {
    m_isSample = true;
    Open([] {});
}

void UIAutoBattle::CancelAuto() {
    reStartAction = nullptr;
    SetSwitch(false);
    SetText(textReStartTime, "");
}

void UIAutoBattle::UpdateLogic() {
    if (!reStartAction) return;
    // The switch is looked at on each update, so turning it off during the countdown cancels the
    // run.
    if (!IsRepeating()) return CancelAuto();
    m_time += Time::Delta();
    const bool isDue = m_time >= m_maxTime;
    // Rounds up to whole seconds: with 5 s in all, 0.5 s passed shows 5, 4.2 s shows 1, and the
    // due time shows 0.
    SetText(textReStartTime, Format("{0}", isDue ? 0 : static_cast<int32_t>(m_maxTime - m_time) + 1));
    // The action is cleared before it runs, so it runs once, and it may itself open a new
    // countdown.
    if (isDue) std::exchange(reStartAction, nullptr)();
}

void UIAutoBattle::SetSwitch(bool isOn) {
    IsRepeating() = isOn;
    select->SetIndex(isOn ? 1 : 0);
}

void UIAutoBattle::OnClick_check() {
    SetSwitch(select->index != 1);
}
