/*
 * Caches the widget's rectangle on first use and insets it beside a screen's cut-out.
 */
#include "ui/base/UIBase.h"

#include "engine/app/App.h"
#include "engine/ui/Canvas.h"

Rect* UIBase::getRectTr() {
    if (!rt) rt = Object()->GetRect();
    return rt;
}

void UIBase::SetNotchScreen() {
    m_isNotch = true;
    Rect* rect = getRectTr();
    Rect* root = Object()->Root()->GetRect();
    if (!rect || !root) return;
    for (int i = 0; i < Object()->ChildCount(); ++i)
        if (Object()->Child(i)->Get<SafeArea>()) return;  // the frame already keeps clear of the cut-out
    // Converts the cut-out from screen to canvas units: with a root 1280 wide on a screen of 2560,
    // 100 becomes 50.
    float inset = root->Width() / Screen::Width() * Screen::SafeArea().x;
    Screen::Orientation side = Screen::GetOrientation();
    if (side == Screen::Orientation::portrait) return;
    bool right = side == Screen::Orientation::landscapeRight;
    rect->SetOffsetMin({right ? 0 : inset, 0});
    // The right edge moves inwards by a negative offset.
    rect->SetOffsetMax({right ? -inset : 0, 0});
}
