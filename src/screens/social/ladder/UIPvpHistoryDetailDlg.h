/*
 * Declares the dialog that compares two teams before a revenge. Open() with an opponent sets the
 * state that the enter button and getPvpType() read later.
 */
#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

enum class ePVP_TYPE;
struct PvpCharInfo;

/// The player's team and that of somebody who attacked it, with the way to a revenge.
class UIPvpHistoryDetailDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPvpHistoryDetailDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(int64_t idx, std::shared_ptr<PvpCharInfo> charInfo, ePVP_TYPE pvpType);
    void OpenSample() override;

    ePVP_TYPE getPvpType() const { return m_pvpType; }

private:
    void ShowOwnSide();
    void OnClick_Enter();

    Ref<Button> btnEnter;
    Ref<SceneObject> attach_myDeck, attach_targetDeck;
    Ref<Image> imgMy, imgTarget;
    Ref<Text> textName, textName_target;
    UISlotList<UIEntitySlot> m_entitySlotList_my, m_entitySlotList_target;
    // Held jointly with the caller, so it outlives a change of the caller's list. While it is
    // null, the enter button only logs an error.
    std::shared_ptr<PvpCharInfo> m_pvpCharInfo;
    ePVP_TYPE m_pvpType{};
};
