#pragma once
#include <memory>
#include <optional>

#include "ui/base/UIDialog.h"

class EntitySaveData;
class ItemSaveData;
class UIRewardSlot;
struct RewardData;

/// Shows one reward, large. Without a title it has the usual one, and without a text the reward's name.
class UIDetailDlg : public UIDialog {
public:
    using Label = std::optional<std::string>;

    void Widgets(Binder& bind) override;

    using UIDialog::Open;
    virtual void Open(const RewardData& reward, const Label& title, const Label& dest);
    virtual void Open(const std::shared_ptr<ItemSaveData>& item, const Label& title, const Label& dest);
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature, const Label& title, const Label& dest);
    void OpenSample() override;

    Ref<UIRewardSlot> rewardSlot;
    Ref<Text> textName, textDest;

private:
    void OpenWithTexts(const Label& title, const std::string& dest);

    std::string m_popupFxPath = "sound/fx/pop_up2";
};
