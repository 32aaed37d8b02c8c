/*
 * Declares a dialog around one stage record, an optional opponent and the deck slot picked last,
 * and gives it a StageStartGroup of its own, so the start strategies it uses hold their own copies
 * of the record and opponent pointers.
 */
#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/stage/start/StageStart.h"

class UIAutoBattle;
class UIDeckSlot;
class UIDeckSlotGroup;
class UIFamilyBuffs;
class UIImgSelect;
class UIShowTamer;
class UIZibbetEquipDlg;

/// The older ready dialog: the team with its family bonuses and the tamer. No screen opens it, and its
/// buttons come back to the newer one.
class UIStageReadyDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIStageReadyDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    // The using-declaration above keeps the base's Open overloads visible; these two would
    // otherwise hide them.
    virtual void Open(const StageRecord* record);
    virtual void Open(const StageRecord* record, std::shared_ptr<PvpCharInfo> opponent, bool isHistory);
    void OpenSample() override;
    void ResetData() override;

    void OnClickStart();
    void OnClickDeck();
    void OnClickDeckSlot(UIDeckSlot* slot);
    virtual void OnClick_Stren();
    void OnClick_Tamer();
    void OnClick_InfoClose();

    const StageRecord* getRecord() const { return m_stageRecord; }

protected:
    std::shared_ptr<Command> ReopenCommand() override;

private:
    void ResetStartCost();
    void SetSelect(UIDeckSlot* slot);

    Ref<Button> btnPreset, btnStart, btnTamer, btnStren, btnOpenDeck, btnClose_Zibbet;
    Ref<UIImgSelect> iconCost, infoSelect;
    Ref<Text> titleCost, textCost;
    Ref<UIDeckSlotGroup> deckSlotGroup, defenceDeckSlotGroup;
    Ref<UIFamilyBuffs> familyBuffs;
    Ref<UIShowTamer> showTamer;
    Ref<UIZibbetEquipDlg> zibbetInfo;
    Ref<UIAutoBattle> autoBattle;

    // Null until a stage is stored, and not owned, so users of getRecord have to expect null.
    const StageRecord* m_stageRecord = nullptr;
    std::shared_ptr<PvpCharInfo> m_pvpCharInfo;
    bool m_isPvpHistory = false;
    Ref<UIDeckSlot> m_selectSlot;
    // The group goes with the dialog, but its strategies are shared, so one that a box or request
    // still holds lives on.
    StageStartGroup m_startGroup;
};
