/*
 * Draws an item from a record, from owned save data or from an offer. SetItemRecord draws what the
 * table knows, such as picture, name and grade, and SetSaveData adds the level or count of the
 * owned item. The record and save data forms remember what they were given, so that a long press
 * can use it later, while an offer is only drawn. Close drops both remembered sources.
 */
#include "ui/cells/UIItemSlot.h"

#include "screens/collection/bag/UIGetDlg.h"
#include "state/creature/EntitySaveData.h"
#include "state/creature/TamerSaveData.h"
#include "state/item/ItemSaveData.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIItemSlot> registered;

// The frame of equipment follows its starting grade, and that of other items their grade. The
// separate grade widget uses record.grade for equipment too.
int FrameGrade(const ItemRecord& record) {
    return record.itemType == eITEM_TYPE::equip ? record.startGrade : record.grade;
}

std::string CountText(int count) {
    // A negative count is shown as 0.
    return Util::GetGoldText_T1(std::max(count, 0));
}
}  // namespace

void UIItemSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("grade", grade).Maybe("frameGrade", frameGrade).Maybe("backGround", backGround);
    bind.Maybe("textCount", textCount).Maybe("textName", textName).Maybe("textLv", textLv);
    bind.Maybe("textDest", textDest).Maybe("equip", equip).Maybe("imgZibbet", imgZibbet);
    bind.Maybe("checkParent", checkParent).Maybe("check", check).Maybe("Empty", Empty).Maybe("New", New);
    bind.Maybe("goBack", goBack).Maybe("gradeMask", gradeMask).Maybe("pieceGrade", pieceGrade);
    bind.Maybe("btnEquipChange", btnEquipChange);
}

void UIItemSlot::OnCreate() {
    UISlot::OnCreate();
    SetBtn(btnEquipChange, [this] { OnClick_EquipChange(); });
    SetHoldAction([this] { OnPressAction(); });
}

void UIItemSlot::OpenUnmarked() {
    UISlot::Open();
    ShowCheck(false);
    SetEquip(false);
    SetChangeBtn(false);
    SetNew(false);
    SetText(textCount, "");
}

void UIItemSlot::Open(const ItemRecord* record) {
    OpenUnmarked();
    m_itemRecord = record;
    SetItemRecord(record);
}

void UIItemSlot::Open(const ItemRecord* record, int count) {
    // This must come before Open. In a template without frameGrade, ShowGrade can turn the Empty
    // picture on, and a later call here would hide it again.
    SetEmpty(false);
    Open(record);
    if (record && record->itemType != eITEM_TYPE::equip && record->itemType != eITEM_TYPE::tamerEquip)
        SetText(textCount, CountText(count));
}

void UIItemSlot::Open(const std::shared_ptr<ItemSaveData>& saveData) {
    SetEmpty(false);
    m_saveData = saveData;
    Open(saveData ? saveData->getRecord() : nullptr);
    // SetSaveData needs the m_itemRecord that Open has just stored, and it must follow
    // SetItemRecord, which blanks the level text.
    SetSaveData(saveData);
}

void UIItemSlot::Open_Equip(const std::shared_ptr<ItemSaveData>& saveData) {
    if (saveData) {
        Open(saveData);
    } else {
        UISlot::Open();
        m_saveData = nullptr;
        SetShow(false);
        SetEmpty(true);
    }
    // This stands after both branches because opening an item hides the button through
    // OpenUnmarked.
    SetChangeBtn(true);
}

void UIItemSlot::Open_ShopSlot(const RewardData& reward) {
    OpenUnmarked();
    if (reward.rewardKind == eASSET_KIND::item) {
        const ItemRecord* record = reward.getItemRecord();
        SetItemRecord(record);
        // A count of 0 or less leaves the text blank, as OpenUnmarked set it.
        if (record && reward.rewardCount > 0) SetText(textCount, CountText(reward.rewardCount));
    } else {
        SetIcon(icon, AssetDefine::GetIconPath(&reward));
        SetImgActive(grade, false);
    }
    SetImgActive(frameGrade, false);
}

void UIItemSlot::OpenSample() {
    Open_Equip(Sample::Item(eITEM_TYPE::equip));
}

void UIItemSlot::Close() {
    UISlot::Close();
    equipSlotIdx = 0;
    m_itemRecord = nullptr;
    m_saveData = nullptr;
}

void UIItemSlot::ResetData() {
    SetText({textCount, textLv, textName}, "");
    SetIcon(icon, "");
    if (grade) grade->SetIndex(-1);
    SetSaveData(m_saveData);
    SetItemRecord(m_itemRecord);
}

