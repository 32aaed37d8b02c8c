#pragma once
#include "base/CreatureEnums.h"
#include "base/SaveList.h"
#include "base/Stat.h"
#include "ui/base/UIBase.h"

class EntitySaveData;
class ItemSaveData;
enum class eSET_TYPE;
struct EntityRecord;
struct ItemRecord;

/// One stat with its name, its value and its bonus. `eSTAT::none` stands for the line's own `showStat`.
class UIShowStatSlot : public UIBase {
public:
    void Widgets(Binder& bind) override;

    using UIBase::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item, eSTAT stat = eSTAT::none);
    /// The value is green when an option of `affectItem` raises this stat.
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature, eSTAT stat = eSTAT::none,
                      const std::shared_ptr<ItemSaveData>& affectItem = nullptr);
    /// What the stat would be with other equipment, in the colour of the change.
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature,
                      const SaveList<ItemSaveData>& changeItemList, eSTAT stat = eSTAT::none,
                      const std::shared_ptr<ItemSaveData>& affectItem = nullptr);
    virtual void Open(const EntityRecord* record, int lv, eSTAT stat = eSTAT::none);
    virtual void Open(const ItemRecord* record, int lv, eSTAT stat = eSTAT::none);
    void OpenSample() override;

    void Init(eSTAT stat);
    void InitColor() { ApplyColor(0, 0); }
    void ApplyColor(float other, float value);
    /// Rates show as percentages. What lies above a `baseValue` greater than 0 follows as the bonus.
    void SetStatValue(eSTAT stat, float value, float baseValue = 0);
    static bool IsTitleAffect(const ItemSaveData* item, eSTAT stat, eATTRI attri, eSET_TYPE setType);

    bool isDefenceStat = false;  ///< it follows the rules of lane battles
    eSTAT showStat = eSTAT::none;
    Ref<Text> textTitle, textValue;

private:
    /// Opens the line with its title and returns the stat that it shows.
    eSTAT OpenTitled(eSTAT stat);
    void MarkAffected(const EntitySaveData& creature, eSTAT stat, const ItemSaveData* item);
};

/// The line of the combat power.
class UIShowStatSlot_TotalAtk : public UIShowStatSlot {
public:
    using UIShowStatSlot::Open;
    /// A species has no combat power: the line stays blank.
    void Open(const EntityRecord* record, int lv, eSTAT stat = eSTAT::none) override;
    void Open(const std::shared_ptr<EntitySaveData>& creature, eSTAT stat = eSTAT::none,
              const std::shared_ptr<ItemSaveData>& affectItem = nullptr) override;
    void Open(const std::shared_ptr<EntitySaveData>& creature, const SaveList<ItemSaveData>& changeItemList,
              eSTAT stat = eSTAT::none, const std::shared_ptr<ItemSaveData>& affectItem = nullptr) override;

private:
    void ShowPower(const EntitySaveData* creature, const SaveList<ItemSaveData>* changeItemList);
};
