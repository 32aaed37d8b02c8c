#pragma once
#include "base/Result.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UITamerSlot.h"
#include "ui/lists/UISlotList.h"

/// Creates the player's character from a name and a tamer. It stays open until that has worked.
class UINicknameDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

    Ref<SceneObject> attach;
    Ref<InputField> nickname;
    Ref<Button> btnCreate;
    Ref<Text> textSubDest;
    int32_t m_limitCharCount = 10;  ///< in UTF-16 units

private:
    void OnClick_Slot(UITamerSlot* slot);
    void OnClick_create();
    void CreateNickName();
    void OnResult(eRESULT result);
    void OnResult_Tuto(eRESULT result);

    UISlotList<UITamerSlot> m_slotList;  ///< also keeps the selection
};
