/*
 * Creates scene objects from templates, places them under a parent, and wraps common operations on
 * them so that a null object or component is ignored. Creation goes from Load through the template
 * to SetAttach, and a template that cannot be loaded gives null after Load has logged it.
 */
#include "base/ResUtil.h"

#include "engine/res/Template.h"
#include "engine/ui/Rect.h"

void ResUtil::LogMissing(const std::string& path) {
    Log::Error(path.empty() ? "ResUtil::Load() [ null == _path ] : "
                            : "ResUtil::Load() [load failed] :" + path);
}

SceneObject* ResUtil::Create(const std::string& path, SceneObject* parent) {
    auto source = Load<Template>(path);
    if (!source) return nullptr;
    SceneObject* object = source->Create(parent);
    SetAttach(object, parent);
    return object;
}

SceneObject* ResUtil::CreateStretch(const std::string& path, SceneObject* parent, bool isStretch) {
    SceneObject* object = Create(path, parent);
    // An object without a rectangle is still returned, just not stretched.
    if (object && isStretch && object->GetRect()) object->GetRect()->SetSizeDelta({});
    return object;
}

void ResUtil::SetAttach(SceneObject* object, SceneObject* parent) {
    if (!object || !parent) return;
    // The parent comes first, since the placement reset below is meant relative to it.
    object->SetParent(parent, true);
    object->ResetPlacement();
    // Needs both rectangles, because a widget's anchors lie in its parent's rectangle.
    if (object->GetRect() && parent->GetRect()) object->GetRect()->SetAnchoredPosition({});
}

SceneObject* ResUtil::FindName(SceneObject* object, const std::string& name) {
    return object ? object->Find(name) : nullptr;
}

void ResUtil::SetLayer(SceneObject* object, int layer) {
    if (object) object->SetLayerOfTree(layer);
}

void ResUtil::SetActive(SceneObject* object, bool active) {
    if (object) object->SetActive(active);
}

void ResUtil::SetActive(Component* component, bool active) {
    if (component) component->Object()->SetActive(active);
}
