#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/shop/mail/UIPostSlot.h"
#include "ui/lists/UISlotList.h"

/// The mailbox. The player takes what a mail brings, deletes one that brings nothing, or takes all at once.
class UIPostDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void Close() override;
    void ResetData() override;

private:
    void OnClickSlot(UIPostSlot* slot);
    void OnClick_AllRec();
    void TakeAll();
    void OnResult_AllRec(eRESULT result);

    Ref<ScrollView> list;
    Ref<Text> textCount;
    Ref<Button> btnAllRec;
    UISlotList<UIPostSlot> m_slotList;
};
