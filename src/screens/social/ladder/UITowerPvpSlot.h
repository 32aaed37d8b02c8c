#pragma once
#include "state/social/TowerData.h"
#include "ui/lists/UISlot.h"

class UIImgSelect;

/// A floor of the tower with whoever holds it, or one of the tower's legends.
class UITowerPvpSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const std::shared_ptr<TowerStageData>& data);
    /// Shows a floor that nobody has cleared.
    virtual void Open(const StageRecord* floor);
    virtual void Open(const TowerLegendRank& legend);
    void OpenSample() override;

    /// Returns null while it shows a legend.
    const StageRecord* getStageRecord() const { return m_stageRecord; }
    const TowerLegendRank* getLegendRank() const { return m_legendRank ? &*m_legendRank : nullptr; }
    bool IsState(TowerDataGroup::eSTATE state) const;

private:
    void ShowFloor(const StageRecord* floor, const TowerStageData* data);

    Ref<Text> textFloor, textBestName, textTime, textTimeTitle;
    Ref<UIImgSelect> state;
    const StageRecord* m_stageRecord = nullptr;
    std::optional<TowerLegendRank> m_legendRank;
};

/// A legend of the tower in a row of its own.
class UITowerLegendSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const TowerLegendRank& legend);
    void OpenSample() override;

    const TowerLegendRank* getLegendRank() const { return m_legendRank ? &*m_legendRank : nullptr; }

private:
    Ref<Text> textName, textRecordTime, textClearTime;
    std::optional<TowerLegendRank> m_legendRank;
};
