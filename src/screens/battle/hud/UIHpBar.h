#pragma once
#include "base/CreatureEnums.h"
#include "ui/base/UIBase.h"

class TweenFill;
struct StageRecord;

/// The health of both teams, with who leads them.
class UIHpBar : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void ResetData() override;
    void UpdateLogic() override;

    /// Moves the side's bar to its present health.
    void SetHP(eTEAM team, float damage);
    /// Fills the enemy's bar for a new wave.
    void SetEnemyHp() { Refill(eTEAM::monster); }

private:
    struct Bar {
        Ref<TweenFill> tween;
        float fill = 1;
        float maxHp = 0;
    };

    Bar& BarOf(eTEAM team) { return team == eTEAM::monster ? m_enemy : m_user; }
    void Refill(eTEAM team);
    void ShowEnemy(const StageRecord& stage);
    /// Returns false if no other player stands behind the enemies.
    bool ShowOpponent(const StageRecord& stage);

    Ref<Text> m_textUserName, m_textEnemyName, m_CenterTitle;
    Ref<Image> m_ImgUser, m_ImgEnemyMon, m_ImgEnemyUser;
    std::string m_defaultEnemyIcon = "Icon/Etc/icon_gr_c_1";
    Bar m_user, m_enemy;
    int32_t m_shownWave = 0;
};
