#pragma once
#include <memory>

#include "base/Result.h"
#include "ui/base/UIDialog.h"

class ItemSaveData;

/// Changes the player's name for a name ticket.
class UINickNameChangeDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UINickNameChangeDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// `onResult` runs once the name has changed.
    virtual void Open(const std::shared_ptr<ItemSaveData>& ticket, std::function<void()> onResult);

private:
    void OnClick_Use();
    void CreateNickName();
    void OnReceiveResult(eRESULT result);

    Ref<InputField> inputNickName;
    Ref<Button> btnUse;
    int m_limitCharCount = 10;  ///< in UTF-16 units
    std::function<void()> onResultAction;
    std::shared_ptr<ItemSaveData> m_itemSaveData;
};
