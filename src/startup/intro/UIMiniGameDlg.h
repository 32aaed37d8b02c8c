#pragma once
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlot.h"

/// A card of the mini-game.
class UIMiniGameCard : public UISlot {
public:
    using UISlot::Open;
    void Open(int32_t value);
    void OpenSample() override { Open(1); }

    int32_t index = 0;  ///< its value, which one other card shares
};

/// A game of matching four pairs, to pass the time of a download.
class UIMiniGameDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    /// Deals a new board.
    void ResetData() override;

    std::vector<Ref<UIMiniGameCard>> cardList;
    Ref<Text> textScore;

private:
    void SetScore(int32_t score);
    void Select(UIMiniGameCard* card);
    void OnClickSlot(UISlot* slot);

    Ref<UIMiniGameCard> m_select;
    int32_t m_score = 0;
};
