/*
 * Helper setters through which UI classes wire input and push data into widgets. An empty string
 * or path hides the widget's object and a later non-empty one shows it again, so callers can pass
 * their data straight through. The overloads for vectors hand each entry to the single-widget
 * form, so the same null and empty rules hold for both.
 */
#include "ui/base/UIElement.h"

#include "base/ResUtil.h"
#include "core/rules/Define.h"
#include "core/sound/SoundMgr.h"
#include "engine/anim/Skeleton.h"
#include "engine/gfx/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "ui/base/SubjectWatcher.h"

// Each call adds a watcher of its own, so one widget can follow several sets. `find` is handed
// over uncalled, which leaves the lookup of the subject to the watcher.
void UIElement::WatchSubject(std::function<Subject*()> find, std::function<void()> changed) {
    Object()->Add<SubjectWatcher>()->Begin(std::move(find), Guard(std::move(changed)));
}

// Adds to the listeners and removes none, so wire a button once and not on each redraw.
void UIElement::SetBtn(Button* button, std::function<void()> action, bool isSound) {
    if (!button) return;
    button->AddListener(std::move(action));
    if (!isSound) return;
    // Looks the sound manager up at each click, so a button can be wired before it exists; without
    // one the click is silent.
    button->AddListener([] {
        if (SoundMgr* sound = SoundMgr::Instance()) sound->PlayBtn();
    });
}

void UIElement::SetBtnEnable(Button* button, bool enable) {
    if (button) button->SetInteractable(enable);
}

void UIElement::SetToggle(Toggle* toggle, std::function<void(bool)> action) {
    if (toggle) toggle->AddChangeListener(std::move(action));
}

Text* UIElement::LabelOf(const Button* button) {
    return button ? button->Object()->GetInTree<Text>() : nullptr;
}

void UIElement::SetText(Text* text, const std::string& value) {
    if (!text) return;
    text->Object()->SetActive(!value.empty());
    if (!value.empty()) text->SetText(value);
}

void UIElement::SetText(const std::vector<Ref<Text>>& texts, const std::string& value) {
    for (const Ref<Text>& text : texts) SetText(text, value);
}

void UIElement::SetIcon(Image* image, const std::string& path) {
    if (!image) return;
    image->Object()->SetActive(!path.empty());
    if (!path.empty()) image->SetSprite(ResUtil::Load<Sprite>(path));
}

void UIElement::SetIcon(const std::vector<Ref<Image>>& images, const std::string& path) {
    for (const Ref<Image>& image : images) SetIcon(image, path);
}

// With path "icon/a" and language path "en" this tries "icon/a_en" and falls back to "icon/a". An
// empty path stays empty and hides the image, even if a picture named "_en" exists.
void UIElement::SetIcon_Language(Image* image, const std::string& path) {
    std::string own = path + "_" + Define::GetLanguagePath();
    SetIcon(image, !path.empty() && Resources::Exists(own, Sprite::kEndings) ? own : path);
}

void UIElement::SetSpineIcon(Skeleton* skeleton, const std::string& path) {
    SetImgActive(skeleton, !path.empty());
}

// Shows the image even at amount 0, and passes the amount on without clamping it.
void UIElement::SetFillAmount(Image* image, float amount) {
    if (!image) return;
    image->Object()->SetActive(true);
    image->SetFillAmount(amount);
}

// 30 of 120 fills 0.25, and 150 of 120 is clamped to 1. A maximum of zero or less gives 0 without
// dividing.
void UIElement::SetFillAmount(Image* image, double value, double max) {
    SetFillAmount(image, max > 0 ? Clamp01(static_cast<float>(value / max)) : 0);
}

void UIElement::SetColor(Graphic* graphic, Color color) {
    if (graphic) graphic->SetColor(color);
}

void UIElement::SetColor(const std::vector<Ref<Graphic>>& graphics, Color color) {
    for (const Ref<Graphic>& graphic : graphics) SetColor(graphic, color);
}

void UIElement::SetTextColor(Text* text, Color color) {
    SetColor(text, color);
}

void UIElement::SetImgActive(SceneObject* object, bool active) {
    ResUtil::SetActive(object, active);
}

void UIElement::SetImgActive(const std::vector<Ref<SceneObject>>& objects, bool active) {
    for (const Ref<SceneObject>& object : objects) SetImgActive(object, active);
}

void UIElement::SetImgActive(Component* widget, bool active) {
    ResUtil::SetActive(widget, active);
}
