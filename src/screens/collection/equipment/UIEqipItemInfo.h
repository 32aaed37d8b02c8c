#pragma once
#include <array>
#include <memory>

#include "ui/base/UIBase.h"

class EntitySaveData;
class UIEquipTitleSlot;
class UIImgSelect;
class UIShowBuff;
class UIShowStat;

/// Sums up what a creature wears: the stats, buffs and options of its three items, and its set bonuses.
class UIEqipItemInfo : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature);
    void OpenSample() override;
    void ResetData() override;

private:
    void ResetSetBuff();

    std::vector<Ref<Text>> textSetBuff;
    Ref<UITabGroup> infoTabs;
    Ref<UIImgSelect> infoPage;
    std::array<Ref<UIShowStat>, 3> showStat;  // these have one for each socket
    std::array<Ref<UIShowBuff>, 3> showBuff;
    std::array<Ref<UIEquipTitleSlot>, 3> options;
    Ref<UIShowStat> totalStat;
    Ref<SceneObject> noOptions;
    std::shared_ptr<EntitySaveData> m_entitySaveData;
};
