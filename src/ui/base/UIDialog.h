#pragma once
#include "ui/base/UIBase.h"

class Tween;

/// Base of dialogs. A template holds the buttons "btnClose", "btnClose0", ... and, on the dialog itself or on
/// its "panel", "panel0", ..., the tweens that open it.
class UIDialog : public UIBase {
public:
    /// With `tween`, the dialog closes by playing its tweens in reverse.
    enum class eTWEEN_KIND { normal, tween };
    /// Which of the lobby's bars a dialog leaves room for. It covers the others.
    enum class eLOBBY_BARS { none, top, both };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void Close() override;
    /// Runs when the player closes the dialog. Subclasses add what cancelling means.
    virtual void OnClick_Close() { Close(); }
    virtual void BeginTweener();
    virtual void PlayTweener(bool reverse);

    static bool IsOpen(const UIDialog* dialog) { return dialog && dialog->isOpen(); }
    /// Returns true while the closing tweens run. The buttons no longer react then.
    bool IsClosing() const { return m_isClose && isOpen(); }
    void SetSortZ(float z);
    float getSortZ() const { return Object()->LocalPosition().z; }
    /// Moves the dialog in front of its siblings.
    void SetSortLast() { Object()->MoveToLast(); }
    void SetStretch();
    /// Shows or hides the currency bar.
    void ShowWealth(bool show);

    bool DisableNaviBar = false;  ///< the lobby's bar hides while it is open
    eLOBBY_BARS lobbyBars = eLOBBY_BARS::none;
    eTWEEN_KIND tweenKind = eTWEEN_KIND::normal;
    std::vector<Ref<Tween>> tweeners;
    std::vector<Ref<Button>> btnClose;

private:
    void OnFinished_Tween();
    void ShowNaviBar(bool show);
    void SetInput(bool on);

    Ref<Rect> m_wealthInfo;
    bool m_isClose = false;  ///< the tweens run in reverse
    bool m_hasEnd = false;   ///< a tween tells when they are done
};
