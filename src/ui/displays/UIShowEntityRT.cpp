/*
 * Draws the creature through its own camera into a texture that renderImage shows. The first Open
 * takes targetObj out of the widget's tree and gives it a row of the world; from then on the
 * widget has to show, hide and destroy it by hand. ShowPicture connects the camera and the image
 * to the texture or cuts both off.
 */
#include "ui/displays/UIShowEntityRT.h"

#include "battle/creature/Entity.h"
#include "core/rules/LayerDefine.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Sprite.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"

namespace {
constexpr float kFirstRow = -100, kRowHeight = 10;  // world units
constexpr float kCanvasUnit = 0.01f;

const Registered<UIShowEntityRT> registered;

/// Gives the stage the first row of the world that no other stage holds.
float TakeRow(SceneObject* stage) {
    // Shared by all these widgets. A row is free when its reference tests empty, and it is then
    // given out again before the list grows.
    static std::vector<Ref<SceneObject>> rows;
    size_t row = 0;
    while (row < rows.size() && rows[row]) ++row;
    if (row == rows.size()) rows.emplace_back();
    rows[row] = stage;
    // Row 0 lies at -100, row 1 at -110, row 2 at -120.
    return kFirstRow - kRowHeight * static_cast<float>(row);
}
}  // namespace

void UIShowEntityRT::Widgets(Binder& bind) {
    UIShowEntity::Widgets(bind);
    bind("width", width)("height", height);
    bind.Maybe("renderCamera", renderCamera).Maybe("renderImage", renderImage).Maybe("targetObj", targetObj);
}

void UIShowEntityRT::OnCreate() {
    UIShowEntity::OnCreate();
    ShowPicture(false);
}

void UIShowEntityRT::OnDestroy() {
    ShowPicture(false);
    m_targetTex = nullptr;
    // After the first Open this object has no parent, so it would not go away together with the
    // widget.
    if (targetObj) targetObj->Destroy();
}

void UIShowEntityRT::Open(const EntityRecord* record) {
    // Without a parent the stage has been moved already and keeps its row.
    if (targetObj && targetObj->Parent()) {
        targetObj->SetParent(nullptr);
        targetObj->ResetPlacement();
        targetObj->SetLocalScale(kCanvasUnit);
        targetObj->SetPosition({0, TakeRow(targetObj), 0});
    }
    UIShowEntity::Open(record);
    // The stage no longer follows the widget's visibility through the tree, so a widget opened
    // while hidden must keep it inactive.
    SetImgActive(targetObj, IsShown());
    // Replaces the scale set by the base class. With a size of 100 and a uiSize of 1.5 it is 150,
    // which the stage's 0.01 brings to 1.5 world units.
    if (record && m_model) m_model->SetLocalScale(size * record->uiSize);
    if (!m_targetTex) m_targetTex = std::make_shared<Texture>(width, height);
    // Must follow the base Open, which calls Delete and so turns the picture off.
    ShowPicture(true);
}

void UIShowEntityRT::Delete() {
    UIShowEntity::Delete();
    ShowPicture(false);
}

void UIShowEntityRT::SetTargetSpacing_X(float value) {
    // It counts from the widget's own place, so a list that is redrawn does not drift away.
    if (targetObj) targetObj->SetPosition({value, targetObj->Position().y, targetObj->Position().z});
}

void UIShowEntityRT::SetSpeed(float speed) {
    if (Entity* entity = getEntity()) entity->getAni()->SetSpeed(speed);
}

int UIShowEntityRT::ModelLayer() const {
    return LayerDefine::getRenderTarget();
}

void UIShowEntityRT::ShowPicture(bool show) {
    SetImgActive(renderCamera, show);
    SetImgActive(renderImage, show);
    if (renderCamera) renderCamera->SetTarget(show ? m_targetTex : nullptr);
    if (renderImage) renderImage->SetTexture(show ? m_targetTex : nullptr);
}
