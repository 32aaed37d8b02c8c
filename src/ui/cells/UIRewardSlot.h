#pragma once
#include <optional>

#include "tables/base/RewardData.h"
#include "ui/lists/UISlot.h"

class EntitySaveData;
class UIEntitySlot;
class UIItemSlot;
struct EntityRecord;

/// The cell of any reward. It shows a currency itself, and holds an item cell and a creature cell for the
/// rest. Holding it tells where to get the thing.
class UIRewardSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    using UISlot::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature);
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    virtual void Open(const EntityRecord* record);
    virtual void Open(const ItemRecord* record);
    virtual void Open(const ItemRecord* record, int count);
    /// Without `showText` an item shows no count.
    virtual void Open(const RewardData& data, int rare = 0, bool showText = true);
    /// A prize of the lucky box: it has no name, and its count reads "x3".
    virtual void Open_LuckBox(const RewardData& data, int rare);
    void OpenSample() override;

    /// Returns null unless it was opened with a reward.
    const RewardData* getRewardData() const { return m_rewardData ? &*m_rewardData : nullptr; }

    void OnPressAction();

    Ref<Text> textCount, textRewardName;
    Ref<UIItemSlot> itemSlot;
    Ref<UIEntitySlot> zibbetSlot;
    int32_t rare = 0;

private:
    void OpenBlank();
    void ShowCurrency(const RewardData& data);
    /// Returns false if the reward is neither an item nor a known creature.
    bool ShowThing(const RewardData& data, bool showCount);

    std::optional<RewardData> m_rewardData;
};
