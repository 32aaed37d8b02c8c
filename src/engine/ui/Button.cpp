/*
 * Turns pointer events into button state, listener calls and looks. OnPress, OnOver and OnRelease
 * set the flags, then ShowState derives the tint, the grey child and the press animation from
 * them. Reacts is asked at the press and again at the click, as a group around the button may have
 * been switched off in between. m_held is kept apart from m_pressed, so a press that was announced
 * still gets its release after the button is disabled.
 */
#include "engine/ui/Button.h"

#include "engine/core/Routine.h"
#include "engine/data/Json.h"
#include "engine/res/Template.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Text.h"

namespace {
const Registered<Button> registered("button");

/// A button inside another keeps its own state. Letters don't fade, to stay legible.
void Tint(const SceneObject& object, Color tint) {
    for (const auto& component : object.Components())
        if (auto* graphic = dynamic_cast<Graphic*>(component.get()))
            graphic->SetTint(dynamic_cast<Text*>(graphic) ? tint.WithAlpha(1) : tint);
    for (int i = 0; i < object.ChildCount(); ++i)
        if (!object.Child(i)->Get<Button>()) Tint(*object.Child(i), tint);
}
}  // namespace

void Button::SetInteractable(bool interactable) {
    if (m_interactable == interactable) return;
    m_interactable = interactable;
    // m_held stays set: the release listeners run when the finger goes up or the button is hidden.
    if (!interactable) m_pressed = false;
    ShowState();
}

bool Button::Reacts() const {
    return m_interactable && CanvasGroup::AllowsInput(Object());
}

void Button::OnCreate() {
    ShowState();
}

void Button::OnHide() {
    m_pressed = false;
    ShowState();
    EndHold();
}

void Button::OnPress(const PointerEvent&) {
    m_pressed = m_over = Reacts();
    ShowState();
    // A second finger finds m_held set and announces nothing. The listeners come last, since one
    // may destroy the button.
    if (m_pressed && !std::exchange(m_held, true)) m_onPress();
}

void Button::OnRelease(const PointerEvent&) {
    m_pressed = false;
    ShowState();
    EndHold();
}

void Button::EndHold() {
    if (std::exchange(m_held, false)) m_onRelease();
}

void Button::OnOver(bool over) {
    m_over = over;
    ShowState();
}

void Button::OnClick(const PointerEvent&) {
    if (Reacts()) m_clicked();
}

void Button::ShowState() {
    bool on = LooksOn();
    Tint(*Object(), !on ? m_colors.disabled : IsPressed() ? m_colors.pressed : m_colors.normal);
    SceneObject* face = Face();
    if (SceneObject* grey = face ? face->FindPath("grey") : nullptr) {
        grey->SetActive(!on);
        for (Text* text : face->GetAllInTree<Text>()) text->SetOutlined(on);
    }
    // Give looks at IsPressed each frame, so a running routine also serves a new press.
    if (!m_giving && Object()->GetRect() && IsPressed()) StartRoutine(Give());
}

SceneObject* Button::Face() const {
    return Object()->FindPath("face");
}

/// Down at once, and back with a little spring.
Routine Button::Give() {
    m_giving = true;
    Ref<Rect> face = Face() ? Face()->GetRect() : nullptr;
    const Vec2 home = face ? face->AnchoredPosition() : Vec2();
    float size = 1, speed = 0;
    for (;;) {
        float target = IsPressed() ? 1 - m_give : 1;
        // Short steps keep the spring stable at low frame rates; a frame counts for 0.1 s at most,
        // about 24 steps. Damping 60 is below the critical 2 * sqrt(2400), about 98, so the size
        // overshoots a little.
        for (float left = std::min(Time::Delta(), 0.1f); left > 0; left -= 1 / 240.0f) {
            float step = std::min(left, 1 / 240.0f);
            speed += ((target - size) * 2400 - speed * 60) * step;
            size += speed * step;
        }
        bool rests = std::abs(target - size) < 0.001f && std::abs(speed) < 0.02f;
        if (rests) size = target;
        Object()->GetRect()->SetZoom(size);
        // The sink follows the zoom: with give 0.05 and sink 5, size 0.975 lowers the face by 2.5.
        // A give of 0 would divide by zero.
        if (face && m_give > 0) face->SetAnchoredPosition(home - Vec2{0, m_sink * (1 - size) / m_give});
        if (rests && !IsPressed()) break;
        co_await Routine::NextFrame();
    }
    m_giving = false;
}

void Button::Read(NodeReader& node) {
    node("interactable", m_interactable)("leaves", m_leaves)("give", m_give)("sink", m_sink);
    if (const Json* colors = node.Raw("colors")) {
        NodeReader reader(*colors, node.Where() + " colors");
        reader("normal", m_colors.normal)("pressed", m_colors.pressed)("disabled", m_colors.disabled);
        reader.ReportUnread();
    }
    m_clicked.Add(Handlers::Read(node, "click", Object()));
    m_onPress.Add(Handlers::Read(node, "press", Object()));
    m_onRelease.Add(Handlers::Read(node, "release", Object()));
}

// Listeners and press state are not taken over.
void Button::CopyFrom(const Component& other) {
    const auto& from = static_cast<const Button&>(other);
    m_colors = from.m_colors;
    m_give = from.m_give;
    m_sink = from.m_sink;
    m_leaves = from.m_leaves;
    m_interactable = from.m_interactable;
}
