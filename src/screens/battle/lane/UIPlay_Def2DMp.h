#pragma once
#include "screens/battle/hud/UIPlay_UserMp.h"

struct DefMpUpgradeRecord;

/// The MP gauge of the lane battle, where a table holds each level's speed, maximum and price.
class UIPlay_Def2DMp : public UIPlay_UserMp {
public:
    void OnStart() override;
    void UpdateLogic() override;
    void OnClick_MpLvUp() override;

    /// Returns null if the table lacks the current level.
    const DefMpUpgradeRecord* getRecord() const { return m_record; }

private:
    void ResetLevel(const PlayTurnPosGroup& side);
    void ShowMp(const PlayTurnPosGroup& side);
    bool CanPay(const PlayTurnPosGroup& side) const;

    const DefMpUpgradeRecord* m_record = nullptr;
};
