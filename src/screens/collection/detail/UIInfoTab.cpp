/*
 * Fills the first detail page from its host dialog, in one of two ways: from the save data when
 * the host has an owned creature, otherwise from the species record alone. ResetData picks the
 * branch and then draws the stats; both branches also arrange parts that belong to the host, such
 * as its model, tab bar and item cells. Clicks open other dialogs or send the creation request,
 * whose success opens the reveal. The serial and level drawn last are kept between redraws, so
 * that a gained level is noticed.
 */
#include "screens/collection/detail/UIInfoTab.h"

#include "net/requests/CreatureRequests.h"
#include "screens/collection/detail/NeededItem.h"
#include "screens/collection/detail/UIZibbetEquipDlg.h"
#include "screens/collection/growth/UIZibbetExpUpDlg.h"
#include "screens/collection/growth/UIZibbetGetDlg.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/SaveData_Inven.h"
#include "tables/base/Etc.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityInfo.h"
#include "ui/displays/UIShowExp.h"
#include "ui/displays/UIShowStatSlot.h"

namespace {
constexpr int kTabDefence = 0, kTabAdventure = 1;

const Registered<UIInfoTab> registered;

const ItemRecord* PieceOf(const EntityRecord& record) {
    return TableMgr::Instance()->itemTable->GetRecord(record.zibbetidx);
}
}  // namespace

void UIInfoTab::Widgets(Binder& bind) {
    UIZibbetEquipPage::Widgets(bind);
    bind("attach_skillList", attach_skillList)("skillList", skillList).Maybe("statTabGroup", statTabGroup);
    bind("statList_Adventure", statList_Adventure)("statList_defence", statList_defence);
    bind("showStat", showStatList)("showStat_Defence", showStatList_Defence);
    bind("showExp", showExp)("showEvolution", showEvolution).Maybe("showEntityInfo", showEntityInfo);
    bind("btnLvUp", btnLvUp)("btnUpgrade", btnUpgrade).Maybe("btnPieceOpen", btnPieceOpen);
    bind("btnPieceGet", btnPieceGet)("btnCommonPieceGet", btnCommonPieceGet)("btnOn", btnOn)("btnOff",
                                                                                             btnOff);
    bind("iconPiece", iconPiece)("iconCommonPiece", iconCommonPiece).Maybe("levelUpShow", levelUpShow);
    bind("textPieceCnt", textPieceCnt)("textCommonPieceCnt", textCommonPieceCnt);
}

void UIInfoTab::OnCreate() {
    // The wrapper drops a click while there is no host or the host has no record. The handlers
    // below rely on this and dereference m_baseDlg and its record without a test of their own.
    const auto setSilentBtn = [this](Button* button, std::function<void()> action) {
        SetBtn(
            button,
            [this, action] {
                if (m_baseDlg && m_baseDlg->getRecord()) action();
            },
            false);
    };
    setSilentBtn(btnLvUp, [this] { OnClick_LvUp(); });
    setSilentBtn(btnUpgrade, [this] { m_baseDlg->OnClick_GradeUp(); });
    setSilentBtn(btnPieceOpen, [this] { OnClick_PieceCollect(); });
    setSilentBtn(btnPieceGet, [this] { OnClick_PieceGet(); });
    setSilentBtn(btnCommonPieceGet, [this] { OnClick_CommonPieceGet(); });
    // Index 0 shows the defence list; every other index falls to the adventure list.
    if (statTabGroup)
        statTabGroup->clickTab = [this](UITabBtn* tab) { ShowStats(tab->index != kTabDefence); };
    m_skillSlotList = {nullptr, attach_skillList, "UI/Slot/UISkillSlot_icon"};
}

void UIInfoTab::OnHide() {
    SetImgActive(levelUpShow, false);  // it would play again with the page
}

