/*
 * Connects the tweens to what they move: Value reads a property of the object and SetValue writes
 * it. ValueTween calls Value at creation for an end that was not given, and SetValue whenever the
 * tween shows a new place. Where the component is missing, Value gives a default and there is
 * nothing to write to.
 */
#include "engine/anim/Tweens.h"

#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/res/Template.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

namespace {
const Registered<TweenPosition> position("tweenPosition");
const Registered<TweenScale> scale("tweenScale");
const Registered<TweenAlpha> alpha("tweenAlpha");
const Registered<TweenColor> color("tweenColor");
const Registered<TweenFill> fill("tweenFill");
const Registered<TweenSlider> slider("tweenSlider");
const Registered<TweenNumber> number("tweenNumber");
}  // namespace

template <class V>
bool ValueTween<V>::ReadEnd(NodeReader& node, const char* key, V& value) {
    // A single number fills all three parts of a vector, so 2 reads as (2, 2, 2). The result tells
    // whether the key is there, not whether its value could be read.
    const Json* json = node.Raw(key);
    if constexpr (std::is_same_v<V, Vec3>) {
        if (json && json->IsNumber()) {
            float all = static_cast<float>(json->AsNumber());
            value = {all, all, all};
            return true;
        }
    }
    node(key, value);
    return json != nullptr;
}
// ReadEnd is defined only in this source, so a tween of another type needs its own line here.
template class ValueTween<Vec3>;
template class ValueTween<float>;
template class ValueTween<Color>;

// Looks for a group before a graphic, in the same order as SetAlphaOf, so that a tween reads back
// what it writes.
float AlphaOf(const SceneObject& object) {
    if (auto* group = object.Get<CanvasGroup>()) return group->Alpha();
    auto* graphic = object.Get<Graphic>();
    return graphic ? graphic->Alpha() : 1;
}

void SetAlphaOf(SceneObject& object, float alpha) {
    if (auto* group = object.Get<CanvasGroup>())
        group->SetAlpha(alpha);
    else if (auto* graphic = object.Get<Graphic>())
        graphic->SetAlpha(alpha);
}

// TweenPosition

Vec3 TweenPosition::Value() const {
    Rect* rect = Object()->GetRect();
    return rect ? Vec3(rect->AnchoredPosition()) : Object()->LocalPosition();
}

void TweenPosition::SetValue(Vec3 value) {
    if (Rect* rect = Object()->GetRect())
        rect->SetAnchoredPosition(value.Xy());
    else
        Object()->SetLocalPosition(value);
}

void TweenPosition::Read(NodeReader& node) {
    // Set before reading, so an end whose z is not given keeps the object's depth.
    m_from.z = m_to.z = Object()->LocalPosition().z;
    ValueTween::Read(node);
    // Until OnCreate, m_from holds the offset. It counts as given, or OnCreate would overwrite it
    // with the current position.
    m_by = ReadEnd(node, "by", m_from);
    m_hasFrom |= m_by;
}

void TweenPosition::CopyFrom(const Component& other) {
    ValueTween::CopyFrom(other);
    m_by = false;  // the original has already turned `by` into its two ends
    // Both ends count as given, so the copy does not take its own position for one of them.
    m_hasFrom = m_hasTo = true;
}

void TweenPosition::OnCreate() {
    ValueTween::OnCreate();
    // Needs m_to settled by the call above: an object at (100, 0) with "by" (0, -50) moves from
    // (100, -50) to (100, 0).
    if (m_by) m_from = m_to + m_from;
}

// The others

float TweenAlpha::Value() const {
    return AlphaOf(*Object());
}
void TweenAlpha::SetValue(float value) {
    SetAlphaOf(*Object(), value);
}

Color TweenColor::Value() const {
    auto* graphic = Get<Graphic>();
    return graphic ? graphic->GetColor() : Color();
}
void TweenColor::SetValue(Color value) {
    if (auto* graphic = Get<Graphic>()) graphic->SetColor(value);
}

float TweenFill::Value() const {
    auto* image = Get<Image>();
    return image ? image->FillAmount() : 0;
}
void TweenFill::SetValue(float value) {
    if (auto* image = Get<Image>()) image->SetFillAmount(value);
}

float TweenSlider::Value() const {
    auto* slider = Get<Slider>();
    return slider ? slider->Value() : 0;
}
void TweenSlider::SetValue(float value) {
    if (auto* slider = Get<Slider>()) slider->SetValue(value);
}

void TweenNumber::Read(NodeReader& node) {
    ValueTween::Read(node);
    node("format", m_format);
}
void TweenNumber::CopyFrom(const Component& other) {
    ValueTween::CopyFrom(other);
    m_format = static_cast<const TweenNumber&>(other).m_format;
}
void TweenNumber::SetValue(float value) {
    // Kept as a number, since the text holds only its formatted form.
    m_value = value;
    if (auto* text = Get<Text>()) text->SetText(Format(m_format, value));
}
