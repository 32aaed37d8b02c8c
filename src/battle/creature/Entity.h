#pragma once
#include <memory>

#include "base/EntityRef.h"
#include "base/MonoBase.h"
#include "battle/creature/EntityAni.h"
#include "battle/creature/EntityAttack.h"
#include "battle/creature/EntityCreate.h"
#include "battle/creature/EntityData.h"
#include "battle/creature/EntityFsm.h"
#include "battle/creature/EntityModel.h"
#include "battle/creature/EntityMove.h"
#include "battle/creature/UIEntityPanel.h"

/// A creature, monster or tower in a battle, or a creature on display in a menu. Its parts do the work, and
/// the factory that places it decides how it behaves. Keep one as an EntityRef.
class Entity : public MonoBase {
public:
    /// Returns whether it exists, is open and is neither dead nor about to die.
    static bool IsLife(const Entity* entity);

    /// Places the creature anew. It has no state until the caller sets one.
    void Init(std::shared_ptr<EntityData> data, Vec3 pos, Quat rot, const EntityCreate& factory);

    void OnCreate() override;
    void UpdateLogic() override;
    void Close() override;
    /// A paused creature does no work. Its skeleton only stops too with `isUseTimeScale`.
    void SetPause(bool pause, bool isUseTimeScale);

    Vec3 getPos() const { return Object()->Position(); }
    void SetPos(Vec3 pos) { Object()->SetPosition(pos); }
    void SetZ(float z) { SetPos({getPos().Xy(), z}); }
    Quat getRot() const { return Object()->Rotation(); }
    void SetRot(Quat rot) { Object()->SetRotation(rot); }
    float getSize() const { return Object()->LocalScale().x; }
    void SetSize(float size) { Object()->SetLocalScale(size); }
    void SetLayer(int layer);

    /// Figures look to the left, so those of the player's team face the other way.
    bool isInverse() const { return m_data->getTeam() == eTEAM::user; }
    /// Plays a clip by the name that the creature's record gives it for its facing.
    void PlayAni(const std::string& name, bool isLoop);

    // The parts exist from the first Init on.
    EntityData* getData() const { return m_data.get(); }
    EntityFsm* getFsm() const { return m_fsm.get(); }
    EntityModel* getModel() const { return m_model.get(); }
    EntityMove* getMove() const { return m_move.get(); }
    EntityAni* getAni() const { return m_ani.get(); }
    UIEntityPanel* getPanel() const { return m_panel.get(); }
    EntityAttack* getAttack() const { return m_attack.get(); }
    Skeleton* getSpine() const { return m_spine; }
    /// Counts the placements of this object.
    uint32_t getUseNumber() const { return m_useNumber; }

    /// Lets the model and the panel, and nobody else, watch the timed buffs of the current values.
    void WatchBuffs();

    bool isPause = false;

private:
    std::shared_ptr<EntityData> m_data;
    std::unique_ptr<EntityModel> m_model;
    std::unique_ptr<EntityMove> m_move;
    std::unique_ptr<EntityAni> m_ani;
    std::unique_ptr<UIEntityPanel> m_panel;
    std::unique_ptr<EntityAttack> m_attack;
    std::unique_ptr<EntityFsm> m_fsm;
    Ref<Skeleton> m_spine;
    uint32_t m_useNumber = 0;
};
