#pragma once
#include "screens/battle/UIPlayScene.h"

class UIEntityDefSlot;
class UIPlay_Def2DMp;
class UITamerDefQuickSlot;
struct DefWaveRecord;
struct EntityGroupData;
struct StageRecord;

/// The screen of the lane battle. It charges the team's MP, and summons what the player taps.
class UIDefPlayScene : public UIPlayScene {
public:
    static constexpr size_t kMaxSlots = 8;

    UIDefPlayScene();
    ~UIDefPlayScene() override;

    /// Returns null in other scenes.
    static UIDefPlayScene* Instance();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Sets the screen up for the current stage.
    void Init();
    void UpdateLogic() override;
    /// Returns whether the gauge and the cells stand still. A tutorial keeps them fresh in a pause, since it
    /// fills the MP, but no clock runs then.
    bool IsHalted() const;

    /// Shows what is left of the time limit.
    void SetTime(int32_t elapsedSeconds);
    bool IsTimeOver(float playTime) const;

    // Tamer skills.
    void ResetCoolTime();
    /// Gives each cell a random form of the species at its position. Cells beyond the list stay as they are.
    void ResetEntity(const std::vector<const EntityGroupData*>& groups);

    std::vector<UIEntityDefSlot*> getEntitySlots() const;
    /// Summons the cell's creature, which the cell has paid for.
    void OnClickSlot(UIEntityDefSlot* slot);

    Ref<UIPlay_Def2DMp> userMp;

private:
    void OpenEntitySlots(const StageRecord& stage);
    void OpenTamerButton();
    void UpdateTowerBars();
    void ChargeMp();

    Ref<SceneObject> attchEntity;
    Ref<Text> m_textTimer;
    Ref<Image> imgUserTower, imgEnemyTower;  ///< show the health of the towers, which are often off screen
    Ref<UITamerDefQuickSlot> m_tamerBtn;
    std::unique_ptr<UISlotList<UIEntityDefSlot>> m_entitySlotList;
    float m_checkChargeTime = 0;  ///< seconds since the last MP point
    const DefWaveRecord* _defWaveRecord = nullptr;
    bool m_isTuto = false;  ///< a tutorial came with this battle
};
