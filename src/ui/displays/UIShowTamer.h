#pragma once
#include "base/CreatureEnums.h"
#include "ui/base/UIBase.h"

struct TamerRecord;

/// The selected tamer with the item in its first socket and that item's skill, or any tamer with its buffs.
class UIShowTamer : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnShow() override;

    void Open() override;
    virtual void Open(const TamerRecord* record);
    void ResetData() override { ShowSelected(false); }
    /// Describes the item's skill of lane battles instead.
    void SetDefenceSkillDest() { ShowSelected(true); }
    void SetTamerRecord(const TamerRecord* record);

    bool isAutoReset = true;  ///< it follows the selected tamer by itself
    eICON_TYPE iconType = eICON_TYPE::icon;
    Ref<Image> icon;
    Ref<Text> textName, textDest;

private:
    void ShowSelected(bool isDefence);
};
