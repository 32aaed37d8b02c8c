/*
 * Walks the live scene and collects faults of layout and wiring as pairs of strings. Look() checks
 * the handlers of the whole tree once, then takes the canvases one by one: it sets the unit and
 * the usable screen area, walks down from parent to child while handing on the clip and the
 * window, and at last compares the visible things gathered in m_seen. The unit and the screen must
 * be set before the walk, since the measuring checks divide by the one and compare with the other.
 * Faults gather in m_faults until they are moved out to the caller.
 */
#include "Inspector.h"

#include "engine/anim/Particles.h"
#include "engine/app/App.h"
#include "engine/core/Scene.h"
#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/res/Binder.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "ui/widgets/UIActiveButton.h"

namespace {
// All in units of the canvas.
constexpr float kLeastTouch = 64;
// The report texts repeat 64, 20 and 15 as literals, so a changed limit needs its message changed
// too.
constexpr float kLeastLetters = 20;
constexpr float kLeastScaledLetters = 15;  // in a cell that is shown smaller than its template
constexpr float kSlack = 1;
constexpr float kLeastOverlap = 5;
constexpr float kClear = 0.05f;  // an alpha that nobody sees

// Areas that do not meet give a negative side, so callers compare the smaller side with a limit.
// Spans from 0 to 10 and from 15 to 20 give 10 - 15 = -5.
Area Common(const Area& a, const Area& b) {
    float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.Right(), b.Right()) - x, std::min(a.Top(), b.Top()) - y};
}

// An object counts as below itself, because the loop tests it before it climbs.
bool IsBelow(const SceneObject* object, const SceneObject* above) {
    while (object && object != above) object = object->Parent();
    return object;
}

// Looks at this object alone. The walks turn back at a hidden one, which leaves out what lies
// below it.
bool IsHidden(const SceneObject& object) {
    const auto* group = object.Get<CanvasGroup>();
    return !object.IsActive() || (group && group->Alpha() < kClear);
}

// Accepts null, so that the result of Get can be passed straight in.
bool IsVisible(const Graphic* graphic) {
    if (!graphic || !graphic->IsEnabled() || graphic->Alpha() < kClear) return false;
    if (auto* text = dynamic_cast<const Text*>(graphic)) return !text->GetText().empty();
    auto* image = dynamic_cast<const Image*>(graphic);
    return !image || !image->IsMask();
}

/// Toggles and input fields may be read when they are needed, and other components may take the pointer.
bool DoesSomething(const Button& button) {
    if (button.HasListener() || button.Get<Toggle>() || button.Get<InputField>()) return true;
    // With this component the answer rests on its three actions; the search through the other
    // components is not reached.
    if (auto* active = button.Get<UIActiveButton>())
        return active->onPressedAction || active->onMoveUpAction || active->onMoveDownAction;
    for (const auto& other : button.Object()->Components())
        if (other.get() != &button && dynamic_cast<PointerTarget*>(other.get())) return true;
    return false;
}

/// Names the object by the steps that its author wrote, without the frames' unnamed ones.
std::string PathOf(const SceneObject& object) {
    std::string path =
        object.Name().empty() ? "(child " + std::to_string(object.SiblingIndex()) + ")" : object.Name();
    // Stops short of the popup layer or the canvas, so the path begins at the dialog or page and
    // not at the scene's root.
    for (const SceneObject* o = object.Parent(); o && o->Name() != "popup" && !o->Get<Canvas>();
         o = o->Parent())
        if (!o->Name().empty()) path = o->Name() + "/" + path;
    return path;
}

std::string Quoted(const Text& text) {
    return "\"" + text.GetText() + "\"";
}
}  // namespace

bool Inspector::ShowsSomething(const SceneObject& object) {
    if (IsHidden(object)) return false;
    // Particles count as soon as the component is there, while a graphic must pass IsVisible.
    if (IsVisible(object.Get<Graphic>()) || object.Get<Particles>()) return true;
    for (int i = 0; i < object.ChildCount(); ++i)
        if (ShowsSomething(*object.Child(i))) return true;
    return false;
}

