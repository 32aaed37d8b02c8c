#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/MonoBase.h"

class Animation;
class Button;
class CanvasGroup;
class Graphic;
class Image;
class InputField;
class Rect;
class ScrollView;
class Skeleton;
class Slider;
class Subject;
class Text;
class Toggle;
class Tween;
class UITabGroup;

/// What all classes of the interface share. Its setters skip widgets that the template left out.
class UIElement : public MonoBase {
public:
    /// Shows the player's state anew.
    virtual void ResetData() {}

protected:
    /// Calls `ResetData` whenever one of these sets of player state changes while the widget is shown. Call
    /// it once, in `OnCreate`.
    template <class... Sets>
    void Watch() {
        (Watch<Sets>([this] { ResetData(); }), ...);
    }
    /// The same with another reaction to one set.
    template <class Set>
    void Watch(std::function<void()> changed) {
        WatchSubject([]() -> Subject* { return Set::Instance(); }, std::move(changed));
    }
    void WatchSubject(std::function<Subject*()> find, std::function<void()> changed);

    /// Sends a request (see net/README.md) and returns false if it was dropped. The callback is a member
    /// function or a lambda that takes `(eRESULT)` or `(eRESULT, const PacketData_Foo&)`. It is guarded.
    template <class Request, class Callback>
    bool Send(Request request, Callback callback) {
        return SendRequest(std::move(request), this, std::move(callback));
    }
    template <class Request>
    bool Send(Request request) {
        return SendRequest(std::move(request));
    }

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
    /// Fills a bar to `value` of `max`. Without a maximum it is empty.
    void SetFillAmount(Image* image, double value, double max);
    void SetColor(Graphic* graphic, Color color);
    void SetColor(const std::vector<Ref<Graphic>>& graphics, Color color);
    void SetTextColor(Text* text, Color color);

    void SetImgActive(SceneObject* object, bool active);
    void SetImgActive(const std::vector<Ref<SceneObject>>& objects, bool active);
    void SetImgActive(Component* widget, bool active);
};
