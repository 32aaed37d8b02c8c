#pragma once
#include "screens/battle/result/BattleReport.h"
#include "ui/base/UIBase.h"
#include "ui/cells/UIEntitySlot_Result.h"
#include "ui/lists/UISlotList.h"

class UIImgSelect;
class UIShowEntityRT;
class UIShowExp;
struct PacketData_EndTower;
struct PacketData_StageEnd;

// What several result screens share. Their owners hand in their widgets.

/// Shows the first picture of the mark for a victory, and the second for a defeat.
void SetMark(UIImgSelect& mark, bool hasWon);

/// Counts the experience of the player and the team up from where it stood before the battle, and plays one
/// sound for all level-ups.
class ExpGainView {
public:
    struct Mvp {
        UIShowEntityRT& model;
        UIShowExp& bar;
        Text& textAddExp;
    };

    /// Also opens the level-up dialog if the player's level has risen.
    void ShowTamer(const PacketData_StageEnd& packet, int32_t exp, UIShowExp& bar, Text& textAddExp);
    /// The creature with the highest damage is shown large, and the others in cells.
    void ShowTeam(const PacketData_StageEnd& packet, const BattleReport& report, int32_t exp, const Mvp& mvp,
                  UISlotList<UIEntitySlot_Result>& cells);
    void LvUpUpdate(const UISlotList<UIEntitySlot_Result>& cells);

private:
    bool isTamerLvUp = false, isZibbetLvUp = false;  ///< the sound is still to come
};

/// The texts of a tower floor's result.
struct TowerTimesView {
    void Widgets(Binder& bind);
    void Show(const PacketData_EndTower& packet, const StageRecord& floor) const;

    Ref<Text> TextTitle, TextClearTime, TextBestTime, TextRank;
    Ref<SceneObject> NewRecord;
};
