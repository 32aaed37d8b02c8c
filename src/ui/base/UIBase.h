#pragma once
#include "ui/base/UIElement.h"

/// Base of widgets, cells, dialogs and the roots of scenes.
class UIBase : public UIElement {
public:
    Rect* getRectTr();
    /// Insets the widget on the side where the screen has a cut-out.
    void SetNotchScreen();

protected:
    Ref<Rect> rt;
    bool m_isNotch = false;
};
