#pragma once
#include "base/SaveList.h"
#include "ui/base/UIBase.h"

class EntitySaveData;
class ItemSaveData;
enum class eSTAT;
struct EntityRecord;
struct ItemRecord;
struct StatData;

/// The main stats of a creature or of equipment, without bonuses.
class UIShowStat : public UIBase {
public:
    /// Returns green for a rise, blue for a fall and white for neither.
    static Color ColorOfChange(float before, float after);

    void Widgets(Binder& bind) override;

    /// Shows zeros.
    void Open() override;
    // Owned items leave the speed as it is.
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    virtual void Open(const SaveList<ItemSaveData>& items);
    // These fill the texts without activating the widget.
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature);
    virtual void Open(const EntityRecord* record, int lv);
    virtual void Open(const ItemRecord* record, int lv);
    void OpenSample() override;

    // These leave the speed as it is, too. A null item counts 0.
    void Init();
    void SetColor(Color color);
    void SetColor(const std::shared_ptr<ItemSaveData>& pre, const std::shared_ptr<ItemSaveData>& cur);
    void SetColor(const ItemRecord* pre, const ItemRecord* cur);

    Ref<Text> textAtk, textDef, textHp, textSpd;

private:
    std::vector<std::pair<eSTAT, Text*>> MainStats() const;
    void ShowStats(const std::vector<StatData>& stats, int lv);
};
