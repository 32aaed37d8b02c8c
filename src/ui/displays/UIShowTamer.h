#pragma once
#include "base/CreatureEnums.h"
#include "ui/base/UIBase.h"

struct TamerRecord;

/// The selected tamer with the skill that goes into battle and its item, or any tamer with its buffs.
class UIShowTamer : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnShow() override;

    void Open() override;
    virtual void Open(const TamerRecord* record);
    void ResetData() override { ShowSelected(false); }
    /// Describes the skill for lane battles instead.
    void SetDefenceSkillDest() { ShowSelected(true); }
    void SetTamerRecord(const TamerRecord* record);

    bool isAutoReset = true;  ///< it follows the selected tamer by itself
    eICON_TYPE iconType = eICON_TYPE::icon;
    Ref<Image> icon;
    Ref<Text> textName, textDest;

private:
    void ShowSelected(bool isDefence);
};
