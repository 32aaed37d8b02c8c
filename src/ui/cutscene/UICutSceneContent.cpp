/*
 * Draws one entry of a cut scene page and plays its timed events. Open fills the widgets and
 * builds the event list, and each UpdateLogic fires the events that are due by the page's clock
 * before it moves the shake on. The record is kept by address and its events by reference, so it
 * must outlive the time this widget uses it.
 */
#include "ui/cutscene/UICutSceneContent.h"

#include "state/account/SaveData_User.h"
#include "ui/Screen.h"
#include "ui/cutscene/UICutSceneContentEvent.h"
#include "ui/cutscene/UICutScenePage.h"

namespace {
constexpr float kNoShake = 0.00001f;
constexpr double kShakeRadiansPerSecond = 90;

const Registered<UICutSceneContent> registered;
}  // namespace

// Both are defined here because the header only declares the event class, and destroying the list
// of unique pointers needs the full type.
UICutSceneContent::UICutSceneContent() = default;
UICutSceneContent::~UICutSceneContent() = default;

void UICutSceneContent::Widgets(Binder& bind) {
    bind.Maybe("textDest", textDest).Maybe("textName", textName).Maybe("Dest", Dest);
    bind.Maybe("shake", shake).Maybe("imgIcon", imgIcon);
}

void UICutSceneContent::Open(UICutScenePage* page, const CutScenePageContent& record) {
    Open();
    getRectTr()->SetAnchoredPosition({});
    m_page = page;
    m_content = &record;
    SetUIData();
    m_eventList.clear();
    for (const CutScenePageContentEvent& entry : record.eventList)
        if (auto event = UICutSceneContentEvent::Create(*this, entry))
            m_eventList.push_back(std::move(event));
}

void UICutSceneContent::SetUIData() {
    const std::string& nickName = SaveData_User::Instance()->nickName;
    std::string talk = m_content->talk == 0 ? "" : GetText(m_content->talk);
    // Only flagged lines go through Format, so braces in other lines stay as written.
    SetText(textDest, m_content->isShowTamerNamae ? Format(talk, nickName) : talk);
    // Without a name index the player is the speaker.
    SetText(textName, m_content->nameIdx > 0 ? GetText(m_content->nameIdx) : nickName);
    SetImgActive(Dest, m_content->showDest);
    if (!m_content->iconPath.empty()) SetIcon(imgIcon, m_content->iconPath);
}

void UICutSceneContent::UpdateLogic() {
    // The list is emptied first and refilled with the events still to come, so each fires once.
    // With events at 0.5 and 2 and the page at 1, the first fires and the second is put back.
    for (auto& event : std::exchange(m_eventList, {})) {
        if (event->getTime() <= m_page->getTime())
            event->Action();
        else
            m_eventList.push_back(std::move(event));
    }
    ShakeUpdate();
}

void UICutSceneContent::SetShake(Vec3 power, float speed) {
    m_shakePower = m_shakePower + power;
    m_shakeSpeed = speed;
}

void UICutSceneContent::ShakeUpdate() {
    if (m_shakePower.Length() < kNoShake) return;
    // At speed 5 a frame of 0.02 s takes away a tenth of the power. The clamp stops a long frame
    // from turning the power around: 0.3 s would give 1.5, but counts as 1 and ends the shake.
    m_shakePower = m_shakePower * (1 - std::clamp(Time::Delta() * m_shakeSpeed, 0.0f, 1.0f));
    SceneObject* target = shake ? shake.Get() : Object();
    target->SetLocalPosition(m_shakePower *
                             static_cast<float>(std::cos(kShakeRadiansPerSecond * Time::Now())));
}
