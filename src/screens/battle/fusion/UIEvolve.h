#pragma once
#include "ui/base/UIBase.h"

class Effect;
struct EvoConditionRecord;

/// The fusion button. It appears when the team holds all that a fusion needs, and wakes when the team can pay
/// for it. An armed fusion takes place after the current action.
class UIEvolve : public UIBase {
public:
    enum class eEVOL_STATE { none, before, after, change };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OpenSample() override;
    void ResetData() override;
    void UpdateLogic() override;

    void OnClickEvolve();
    /// Arms the fusion, or disarms it.
    void OnCallBack();
    /// Picks one of several possible fusions.
    void SetData(const EvoConditionRecord* record);
    /// Pays for a fusion that has happened: the price of the first possible one, whichever was picked.
    void FinishEvole();

    const EvoConditionRecord* getRecord() const { return m_selectRecord ? m_selectRecord : m_record; }
    eEVOL_STATE getState() const { return m_evolType; }
    void SetState(eEVOL_STATE state);
    /// Returns whether the fusion is armed and can be paid for.
    bool isUse() const;

private:
    bool CanPay() const;
    void Disarm();

    Ref<Button> btnEvolve;
    Ref<Effect> m_evolEffect;
    Ref<SceneObject> readyEffect;                  ///< is shown while the fusion is armed
    const EvoConditionRecord* m_record = nullptr;  ///< the first possible fusion
    const EvoConditionRecord* m_selectRecord = nullptr;
    eEVOL_STATE m_evolType = eEVOL_STATE::before;
};
