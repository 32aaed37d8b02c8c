#pragma once
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlotList.h"

class UIChatDlg;
enum class eCHAT_MACRO_TYPE;
struct ChatMacroRecord;

/// A phrase or an emoticon to choose.
class UIChatMacroSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const ChatMacroRecord* record);
    void OpenSample() override;

    const ChatMacroRecord* getMacroRecord() const { return m_record; }

private:
    Ref<Text> textMacro;
    Ref<Skeleton> emoticon;
    const ChatMacroRecord* m_record = nullptr;
};

/// Offers the macros of one type inside the chat window, and puts the chosen one into its input.
class UIMacroPopupDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    /// The cells keep the template of the first call.
    virtual void Open(const std::string& slotPath, eCHAT_MACRO_TYPE type, UIChatDlg* chatDlg);

private:
    void OnClickSlot(UIChatMacroSlot* slot);

    Ref<SceneObject> attachSlot;
    Ref<UIChatDlg> m_chatDlg;
    UISlotList<UIChatMacroSlot> m_slotList;
};
