/*
 * Draws a creature's health, a trailing strip for what was lost, and the signs of its buffs.
 * ShowHp passes health on to SetHp when it differs from m_shownHp; SetFading and SetBuffUI reset
 * that value to force a new drawing. UpdateLogic moves the strip and the fade.
 */
#include "ui/panels/UIPanelHp.h"

#include "battle/creature/Entity.h"
#include "core/rules/Define.h"
#include "engine/anim/Tweens.h"
#include "engine/core/Time.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"

namespace {
const Registered<UIPanelHp> registered;
const Registered<UIPanelHp_pe> registeredWithAttribute;

constexpr float kLostPerSecond = 0.45f;  ///< of the whole bar
constexpr float kStaySeconds = 0.5f, kFadeSeconds = 0.25f;
}  // namespace

void UIPanelHp::Widgets(Binder& bind) {
    UIPanelBase::Widgets(bind);
    bind.Maybe("imgHp", imgHp).Maybe("imgLost", imgLost)("efTr", efTr);
}

void UIPanelHp::Open(Entity* entity) {
    Open();
    m_entity = entity;
    // The list is made at the first opening and kept for the creatures that follow.
    if (!m_slotList)
        m_slotList =
            std::make_unique<UISlotList<UIBattleBuffSlot>>(nullptr, efTr, "UI/Slot/UIBattleBuffSlot");
    SetFillAmount(imgHp, 0);  // a reused bar must not show its last creature's loss
    SetFillAmount(imgLost, 0);
    SetFading(false);
    SetBuffUI();
}

void UIPanelHp::UpdateLogic() {
    // After a hit from 1 to 0.4, the strip is at 0.55 one second later. It cannot fall below the
    // bar, so healing lifts it at once.
    if (imgHp && imgLost)
        imgLost->SetFillAmount(
            std::max(imgHp->FillAmount(), imgLost->FillAmount() - kLostPerSecond * Time::Delta()));
    if (!isFading()) return;
    m_fadeLeft -= Time::Delta() * Define::m_timeScale;
    // The countdown starts at 0.75: the bar stays opaque until 0.25 is left, and at 0.125 its
    // alpha is one half.
    if (content) SetAlphaOf(*content, Clamp01(m_fadeLeft / kFadeSeconds));
}

void UIPanelHp::SetFading(bool isFading) {
    m_fadeLeft = isFading ? kStaySeconds + kFadeSeconds : 0;
    m_shownHp = -1;
    // Also undoes an earlier fade, which may have left the content transparent.
    if (content) SetAlphaOf(*content, 1);
}

void UIPanelHp::SetHp(float hp, float maxHp) {
    // A maximum of zero or less leaves the bar as it is, which avoids a division by zero.
    if (maxHp > 0) SetFillAmount(imgHp, hp / maxHp);
}

void UIPanelHp::ShowHp() {
    if (!m_entity) return;
    // A stored -1 differs even from a health of 0, so an emptied bar is drawn too.
    const EntityData& data = *m_entity->getData();
    // The maximum is too slow to work out in every frame.
    if (std::exchange(m_shownHp, data.getHp()) != data.getHp()) SetHp(data.getHp(), data.GetMaxHp());
}

void UIPanelHp::SetBuffUI() {
    m_shownHp = -1;
    if (!m_slotList) return Log::Error("SetBuffUI[null == m_slotList]");
    std::vector<std::string> signs;
    if (m_entity)
        for (const std::shared_ptr<BuffStat>& buff : m_entity->getData()->getBattleBuff()->getBuffStatList())
            if (std::string name = getAniName(buff->getStat(), buff->getPotencyType()); !name.empty())
                signs.push_back(std::move(name));
    SetImgActive(efTr, !signs.empty());
    m_slotList->Fill(signs);
}

std::string UIPanelHp::getAniName(eSTAT stat, ePOTENCY_TYPE potencyType) {
    switch (stat) {
        case eSTAT::atk:
        case eSTAT::def:
        case eSTAT::criRate:
        case eSTAT::cri_dmg:
        case eSTAT::atkSpd:
        case eSTAT::dodgeRate:
            // Whatever is not a buff counts as "down-". Stats outside this switch give an empty
            // name, which SetBuffUI leaves out.
            return (potencyType == ePOTENCY_TYPE::buff ? "up-" : "down-") + EnumName(stat);
        case eSTAT::noHeal:
            return "noHeal";
        default:
            return {};
    }
}

void UIPanelHp_pe::Widgets(Binder& bind) {
    UIPanelHp::Widgets(bind);
    bind("imgAttr", imgAttr);
}

void UIPanelHp_pe::Open(Entity* entity) {
    UIPanelHp::Open(entity);
    if (entity) SetIcon(imgAttr, Define::GetAttiIconPath(entity->getData()->getEntityRecord()->attri));
}
