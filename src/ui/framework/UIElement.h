#pragma once
#include <functional>
#include <string>
#include <vector>

#include "core/MonoBase.h"

class Button;
class Graphic;
class Image;
class Skeleton;
class Text;
class Toggle;

/// What all classes of the interface share. Its setters skip widgets that the template left out.
class UIElement : public MonoBase {
public:
    /// Shows the player's state anew.
    virtual void ResetData() {}

protected:
    /// Adds a listener; with sound, the button is also heard.
    void SetBtn(Button* button, std::function<void()> action, bool isSound = true);
    void SetBtnEnable(Button* button, bool enable);
    void SetToggle(Toggle* toggle, std::function<void(bool)> action);
    /// What is written on a button; null without one.
    static Text* LabelOf(const Button* button);

    /// An empty text hides its object.
    void SetText(Text* text, const std::string& value);
    void SetText(const std::vector<Ref<Text>>& texts, const std::string& value);
    /// The picture of that path; an empty one hides the image.
    void SetIcon(Image* image, const std::string& path);
    void SetIcon(const std::vector<Ref<Image>>& images, const std::string& path);
    /// The language's own picture, where there is one.
    void SetIcon_Language(Image* image, const std::string& path);
    void SetSpineIcon(Skeleton* skeleton, const std::string& path);
    void SetFillAmount(Image* image, float amount);
    void SetColor(Graphic* graphic, Color color);
    void SetColor(const std::vector<Ref<Graphic>>& graphics, Color color);
    void SetTextColor(Text* text, Color color);

    void SetImgActive(SceneObject* object, bool active);
    void SetImgActive(const std::vector<Ref<SceneObject>>& objects, bool active);
    void SetImgActive(Component* widget, bool active);
};
