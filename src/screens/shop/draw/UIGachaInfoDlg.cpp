/*
 * Fills a screen with an offer's title, description and pool, split into rare rewards with icons
 * and a list of all names. Open stores the offer, and ResetData rebuilds the contents from that
 * pointer, so it can run again later. The two buttons pass the same offer on: one to the rates,
 * the other to the draw history, which is requested first unless SaveData_Gacha already holds it
 * for this offer.
 */
#include "screens/shop/draw/UIGachaInfoDlg.h"

#include "screens/shop/draw/GachaDraw.h"
#include "screens/shop/draw/UIGachaDetailDlg.h"
#include "screens/shop/draw/UIGachaRecordDlg.h"
#include "state/shop/SaveData_Gacha.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIGachaInfoDlg> registered;

std::string NameOf(const GachaPieceRecord& piece) {
    if (piece.rewardKind == eASSET_KIND::item) return AssetDefine::GetName(piece.rewardIdx);
    const EntityRecord* creature = GachaDraw::GetPieceZibbetRecord(piece.rewardIdx);
    return creature ? creature->getName() : "";
}

// Takes a non-null piece. When the creature or item is not found, the slot is left unopened.
void OpenIcon(UIRewardSlot& slot, const GachaPieceRecord* piece) {
    if (piece->rewardKind != eASSET_KIND::item) {
        if (const EntityRecord* creature = GachaDraw::GetPieceZibbetRecord(piece->rewardIdx))
            slot.Open(creature);
    } else if (const ItemRecord* item = TableMgr::Instance()->itemTable->GetRecord(piece->rewardIdx)) {
        slot.Open(item);
    }
}
}  // namespace

void UIGachaInfoDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("textTitle", textTitle)("textDest", textDest)("textDetail", textDetail)("list", list);
    bind("textRare", textRare)("textAllList", textAllList)("attachIcon", attachIcon)("objRare", objRare);
    bind("btnDetailRate", btnDetailRate)("btnTraceRate", btnTraceRate);
}

void UIGachaInfoDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    m_iconSlotList = {nullptr, attachIcon, "UI/Slot/UIRewardSlot"};
    SetBtn(
        btnDetailRate, [this] { OnClickRate(); }, /*isSound=*/false);
    SetBtn(
        btnTraceRate, [this] { OnClickTrace(); }, /*isSound=*/false);
}

void UIGachaInfoDlg::Open(const GachaShopRecord* record, bool isGoingBack) {
    UILobbyDlg::Open();
    m_isGoingBack = isGoingBack;
    // The way of closing is already stored here, but without a record the offer from an earlier
    // Open stays.
    if (!record) return;
    m_gachaShopRecord = record;
    ResetData();
    list->SetVerticalPosition(1);
}

void UIGachaInfoDlg::OpenSample() {
    Open(GachaDraw::SampleOffer());
}

void UIGachaInfoDlg::ResetData() {
    if (!m_gachaShopRecord) return;
    SetText(textTitle, m_gachaShopRecord->getTitle());
    SetText(textDest, m_gachaShopRecord->getDest());
    SetText(textDetail, m_gachaShopRecord->getName());

    std::vector<const GachaPieceRecord*> rares;
    std::string rareNames, allNames;
    if (const GachaRecord* pool = m_gachaShopRecord->getGachaRecord()) {
        for (const GachaPieceRecord& piece : pool->dataList) {
            const std::string name = NameOf(piece);
            // Comparing addresses finds the first piece, which gets no comma: A, B and C become
            // "A, B, C". Testing allNames for empty would differ when the first name is empty.
            allNames += &piece == &pool->dataList.front() ? name : ", " + name;
            if (piece.rare <= 0) continue;
            rares.push_back(&piece);
            rareNames += name + "\n";
        }
    }
    SetImgActive(objRare, !rares.empty());
    m_iconSlotList.Fill(rares, OpenIcon);
    SetText(textRare, rareNames);
    SetText(textAllList, allNames);
}

void UIGachaInfoDlg::OnClick_Close() {
    // With m_isGoingBack the base class handles the click; otherwise this screen just closes.
    m_isGoingBack ? UILobbyDlg::OnClick_Close() : Close();
}

void UIGachaInfoDlg::OnClickRate() {
    UILobbyScene::Instance()->OpenDlg<UIGachaDetailDlg>(m_gachaShopRecord);
}

void UIGachaInfoDlg::OnClickTrace() {
    const auto openHistory = [](eRESULT) { UILobbyScene::Instance()->OpenDlg(UIGachaRecordDlg::kPath); };
    if (!m_gachaShopRecord) return;
    const SaveData_Gacha* draws = SaveData_Gacha::Instance();
    // The held history counts only if it was fetched for this same offer's index, so a switch to
    // another offer asks the server again.
    if (draws->isHistory && draws->historyDrawId == m_gachaShopRecord->index)
        return openHistory(eRESULT::succ);
    PacketData_GachaHistory request{m_gachaShopRecord->index};
    request.isReportRefusal = true;
    Send(std::move(request), openHistory);
}
