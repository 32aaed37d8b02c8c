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

/// Base of all UI classes. Its setters ignore null widgets, which a template may leave out.
class UIElement : public MonoBase {
public:
    /// Redraws the widget from the player's state.
    virtual void ResetData() {}

protected:
    /// Calls `ResetData` whenever one of these sets of player state changes while the widget is shown. Call
    /// it once, in `OnCreate`.
    template <class... Sets>
    void Watch() {
        (Watch<Sets>([this] { ResetData(); }), ...);
    }
    /// Calls `changed` whenever that set changes while the widget is shown.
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

    /// Adds a click listener, and with `isSound` the button sound.
    void SetBtn(Button* button, std::function<void()> action, bool isSound = true);
    void SetBtnEnable(Button* button, bool enable);
    void SetToggle(Toggle* toggle, std::function<void(bool)> action);
    /// Returns the button's label, or null if it has none.
    static Text* LabelOf(const Button* button);

    /// Sets the text, and hides its object if the text is empty.
    void SetText(Text* text, const std::string& value);
    void SetText(const std::vector<Ref<Text>>& texts, const std::string& value);
    /// Sets the picture, and hides the image if the path is empty.
    void SetIcon(Image* image, const std::string& path);
    void SetIcon(const std::vector<Ref<Image>>& images, const std::string& path);
    /// Like SetIcon, but prefers the picture for the current language if there is one.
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
