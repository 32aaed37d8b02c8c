#pragma once
#include "ui/cells/UIEntitySlot.h"

class UIActiveButton;
struct DefZibbetRecord;

/// The summon cell of an owned creature. A tap pays for a summon. A swipe up pays for the next form and drops
/// that onto the lane; a swipe down goes back to the cheaper form for free.
class UIEntityDefSlot : public UIEntitySlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    using UIEntitySlot::Open;
    void Open(const std::shared_ptr<EntitySaveData>& saveData) override;
    /// The cell summons this record from now on, with the level and the equipment of its own creature.
    void Open(const EntityRecord* record) override;
    /// Also ends the cool-down.
    void ResetData() override;
    void UpdateLogic() override;

    void OnClick() override;
    void OnMoveUpAction();
    void OnMoveDownAction();

    /// Returns whether the cool-down is over.
    bool useSummon() const;
    void SetCoolTime();
    void ResetCoolTime();
    /// Returns whether the team can pay for the next form.
    bool CheckEvolution() const;
    const EntityRecord* getNextRecord() const { return _nextRecord; }
    int32_t getCost() const { return m_cost; }

    Ref<UIActiveButton> m_activeButton;
    bool isEvol = false;  ///< the summon comes from a swipe

private:
    void SetForm(const EntityRecord* record);
    bool CanStepDown() const;
    void UpdateCoolTime();

    Ref<Text> m_textCost, m_textCool;
    Ref<Image> m_coolImg;
    Ref<SceneObject> m_fxEvolution, m_fxDown, m_imgShort;
    const EntityRecord* _nextRecord = nullptr;  ///< what it summons
    const DefZibbetRecord* m_defRecord = nullptr;
    int32_t _evograde = 0;
    int32_t m_cost = 0;
    float m_checkTime = 0;  ///< seconds since the last summon
};
