/*
 * Runs a game of matching pairs on the cards in cardList. Open clears the score and deals; each
 * click then goes through OnClickSlot, which remembers one selected card and closes both when the
 * second has the same index. The open cards are the board itself: once none is open, a new one is
 * dealt and the score carries on.
 */
#include "startup/intro/UIMiniGameDlg.h"

#include "core/Util.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kPairScore = 1, kBoardScore = 10;

const Registered<UIMiniGameDlg> registered;
const Registered<UIMiniGameCard> registeredCard;
}  // namespace

void UIMiniGameCard::Open(int32_t value) {
    Open();
    index = value;
    SetSelect(false);
    // Icon numbers are one above the value: value 1 loads piece_Bristle_02 and value 4 loads
    // piece_Bristle_05.
    SetIcon(icon, Format("Icon/Item/piece_Bristle_0{0}", value + 1));
}

void UIMiniGameDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("card", cardList)("textScore", textScore);
}

void UIMiniGameDlg::Open() {
    UIDialog::Open();
    SetScore(0);
    ResetData();
}

void UIMiniGameDlg::ResetData() {
    m_select = nullptr;
    std::vector<int32_t> values = {1, 1, 2, 2, 3, 3, 4, 4};
    for (UIMiniGameCard* card : cardList) {
        // Cards beyond the eight values are not dealt.
        if (values.empty()) break;
        auto drawn = values.begin() + Util::GetRandomIdx(values);
        card->Open(*drawn);
        card->clickSlotAction = [this](UISlot* slot) { OnClickSlot(slot); };
        // Erasing the drawn value makes each one come up exactly twice on eight cards. It also
        // invalidates the iterator, so the card has to be opened before.
        values.erase(drawn);
    }
}

void UIMiniGameDlg::SetScore(int32_t score) {
    m_score = score;
    SetText(textScore, Util::GetGoldText(score));
}

void UIMiniGameDlg::Select(UIMiniGameCard* card) {
    if (m_select) m_select->SetSelect(false);
    m_select = card;
    if (card) card->SetSelect(true);
}

void UIMiniGameDlg::OnClickSlot(UISlot* slot) {
    auto* card = dynamic_cast<UIMiniGameCard*>(slot);
    if (!card) return;
    // This test must come first, or a card clicked twice would match itself.
    if (card == m_select) return Select(nullptr);
    // On a mismatch the new card becomes the selected one.
    if (!m_select || m_select->index != card->index) return Select(card);

    m_select->Close();
    card->Close();
    Select(nullptr);
    SetScore(m_score + kPairScore);
    if (std::ranges::any_of(cardList, [](const UIMiniGameCard* other) { return other->isOpen(); })) return;
    ResetData();
    // A full board is worth 4 x 1 + 10 = 14 points.
    SetScore(m_score + kBoardScore);
}