void UIInfoTab::ResetData() {
    const EntityRecord* record = m_baseDlg ? m_baseDlg->getRecord() : nullptr;
    if (!record) return;
    if (const auto& creature = m_baseDlg->getSaveData())
        ResetData_Save(creature);
    else
        ResetData_Record(*record);
    if (statTabGroup) {
        // Of a species only the stats of the adventure can be told.
        SetImgActive(statTabGroup, m_baseDlg->getSaveData() && EtcInt(kEtcLaneOn) != 0);
        statTabGroup->SetSelect(kTabAdventure, false);
    }
    // Each redraw returns to the adventure list, in step with the tab selected above, even if the
    // defence list was showing.
    ShowStats(true);
}

void UIInfoTab::ResetData_Save(const std::shared_ptr<EntitySaveData>& creature) {
    m_baseDlg->ShowTabbedPage();
    // The same page object also draws species, so what ResetData_Record switched on for them has
    // to be hidden again here.
    SetImgActive(skillList, false);
    SetImgActive(btnPieceOpen, false);
    if (showEntityInfo) showEntityInfo->Open(creature);
    showExp->Open(creature);
    ResetPieces(*creature);
    CelebrateLevel(*creature);
}

void UIInfoTab::ResetPieces(const EntitySaveData& creature) {
    // At the top grade the held count is replaced by the needed one, so that the bar gets two
    // equal numbers instead of a count towards a grade that does not exist.
    const bool isTop = creature.grade >= EntitySaveData::GetMaxGrade;
    const int32_t needed = creature.GetUpNeedPiece(), held = isTop ? needed : creature.GetHaveTotalPiece();
    showEvolution->Open(0, 0, held, needed);
    // The upgrade button and the two buttons for getting pieces exclude each other. With 50
    // needed, 50 held shows the upgrade and 49 held shows the other two. The top grade counts as
    // unable to rise although held equals needed there.
    const bool canRise = !isTop && held >= needed;
    SetImgActive(btnUpgrade, canRise);
    SetImgActive(btnPieceGet, !canRise);
    SetImgActive(btnCommonPieceGet, !canRise);

    const ItemRecord* common = isTop ? nullptr : creature.GetCommonPieceRecord();
    SetIcon(iconPiece, AssetDefine::GetIconPath(eASSET_KIND::item, creature.getRecord()->zibbetidx));
    SetIcon(iconCommonPiece, common ? common->icon : "");
    ShowHeld(iconPiece, textPieceCnt, creature.GetHavePiece());
    ShowHeld(iconCommonPiece, textCommonPieceCnt, creature.GetHaveCommonPiece());
}

// A count of zero is still written, but the icon is tinted to mark that none are held.
void UIInfoTab::ShowHeld(Image* icon, Text* text, int32_t count) {
    SetText(text, std::to_string(count));
    SetColor(icon, count > 0 ? Color() : kTintOff);
}

void UIInfoTab::CelebrateLevel(const EntitySaveData& creature) {
    // A rise counts only for the same creature. If serial 7 was drawn at level 10 and is now at
    // 12, the effect plays once; a change to serial 8 at level 30 plays nothing, because the
    // serial differs.
    const bool hasRisen = creature.slotIdx == m_shownSerial && creature.GetLevel() > m_shownLevel;
    // Stored after the comparison and before the return, so that the next redraw compares with
    // this one. Stored earlier, the level would be compared with itself and never be higher.
    m_shownSerial = creature.slotIdx;
    m_shownLevel = creature.GetLevel();
    if (!hasRisen) return;
    SetImgActive(levelUpShow, false);  // showing it starts it anew
    SetImgActive(levelUpShow, true);
}