void UIItemSlot::SetItemRecord(const ItemRecord* record) {
    if (!record) return;
    SetText(textDest, record->getDest());
    SetIcon(icon, AssetDefine::GetIconPath(eASSET_KIND::item, record->index));
    SetText(textName, record->getName());
    ShowGrade(*record);
    // ShowBack must follow ShowGrade, whose call of SetEmpty can hide goBack. Here goBack gets its
    // final state.
    ShowBack(*record);
    SetText(textLv, "");
}

void UIItemSlot::ShowGrade(const ItemRecord& record) {
    // Grades count from 1 and the frames from 0, so grade 3 selects index 2. Without a frame
    // widget, an item with a grade above 0 shows the Empty picture instead.
    if (frameGrade)
        frameGrade->SetIndex(FrameGrade(record) - 1);
    else if (FrameGrade(record) > 0)
        SetEmpty(true);
    if (gradeMask) {
        gradeMask->SetEnabled(false);
        SetImgActive(pieceGrade, false);
    }
    if (!grade) return;
    if (record.itemType == eITEM_TYPE::packagebox || record.itemType == eITEM_TYPE::piece)
        grade->SetCount(0);
    else
        grade->SetIndex(record.grade - 1);
}

void UIItemSlot::ShowBack(const ItemRecord& record) {
    const bool isPiece = record.itemType == eITEM_TYPE::piece;
    // A piece has the plate when its grade is 0 or more, and other items have it whenever the
    // template offers one. backGround is used only without the plate: a piece of grade -1 gets
    // there, but one of grade 0 does not.
    const bool hasPlate = isPiece ? record.grade >= 0 : goBack.Get() != nullptr;
    SetImgActive(goBack, hasPlate);
    SetImgActive(backGround, false);
    if (hasPlate || !backGround) return;
    if (!isPiece) return backGround->SetIndex(FrameGrade(record) - 1);
    // The background of a piece follows the attribute of its creature, not its grade. A piece
    // without a known creature gets index 0, the same as an attribute that GetBackIndex does not
    // list.
    const EntityRecord* species = TableMgr::Instance()->entityTable->GetRecord_piece(record.index);
    backGround->SetIndex(species ? GetBackIndex(species->attri) : 0);
    SetImgActive(pieceGrade, false);
}

int UIItemSlot::GetBackIndex(eATTRI attri) {
    return attri == eATTRI::sol ? 1 : attri == eATTRI::ter ? 2 : attri == eATTRI::lun ? 3 : 0;
}

void UIItemSlot::SetSaveData(const std::shared_ptr<ItemSaveData>& saveData) {
    if (!saveData || !m_itemRecord) return;
    if (m_itemRecord->itemType == eITEM_TYPE::tamerEquip) {
        // Tamer equipment shows no number, only a text once its experience is full: with a maxExp
        // of 100, 99 leaves it blank and 100 shows it.
        SetText(textCount, saveData->GetCurExp() >= m_itemRecord->maxExp ? GetText(kTextMax) : "");
    } else if (m_itemRecord->itemType == eITEM_TYPE::equip) {
        SetText(textLv, Format("Lv.{0}", saveData->GetLevel()));
        SetText(textCount, "");
    } else {
        SetText(textCount, CountText(saveData->count));
        SetText(textLv, "");
    }
}

void UIItemSlot::SetEquip(const std::shared_ptr<EntitySaveData>& wearer) {
    // The comparison yields a bool, so this calls the plain SetEquip(bool) and not itself.
    SetEquip(wearer != nullptr);
    if (const EntityRecord* record = wearer ? wearer->getRecord() : nullptr) SetIcon(imgZibbet, record->icon);
}

void UIItemSlot::SetEquip(const std::shared_ptr<TamerSaveData>& wearer) {
    SetEquip(wearer != nullptr);
    if (const TamerRecord* record = wearer ? wearer->getRecord() : nullptr)
        SetIcon(imgZibbet, record->GetTamerIcon(eICON_TYPE::icon));
}

void UIItemSlot::SetChangeBtn(bool show) {
    SetImgActive(btnEquipChange, show);
}

void UIItemSlot::SetEmpty(bool isEmpty) {
    // Empty and goBack are swapped as a pair, so a template without Empty keeps goBack as it is.
    if (!Empty) return;
    SetImgActive(Empty, isEmpty);
    SetImgActive(goBack, !isEmpty);
}

void UIItemSlot::OnClick_EquipChange() {
    // The callback is copied first, so it may replace or clear equipChangeAction while it runs.
    if (auto action = equipChangeAction) action(this);
}

void UIItemSlot::OnPressAction() {
    // A cell opened from save data holds a record as well, so the owned item must be tested first
    // or it would never be passed on.
    if (m_saveData)
        UIGetDlg::Show(m_saveData);
    else if (m_itemRecord)
        UIGetDlg::Show(m_itemRecord);
}
