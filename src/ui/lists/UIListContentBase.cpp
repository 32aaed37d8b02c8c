/*
 * Binds a list page and, on opening, makes its cell holder the content of the scroll view found
 * among its parents.
 */
#include "ui/lists/UIListContentBase.h"

#include "engine/res/Template.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"

void UIListContentBase::Widgets(Binder& bind) {
    bind.Maybe("textTitle", textTitle)("attach", attach).Maybe("rectAttach", rectAttach);
    scrollRect = Object()->GetInParents<ScrollView>();
}

void UIListContentBase::Open() {
    UIBase::Open();
    // Without a bound rectAttach, the rect of attach serves.
    if (!rectAttach && attach) rectAttach = attach->GetRect();
    if (scrollRect && rectAttach && scrollRect->Content() != rectAttach) scrollRect->SetContent(rectAttach);
}
