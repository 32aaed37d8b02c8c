#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/lists/UISlotList.h"

class CampBuffData;
class UIImgSelect;

/// A camp buff with its level, and the line of the board that it helps.
class UIStrenSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const std::shared_ptr<CampBuffData>& buff);
    void OpenSample() override;
    void ResetData() override;

    const std::shared_ptr<CampBuffData>& getCampBuffData() const { return campBuffData; }

private:
    Ref<Text> TextName, TextLv, TextStatDest;
    Ref<UIImgSelect> CampSelect;
    std::shared_ptr<CampBuffData> campBuffData;
};

/// Raises or resets the camp buff that the player selects.
class UIDeckStrenDlg_Renew : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIDeckStrenDlg_Renew";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

    void OnClick_Slot(UIStrenSlot* slot);
    void OnClick_Reset();
    void OnClick_Stren();
    void OnClick_PremiumStren();

private:
    void ResetStrenSlot();
    /// Returns null, and asks the player to select one, if none is selected.
    const CampBuffData* RequireSelection() const;
    std::function<void()> Redraw();

    Ref<SceneObject> Attach;
    Ref<Button> BtnReset, BtnStren, BtnPremiumStren;
    UISlotList<UIStrenSlot> slotList;
};
