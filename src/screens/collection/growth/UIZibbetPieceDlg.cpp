/*
 * Shows what a creature's next grade costs and sends the request to raise it. GetNextUpgrade
 * decides for both the display and the request whether there is a next grade. ResetData splits the
 * needed pieces into the creature's own and common ones, and OnResult reports the outcome to the
 * caller's callback.
 */
#include "screens/collection/growth/UIZibbetPieceDlg.h"

#include "net/requests/CreatureRequests.h"
#include "screens/collection/detail/NeededItem.h"
#include "screens/collection/growth/UIZibbetGradeUpDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/SaveData_Inven.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/item/UpgradeTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextCommonPiecesFillIn = 728;

const Registered<UIZibbetPieceDlg> registered;
}  // namespace

const UpgradeRecord* UIZibbetPieceDlg::GetNextUpgrade(const EntitySaveData* creature) {
    // At the top grade there is no next record; below it, a creature of grade 3 gets the record
    // for grade 4.
    if (EntitySaveData::IsEmpty(creature) || creature->grade >= EntitySaveData::GetMaxGrade) return nullptr;
    return TableMgr::Instance()->upgradeTable->GetRecord(creature->grade + 1);
}

void UIZibbetPieceDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("BtnOk", BtnOk)("TextDest", TextDest)("textCost", TextCost)("TextSubTitle", TextSubTitle);
    bind("imgPiece", imgPiece)("textPieceCnt", textPieceCnt);
    bind("imgCommonPiece", imgCommonPiece)("textCommonPieceCnt", textCommonPieceCnt);
}

void UIZibbetPieceDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(BtnOk, [this] { SendGradeUp(); });
    Watch<SaveData_Wealth>([this] {
        // A dialog that is closing keeps the figures it has.
        if (!IsClosing()) ResetData();
    });
}

void UIZibbetPieceDlg::Open(const std::shared_ptr<EntitySaveData>& zibbet,
                            std::function<void(eRESULT)> onResult) {
    Open();
    entitySaveData = zibbet;
    resultAction = std::move(onResult);
    ResetData();
}

void UIZibbetPieceDlg::OpenSample() {
    if (!Sample::Creature()) return;
    // Works on a copy, so the sample creature keeps its own grade; one below the maximum
    // guarantees that a next grade is left to show.
    auto creature = std::make_shared<EntitySaveData>(*Sample::Creature());
    creature->grade = EntitySaveData::GetMaxGrade - 1;
    Open(creature, {});
}

void UIZibbetPieceDlg::ResetData() {
    const UpgradeRecord* upgrade = GetNextUpgrade(entitySaveData.get());
    // Also guards the lines below, since GetNextUpgrade returns null for an empty creature.
    if (!upgrade) return;
    const EntityRecord& record = *entitySaveData->getRecord();
    const int32_t need = entitySaveData->GetUpNeedPiece();
    // Own pieces are used first and common ones fill the gap: with 50 needed and 30 held it shows
    // 30 and 20; with 80 held, 50 and 0, and the hint text stays blank.
    const int32_t ownUsed = std::min(need, entitySaveData->GetHavePiece()), commonUsed = need - ownUsed;
    NeededItem::ShowPrice(TextCost, upgrade->gold, NeededItem::HasGold(upgrade->gold));
    SetText(TextSubTitle, record.getName());
    SetIcon(imgPiece, record.piece_icon);
    SetText(textPieceCnt, std::to_string(ownUsed));
    SetText(textCommonPieceCnt, std::to_string(commonUsed));
    if (const ItemRecord* common = entitySaveData->GetCommonPieceRecord()) {
        SetIcon(imgCommonPiece, common->icon);
        SetText(TextDest, commonUsed > 0
                              ? Format(GetText(kTextCommonPiecesFillIn), common->getName(), commonUsed)
                              : "");
    }
}

void UIZibbetPieceDlg::SendGradeUp() {
    const UpgradeRecord* upgrade = GetNextUpgrade(entitySaveData.get());
    if (!upgrade || !NeededItem::CheckGold(upgrade->gold)) return;
    const ItemRecord* common = entitySaveData->GetCommonPieceRecord();
    if (!common) return;
    // Slot 0 is sent when the player holds no common pieces.
    const auto held = SaveData_Inven::Instance()->GetSaveData_ItemIdx(common->index);
    Send(
        PacketData_EntityGradeUp{entitySaveData->slotIdx, ItemSaveData::IsEmpty(held.get()) ? 0 : held->slot},
        &UIZibbetPieceDlg::OnResult);
}

void UIZibbetPieceDlg::OnResult(eRESULT result) {
    if (result == eRESULT::succ) {
        UIPopup::Instance()->OpenDlg<UIZibbetGradeUpDlg>(entitySaveData);
        Close();
    }
    // Runs after failures too, when the dialog stays open. The local copy keeps the function alive
    // should the callback reopen this dialog and replace resultAction.
    if (auto action = resultAction) action(result);
}