void UIInfoTab::ResetData_Record(const EntityRecord& record) {
    const int32_t held = SaveData_Inven::Instance()->GetHaveCount(record.zibbetidx);
    // The price of creation depends on the grade in the species record. With 30 needed and 29
    // held, the host's button is disabled and btnPieceGet and btnOff show; the thirtieth piece
    // enables it and shows btnPieceOpen and btnOn instead.
    const int32_t needed =
        TableMgr::Instance()->upgradeTable->GetEntityCreateNeedCount(static_cast<int32_t>(record.grade));
    const bool isEnough = held >= needed;

    m_baseDlg->SetEntityInfo(true);
    m_baseDlg->CloseItemList_Left();
    // This closes the host's right-hand cell, so NeededItem::Show must come after it. It leaves
    // the left-hand cells alone, which is why they are closed separately.
    m_baseDlg->ShowGrowthPage(m_baseDlg->btnGetEntity);
    SetBtnEnable(m_baseDlg->btnGetEntity, isEnough);
    NeededItem::Show(m_baseDlg->ItemList_Right, PieceOf(record), held, needed);

    if (showEntityInfo) showEntityInfo->Open(&record, 1);
    showExp->Close();
    showEvolution->Open(0, 0, held, needed);
    SetIcon(iconPiece, AssetDefine::GetIconPath(eASSET_KIND::item, record.zibbetidx));
    ShowHeld(iconPiece, textPieceCnt, held);
    SetImgActive(iconCommonPiece, false);
    SetImgActive(btnUpgrade, false);
    SetImgActive(btnCommonPieceGet, false);  // common pieces create nothing
    SetImgActive(btnPieceGet, !isEnough);
    SetImgActive(btnPieceOpen, isEnough);
    SetImgActive(btnOn, isEnough);
    SetImgActive(btnOff, !isEnough);
    // Only this branch fills the skill cells; for an owned creature the skill list is hidden.
    ResetSkills(record);
}

void UIInfoTab::ResetSkills(const EntityRecord& record) {
    SetImgActive(skillList, true);
    m_skillSlotList.FillCount(Define::maxSkillCnt, [&](UISkillSlot& cell, int slot) {
        const SkillLv* skill = record.GetSkillLv(slot);
        // A slot without a skill closes its cell, so that a skill of the species drawn before does
        // not stay in it.
        skill ? cell.Open(skill->getRecord(), 1, false) : cell.Close();
    });
}

void UIInfoTab::ShowStats(bool isAdventure) {
    SetImgActive(statList_Adventure, isAdventure);
    SetImgActive(statList_defence, !isAdventure);
    if (!m_baseDlg) return;
    const auto& creature = m_baseDlg->getSaveData();
    // Only the visible list is filled. The other may hold old values, which does no harm, since
    // showing it goes through this method and fills it first.
    for (UIShowStatSlot* line : isAdventure ? showStatList : showStatList_Defence)
        creature ? line->Open(creature) : line->Open(m_baseDlg->getRecord(), 1);
}

void UIInfoTab::OnClick_LvUp() {
    UIPopup::Instance()->OpenDlg<UIZibbetExpUpDlg>(m_baseDlg->getSaveData());
}

void UIInfoTab::OnClick_PieceGet() {
    NeededItem::OpenSource(PieceOf(*m_baseDlg->getRecord()));
}

void UIInfoTab::OnClick_CommonPieceGet() {
    // A species has no save data and so no common piece to look up; the click then does nothing.
    if (const auto& creature = m_baseDlg->getSaveData())
        NeededItem::OpenSource(creature->GetCommonPieceRecord());
}

void UIInfoTab::OnClick_PieceCollect() {
    // The species index is all that is sent. The request object comes back with the answer, and
    // OnResult_PieceCollect reads the reward from it.
    Send(PacketData_EntityCreateByPiece{m_baseDlg->getRecord()->index}, &UIInfoTab::OnResult_PieceCollect);
}

void UIInfoTab::OnResult_PieceCollect(eRESULT result, const PacketData_EntityCreateByPiece& request) {
    if (result != eRESULT::succ) return;
    UIPopup::Instance()->OpenDlg<UIZibbetGetDlg>(request.rewardData);
}
