#pragma once
#include "screens/stage/team/UIDeckDlg.h"

class CampBuffData;

/// The older dialog of the camp buffs: a tab for each, beside the team with that line highlighted.
class UIDeckStrenDlg : public UIDeckDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIDeckStrenDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDeckDlg::Open;
    void Open(eSTAGE_TYPE type, const std::shared_ptr<DeckSaveDataGroup>& team) override;
    void ResetData() override;

    void OnClickTab();
    void OnClick_Reset();
    void OnClick_StrenUp();
    void OnClick_PremiumStrenUp();

private:
    const CampBuffData& GetSelectBuff() const;
    std::function<void()> Redraw();

    Ref<UITabGroup> tabGroup;
    Ref<Text> textStatDest;
    Ref<Button> btnReset, btnStrenUp, btnPremiumStrenUp;
    std::array<std::vector<Ref<Text>>, 3> textLine;  ///< the texts that name each camp buff
};