std::vector<Inspector::Fault> Inspector::Look() {
    CheckHandlers(*Scene::Root());
    for (Canvas* canvas : Scene::Root()->GetAllInTree<Canvas>(false)) {
        const SceneObject& root = *canvas->Object();
        // World lengths divided by this scale are canvas units. OnCanvas needs it, so it is set
        // before the first call.
        m_unit = root.LocalScale().x;
        Area whole = OnCanvas(root, root.GetRect()->Local()), safe = Screen::SafeArea();
        // Canvas units per screen pixel, taken from the width and used for both axes. A canvas
        // 1280 wide on a screen of 2560 pixels gives 0.5, so a safe area that starts at pixel 100
        // starts 50 units in from the left edge.
        float pixel = whole.width / static_cast<float>(Screen::Width());
        m_screen = {whole.x + safe.x * pixel, whole.y + safe.y * pixel, safe.width * pixel,
                    safe.height * pixel};
        m_seen.clear();
        Look(root, {whole});
        for (size_t i = 0; i < m_seen.size(); ++i)
            if (m_seen[i].text) CheckCover(i);
    }
    return std::move(m_faults);
}

// Around comes by value: what is changed here reaches the children but not the siblings.
void Inspector::Look(const SceneObject& object, Around around) {
    if (IsHidden(object) || !object.GetRect()) return;
    // The template's setting holds for what lies below until a deeper object sets it again, to
    // either value.
    const Json* mayOverlap = object.Source() ? object.Source()->Find("mayOverlap") : nullptr;
    if (mayOverlap) around.mayOverlap = mayOverlap->AsBool();
    const Area place = OnCanvas(object, object.GetRect()->Local());
    const auto* graphic = object.Get<Graphic>();
    const auto* text = dynamic_cast<const Text*>(graphic);
    const auto* image = dynamic_cast<const Image*>(graphic);
    const auto* button = object.Get<Button>();
    const auto* list = object.Get<ScrollView>();
    const auto* outerList = around.window ? around.window->Get<ScrollView>() : nullptr;
    const bool isCell =
        outerList && outerList->Content() && outerList->Content()->Object() == object.Parent();

    if (button) CheckButton(*button);
    // Uses the surroundings as the parents left them. A list is measured against what encloses it,
    // so this must come before the object becomes the window itself.
    if (button || list || (isCell && ShowsSomething(object))) CheckPlace(object, place, around);
    // The button is recorded before its own label. CheckCover looks only at later entries, so a
    // label is not reported as lying under its own button.
    if (button && ShowsSomething(object))
        m_seen.push_back({&object, Common(place, around.clip), around, nullptr, true});
    if (text && IsVisible(text)) CheckText(*text, around);
    if (image && IsVisible(image)) m_seen.push_back({&object, Common(place, around.clip), around});
    if (m_isWired && object.Name() == "body" && !ShowsSomething(object))
        Report(object, "it shows nothing", "fill it in OpenSample, or show UI/Kit/Empty");

    // From here on the surroundings are those of the children. Clips are intersected, so a nested
    // window can only narrow them. A plain mask, or a list that scrolls both ways, sets roams,
    // which then stays set further down.
    if (list || (image && image->IsMask())) {
        around.clip = Common(around.clip, list ? OnCanvas(object, list->Window()) : place);
        around.window = &object;
        around.roams |= !list || (list->IsHorizontal() && list->IsVertical());
    }
    for (int i = 0; i < object.ChildCount(); ++i) Look(*object.Child(i), around);
}

// Reports at most one fault of fit or size, the first that holds, and then goes on to check and
// record the text by the area of its letters instead of its box.
void Inspector::CheckText(const Text& text, const Around& around) {
    const SceneObject& object = *text.Object();
    const Vec2 box = object.GetRect()->Size();
    // The scale compares the object's world size with that of the canvas. With a canvas scale of
    // 0.01 and an up axis 0.007 long it is 0.7, and letters of size 20 are seen at 14, below the
    // limit of 15.
    const float size = text.ShownSize(), scale = object.World().up.Length() / m_unit;
    // A lambda, so that the string is built only for a fault. The width is converted to the least
    // letter size: 300 wide at font size 30 becomes 300 * 20 / 30 = 200.
    auto measures = [&] {
        return Format("{0} is {1:0} wide at size {2:0} without wrapping; its box is {3:0} x {4:0}",
                      Quoted(text), text.PreferredSize().x * kLeastLetters / text.FontSize(), kLeastLetters,
                      box.x, box.y);
    };
    if (text.Overflows())
        Report(object, "its text overflows", measures());
    else if (size < kLeastLetters)
        Report(object, "its letters are smaller than 20", measures());
    else if (size * scale < kLeastScaledLetters - 0.1f && scale > kClear && !around.roams)
        Report(object, "its letters are scaled below 15", Format("size {0:0} x scale {1:0.00}", size, scale));
    const Area shown = OnCanvas(object, text.ShownArea());
    CheckPlace(object, shown, around);
    m_seen.push_back({&object, Common(shown, around.clip), around, &text});
}

