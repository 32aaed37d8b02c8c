#pragma once
#include "base/EntityRef.h"
#include "ui/cells/UIBattleBuffSlot.h"
#include "ui/lists/UISlotList.h"
#include "ui/panels/UIPanelBase.h"

enum class ePOTENCY_TYPE;
enum class eSTAT;

/// The hp bar over a creature, with the signs of its buffs.
class UIPanelHp : public UIPanelBase {
public:
    using UIPanelBase::Open;
    void Widgets(Binder& bind) override;
    virtual void Open(Entity* entity);
    void UpdateLogic() override;

    void SetHp(float hp, float maxHp);
    /// Shows the health of the bar's creature.
    void ShowHp();
    void SetBuffUI();
    /// Lets a bar that is about to be hidden stay for a moment and fade. The turn battle shows its bars for
    /// only a few frames between two attacks, which would be a mere flicker.
    void SetFading(bool isFading);
    bool isFading() const { return m_fadeLeft > 0; }
    /// The clip of a buff's sign; empty if it has none.
    static std::string getAniName(eSTAT stat, ePOTENCY_TYPE potencyType);

    Ref<Image> imgHp;
    Ref<Image> imgLost;  ///< trails behind the bar, to show what a hit took
    Ref<SceneObject> efTr;

private:
    EntityRef m_entity;
    float m_shownHp = -1;  ///< negative when the maximum may have changed
    float m_fadeLeft = 0;  ///< seconds at the normal game speed
    std::unique_ptr<UISlotList<UIBattleBuffSlot>> m_slotList;
};

/// An hp bar that also shows the creature's attribute.
class UIPanelHp_pe : public UIPanelHp {
public:
    using UIPanelHp::Open;
    void Widgets(Binder& bind) override;
    void Open(Entity* entity) override;

    Ref<Image> imgAttr;
};
