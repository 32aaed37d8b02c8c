/*
 * Ties a creature's parts together and drives them. Init takes the values and a factory, creates
 * the parts that are still lacking and resets them; from then on UpdateLogic runs them in a fixed
 * order, with the state machine last, after the data has been updated. The object can be placed
 * again: a second Init keeps its parts and replaces only the data and the state machine.
 */
#include "battle/creature/Entity.h"

#include "core/rules/Define.h"
#include "engine/anim/Skeleton.h"
#include "engine/res/Template.h"
#include "tables/creature/EntityTable.h"

namespace {
const Registered<Entity> registered;
}  // namespace

bool Entity::IsLife(const Entity* entity) {
    return entity && entity->isOpen() && entity->m_fsm && !entity->m_fsm->IsState(eENTITY_STATE::death);
}

void Entity::OnCreate() {
    // Clips of a creature's template may call these; they have no effect.
    Handlers* handlers = Get<Handlers>() ? Get<Handlers>() : Object()->Add<Handlers>();
    for (const char* name : {"Hit", "DeactiveTrail", "ActiveTrail", "Step", "Atk", "event_sound_by_filename",
                             "event_sound_by_string", "event_skill_start_effect_manual", "event_enter_hit"})
        handlers->Add(name, [](const std::string&) {});
}

void Entity::Init(std::shared_ptr<EntityData> data, Vec3 pos, Quat rot, const EntityCreate& factory) {
    ++m_useNumber;
    isPause = false;
    SetPos(pos);
    SetRot(rot);
    m_data = std::move(data);
    m_fsm = factory.CreateFsm(this);
    // Kept parts stay as the first factory made them; a later one only decides the states.
    if (!m_move) m_move = factory.CreateMove(this);
    if (!m_model) m_model = factory.CreateModel(this);
    if (!m_ani) m_ani = factory.CreateAni(this);
    if (!m_panel) m_panel = std::make_unique<UIEntityPanel>(this);
    if (!m_attack) m_attack = std::make_unique<EntityAttack>(this);
    if (!m_spine) m_spine = Object()->GetInTree<Skeleton>();
    WatchBuffs();

    m_data->Init(this, pos, rot);
    m_move->Init();
    // This can play "idle" through PlayAni, which needs m_ani and the record in m_data, so both
    // are set before.
    m_ani->Init();
    m_model->Init();
    m_panel->Init();
    m_attack->Init();
    SetSize(m_data->getEntityRecord()->size);
}

void Entity::WatchBuffs() {
    BuffStatGroup* buffs = m_data->getBattleBuff();
    buffs->Clear();
    for (Observer* observer : std::initializer_list<Observer*>{m_model.get(), m_panel.get()}) {
        // A reused part may still watch the values of its former placement.
        observer->DetachAll();
        buffs->Attach(observer);
    }
    if (buffs->getCount() > 0) buffs->SetNotify(true);  // an evolved creature shows what it took over
}

void Entity::UpdateLogic() {
    // Before the first Init there is no state machine and no part to run.
    if (!m_fsm) return;
    if (isPause) return m_panel->Follow();  // the player may resize the window
    m_panel->UpdateLogic();
    m_move->UpdateLogic();
    // Set on each update, so a change of the time scale reaches a clip that is already running.
    m_ani->SetSpeed(Define::m_timeScale);
    m_ani->UpdateLogic();
    m_data->UpdateLogic();
    m_fsm->Update();
}

void Entity::Close() {
    MonoBase::Close();
    if (m_panel) m_panel->Close();
    if (m_model) m_model->Clear();
}

void Entity::SetPause(bool pause, bool isUseTimeScale) {
    isPause = pause;
    if (isUseTimeScale && m_ani) m_ani->SetPause(pause);
}

void Entity::SetLayer(int layer) {
    Object()->SetLayer(layer);
    if (m_model) m_model->SetLayer(layer);
}

void Entity::PlayAni(const std::string& name, bool isLoop) {
    m_ani->Play(m_data->getEntityRecord()->GetAniName(name, isInverse()), isLoop);
}