void Inspector::CheckButton(const Button& button) {
    const SceneObject& object = *button.Object();
    // World bounds include the scaling of the parents, so the button is judged by the height it
    // has on the canvas.
    const float height = object.GetRect()->WorldBounds().height / m_unit;
    if (height < kLeastTouch - 0.5f)
        Report(object, "too small to touch", Format("{0:0} high, not 64", height));
    if (m_isWired && button.IsInteractable() && !DoesSomething(button) && ShowsSomething(object))
        Report(object, "nothing listens to this button", "bind it with SetBtn, or name a handler in \"on\"");
}

void Inspector::CheckPlace(const SceneObject& object, const Area& place, const Around& around) {
    // Tells how far the place sticks out of the room on one axis, negative if it fits. A place
    // from -8 to 90 in a room from 0 to 100 gives max(8, -10) = 8.
    auto beyond = [&](const Area& room, bool sideways) {
        return sideways ? std::max(room.x - place.x, place.Right() - room.Right())
                        : std::max(room.y - place.y, place.Top() - room.Top());
    };
    if (!around.window) {
        float way = std::max(beyond(m_screen, true), beyond(m_screen, false));
        if (way > kSlack) Report(object, "outside the screen", Format("by {0:0}", way));
    } else if (auto* list = around.window->Get<ScrollView>(); list && !around.roams && !around.mayOverlap) {
        // Sticking out along the scrolling direction is normal for a list. One that scrolls
        // vertically is therefore measured sideways, and one that does not is measured in height.
        float way = beyond(OnCanvas(*around.window, list->Window()), list->IsVertical());
        if (way > kSlack) Report(object, "cut off by the side of its list", Format("by {0:0}", way));
    }
}

/// Looks for a button or another text that is drawn over a text. A picture that comes between them, such as
/// the dimming behind a pop-up, starts a new layer and ends the search.
void Inspector::CheckCover(size_t textIndex) {
    const Seen& under = m_seen[textIndex];
    if (under.around.mayOverlap || std::min(under.area.width, under.area.height) < kLeastOverlap) return;
    for (size_t i = textIndex + 1; i < m_seen.size(); ++i) {
        const Seen& over = m_seen[i];
        const Area common = Common(under.area, over.area);
        if (std::min(common.width, common.height) < kLeastOverlap || IsBelow(under.object, over.object))
            continue;
        // A picture ends the search only if it covers the whole text, give or take a unit. A
        // smaller one is passed over.
        if (!over.text && !over.isButton) {
            if (common.width > under.area.width - kSlack && common.height > under.area.height - kSlack)
                return;
        } else if (!over.around.mayOverlap &&
                   (!under.around.roams || under.around.window == over.around.window)) {
            // A text that roams is compared only with things in its own window, since it may slide
            // under fixed controls. Returning here keeps it to one report for each text.
            return Report(*under.object,
                          std::string("its text lies under the ") + (over.text ? "text " : "button ") +
                              PathOf(*over.object),
                          Format("{0}, by {1:0} x {2:0}", Quoted(*under.text), common.width, common.height));
        }
    }
}

/// Hidden objects count too: they will be shown some day.
void Inspector::CheckHandlers(const SceneObject& object) {
    // A missing key leads to this value. It is static because member returns a reference to it.
    static const Json none;
    auto member = [](const Json* node, const char* key) -> const Json& {
        return node && node->Find(key) ? *node->Find(key) : none;
    };
    auto check = [&](const Json& name) {
        if (!Handlers::Find(&object, name.AsText()))
            Report(object, "no class above it has the handler " + name.AsText(),
                   "offer it with bind.Handler");
    };
    for (const auto& [event, name] : member(object.Source(), "on").Members()) check(name);
    for (const auto& [name, clip] : member(&member(object.Source(), "animation"), "clips").Members())
        for (const Json& call : member(&clip, "call").Items())
            if (m_isWired && call.Items().size() == 2) check(call.Items()[1]);
    for (int i = 0; i < object.ChildCount(); ++i) CheckHandlers(*object.Child(i));
}

Area Inspector::OnCanvas(const SceneObject& object, const Area& local) const {
    const Vec3 a = object.World().Point({local.x, local.y}),
               b = object.World().Point({local.Right(), local.Top()});
    // Sorting the two corners keeps the width and height positive when an object is mirrored by a
    // negative scale.
    return {std::min(a.x, b.x) / m_unit, std::min(a.y, b.y) / m_unit, std::abs(a.x - b.x) / m_unit,
            std::abs(a.y - b.y) / m_unit};
}

void Inspector::Report(const SceneObject& object, const std::string& fault, const std::string& detail) {
    m_faults.push_back({PathOf(object) + " : " + fault, detail});
}
