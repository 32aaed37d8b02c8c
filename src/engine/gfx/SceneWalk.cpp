/*
 * Walks the scene's tree and lets components paint into the batch. Without depth sorting, Branch
 * draws parents before children. With it, Gather lists the objects first, and each is then drawn
 * alone by Own, or with its whole subtree by Branch if a component frames its children. The
 * painter lives only during Draw, so m_painter is of use only until that returns.
 */
#include "engine/gfx/SceneWalk.h"

#include "engine/core/Layers.h"
#include "engine/core/Scene.h"
#include "engine/gfx/Batch.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Painter.h"

void SceneWalk::Draw(Batch& batch, const Camera& camera) {
    m_view = camera.View();
    m_mask = camera.Mask();
    Painter painter(batch, m_view);
    m_painter = &painter;
    if (Color background = camera.Background(); background.a > 0) {
        Vec2 size = camera.PixelSize();
        // The painter applies the view itself, so the inverse cancels it and the rectangle can be
        // given in pixels.
        painter.SetPlace(m_view.Inverse());
        painter.DrawRect({0, 0, size.x, size.y}, background);
    }
    if (!camera.SortsByDepth()) return Branch(*Scene::Root());
    m_items.clear();
    Gather(*Scene::Root());
    std::stable_sort(m_items.begin(), m_items.end(),
                     [](const Item& a, const Item& b) { return a.depth > b.depth; });
    for (const Item& item : m_items) item.branch ? Branch(*item.object) : Own(*item.object);
}

void SceneWalk::Draw(Batch& batch, Vec2 pixels) {
    float scale = pixels.y / 10;
    // Ten units fill the height, so 720 pixels give 72 per unit; the minus sign is there because
    // pixel rows run down.
    m_view = {{scale, 0, 0}, {0, -scale, 0}, {0, 0, 1}, pixels * 0.5f};
    m_mask = ~0u;
    Painter painter(batch, m_view);
    m_painter = &painter;
    Branch(*Scene::Root());
}

void SceneWalk::Gather(SceneObject& object) {
    if (!object.IsActiveInHierarchy()) return;
    bool draws = false, frames = false;
    for (const auto& component : object.Components()) {
        draws |= component->IsAlive() && component->Draws();
        frames |= component->IsAlive() && component->Frames();
    }
    // A framing object counts even on a hidden layer, because its children may be on a shown one;
    // Own checks the layer again.
    if (frames || (draws && m_mask & Layers::Mask(object.Layer()))) {
        // Rounded: what stands at one depth keeps the order of the tree.
        float depth = std::clamp(m_view.Point(object.Position()).z * 1000, -1e9f, 1e9f);
        m_items.push_back({static_cast<int>(std::lround(depth)), &object, frames});
    }
    // Branch will draw the children, so listing them too would draw them twice.
    if (frames) return;
    for (int i = 0, count = object.ChildCount(); i < count; ++i) Gather(*object.Child(i));
}

void SceneWalk::Own(SceneObject& object) {
    if (!(m_mask & Layers::Mask(object.Layer()))) return;
    for (const auto& component : object.Components()) {
        if (!component->IsAlive() || !component->Draws()) continue;
        m_painter->SetPlace(object.World());
        component->Draw(*m_painter);
    }
}

void SceneWalk::Branch(SceneObject& object) {
    if (!object.IsActiveInHierarchy()) return;
    auto frame = [&](bool own, auto call) {
        for (const auto& component : object.Components())
            if (component->IsAlive() && component->Frames() && component->FramesOwn() == own)
                call(*component);
    };
    auto begin = [&](Component& component) {
        m_painter->SetPlace(object.World());
        component.BeginChildren(*m_painter);
    };
    auto end = [&](Component& component) { component.EndChildren(*m_painter); };
    // Frames that include the object itself open before it is drawn and close last; the others
    // enclose only its children.
    frame(true, begin);
    Own(object);
    frame(false, begin);
    for (int i = 0, count = object.ChildCount(); i < count; ++i) Branch(*object.Child(i));
    frame(false, end);
    frame(true, end);
}
