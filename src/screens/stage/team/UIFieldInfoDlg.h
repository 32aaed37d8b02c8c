#pragma once
#include "state/creature/DeckSaveDataGroup.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIBuffDestSlot.h"
#include "ui/lists/UISlotList.h"

class UIFieldSlot;

/// One family with the bonus of each of its sets. No screen opens it.
class UIFieldInfoDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIFieldInfoDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::vector<const SetRecord*>& sets, const FieldSetCount* members);
    void OpenSample() override;

private:
    Ref<Text> textFieldName;
    Ref<ScrollView> buffList;
    Ref<UIFieldSlot> fieldSlot;
    UISlotList<UIBuffDestSlot> m_destSlotList;
};
