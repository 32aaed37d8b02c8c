/*
 * Lists skills in one of two ways: for a host's creature with their current levels and costs, or
 * for a bare species record at level 1 without a host. A click checks the gold and sends a request
 * to raise the skill, one at a time. The result redraws the page and plays the effect on the cell
 * remembered in m_select.
 */
#include "screens/collection/detail/UISkillTab.h"

#include "core/effects/Effect.h"
#include "net/requests/CreatureRequests.h"
#include "screens/collection/detail/NeededItem.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/EntitySaveData.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "ui/CostColor.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr float kEffectSize = 0.6f;

const Registered<UISkillTab> registered;
}  // namespace

void UISkillTab::Widgets(Binder& bind) {
    UIZibbetEquipPage::Widgets(bind);
    bind("attachSkillSlot", attachSkillSlot)("slotPath", slotPath);
}

void UISkillTab::OnCreate() {
    m_skillSlotList = {nullptr, attachSkillSlot, slotPath, [this](UISkillSlot* cell) { OnClick_Slot(cell); }};
    Watch<SaveData_Wealth>();
}

void UISkillTab::Open(UIZibbetEquipDlg* host) {
    // A request left from an earlier opening must not block this one, and its effect must not show
    // on the cells that the base call is about to draw.
    m_isSendPacket = false;
    for (UISkillSlot* cell : m_skillSlotList.getSlotList()) SetImgActive(cell->levelUpEffect, false);
    UIZibbetEquipPage::Open(host);
}

void UISkillTab::Open(const EntityRecord* record) {
    Open();
    if (!record) return;
    m_isSendPacket = false;
    m_skillSlotList.FillCount(Define::maxSkillCnt, [&](UISkillSlot& cell, int slot) {
        // Closed cells are logged here, as a species is expected to fill every slot.
        if (const SkillLv* skill = record->GetSkillLv(slot)) return cell.Open(skill->getRecord(), 1, false);
        cell.Close();
        Log::Error(Format("SkillLv == null : {0}", slot));
    });
}

void UISkillTab::OpenSample() {
    Open(Sample::Species());
}

void UISkillTab::ResetData() {
    if (!m_baseDlg) return;
    m_baseDlg->ShowTabbedPage();
    const auto& creature = m_baseDlg->getSaveData();
    if (EntitySaveData::IsEmpty(creature.get())) return;
    // The cells stay open, so that the redraw after a level-up does not cut its effect short.
    for (int slot = 0; slot < Define::maxSkillCnt; ++slot) {
        UISkillSlot* cell = m_skillSlotList.GetSlot(slot);
        if (!cell) return;
        creature->GetSkill(slot) ? cell->Open(creature, slot) : cell->Close();
        const bool canPay = NeededItem::HasGold(SkillRecord::GetGoldCost(creature->GetSkillLv(slot)));
        // Missing gold counts only for a skill that IsEnableSkill accepts. The others get the same
        // colour as one that can be paid for.
        SetTextColor(cell->textNeedGold, GetCostColor(creature->IsEnableSkill(slot) && !canPay));
    }
}

void UISkillTab::OnClick_Slot(UISkillSlot* cell) {
    // Without a host, as in a species list, the click ends here.
    const EntitySaveData* creature = m_baseDlg ? m_baseDlg->getSaveData().get() : nullptr;
    if (!creature || !NeededItem::CheckGold(SkillRecord::GetGoldCost(creature->GetSkillLv(cell->slot))))
        return;
    if (m_isSendPacket) return Log::Info("EntitySkillUp Send Packet");
    m_select = cell;
    m_isSendPacket = true;
    // The flag is set before sending, so a result that arrives at once can clear it. If the send
    // fails it is taken back here, or every later click would stop at the test above.
    if (!Send(PacketData_EntitySkillUp{creature->slotIdx, cell->slot}, &UISkillTab::OnResultSkill))
        m_isSendPacket = false;
}

void UISkillTab::OnResultSkill(eRESULT result) {
    // Cleared for failures too, so that the player can try again.
    m_isSendPacket = false;
    if (result != eRESULT::succ) return;
    SoundMgr::Instance()->Play("sound/fx/upgrade");
    // The page may have closed while the request was under way; the sound still plays, but nothing
    // is drawn.
    if (!isOpen()) return;
    // Redrawn first, so that the text and the effect land on a cell that already shows the new
    // level.
    ResetData();
    if (!m_select || !m_select->levelUpEffect) return;
    m_select->SetUpText();
    m_select->levelUpEffect->Play(kEffectSize, false);
}
