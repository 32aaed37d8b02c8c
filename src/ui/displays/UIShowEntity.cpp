/*
 * Builds a model from a creature's record, adds an Entity to it and hangs it under `attach`, where
 * UpdateLogic keeps it alive. Opening another creature destroys the old model first. Floor and top
 * effects are made on first use under `effectAttach`, apart from the model, so they outlast it.
 * OnCreate must run before Open, since Init dereferences m_entityCreate.
 */
#include "ui/displays/UIShowEntity.h"

#include "battle/creature/Entity.h"
#include "core/effects/Effect.h"
#include "core/rules/LayerDefine.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr float kFloorEffectSize = 125, kPvpTopEffectSize = 50;

const Registered<UIShowEntity> registered;
}  // namespace

void UIShowEntity::Widgets(Binder& bind) {
    bind("size", size).Maybe("attach", attach).Maybe("effectAttach", effectAttach).Maybe("effect", effect);
    if (!attach) attach = Object();
    if (!effectAttach) effectAttach = Object();
}

void UIShowEntity::OnCreate() {
    m_entityCreate = std::make_shared<Turn2D_EntityCreate_UI>();
    SetEffect(false);
}

void UIShowEntity::Open(int tableIdx) {
    Open(TableMgr::Instance()->entityTable->GetRecord(tableIdx));
}

void UIShowEntity::Open(const EntityRecord* record) {
    Open();
    SetEffect(false);
    if (!record) return;
    // Virtual, so a derived widget also clears what it has added. It runs after the null check,
    // which is why a null record leaves the old creature alone.
    Delete();
    m_model = ResUtil::Create(record->path);
    if (!m_model) return;
    // Set once the model exists, so whenever m_model is there, PlayEffect can read m_record.
    m_record = record;
    m_entity = m_model->Add<Entity>();
    m_entity->Init(std::make_shared<EntityData>(eTEAM::user, record, 1), {}, {}, *m_entityCreate);
    ResUtil::SetAttach(m_model, attach);
    m_model->SetRotation(Quat::AboutUp(180));
    m_model->SetLocalScale(size);
    ResUtil::SetLayer(m_model, ModelLayer());
    m_entity->getFsm()->SetState(eENTITY_STATE::idle);
}

void UIShowEntity::OpenSample() {
    Open(Sample::Species());
}

void UIShowEntity::Delete() {
    // The panel is reached through the entity, so it has to be closed before the model that
    // carries the entity is destroyed.
    if (m_entity) m_entity->getPanel()->Close();
    if (m_model) m_model->Destroy();
}

void UIShowEntity::Close() {
    UIBase::Close();
    Delete();
}

void UIShowEntity::UpdateLogic() {
    if (m_entity) m_entity->UpdateLogic();
}

Entity* UIShowEntity::getEntity() const {
    return m_entity;
}

int UIShowEntity::ModelLayer() const {
    return LayerDefine::getUI();
}

void UIShowEntity::SetFloorEffect(const std::string& fxPath) {
    if (!fxPath.empty()) PlayEffect(fxFloorEffect, fxPath, kFloorEffectSize, false);
}

void UIShowEntity::SetPvpTopEffect() {
    PlayEffect(fxPvpTop_Back, "Fx/Etc/PvpRankTop_Back", kPvpTopEffectSize, false);
    PlayEffect(fxPvpTop_Front, "Fx/Etc/PvpRankTop_Front", kPvpTopEffectSize, true);
}

void UIShowEntity::StopPvpTopEffect() {
    SetImgActive(fxPvpTop_Back, false);
    SetImgActive(fxPvpTop_Front, false);
}

void UIShowEntity::SetEffect(bool isActive) {
    SetImgActive(effect, false);
    SetImgActive(effect, isActive);
}

// Creates the effect if `fx` is still empty, otherwise uses the existing one and ignores `path`.
// If creation fails, `fx` stays empty and the next call tries again.
void UIShowEntity::PlayEffect(Ref<Effect>& fx, const std::string& path, float factor, bool isInFront) {
    if (!m_model) return;
    if (!fx) {
        SceneObject* object = ResUtil::Create(path, effectAttach);
        if (!object) return;
        fx = object->Add<Effect>();
        ResUtil::SetLayer(object, ModelLayer());
    }
    // The order of the tree, not the depth, decides what is in front here.
    isInFront ? fx->Object()->MoveToLast() : fx->Object()->MoveToFirst();
    fx->Play(1.f, true);
    // Set at every call, because the creature may have changed since the effect was made. An
    // effectSize of 1.2 gives 150 for the floor effect and 60 for the top ones.
    fx->Object()->SetLocalScale(m_record->effectSize * factor);
}
