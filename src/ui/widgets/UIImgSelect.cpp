/*
 * Switches the pictures of a list on and off, by index or by count.
 */
#include "ui/widgets/UIImgSelect.h"

#include "engine/res/Template.h"

namespace {
const Registered<UIImgSelect> registered;
}  // namespace

void UIImgSelect::Widgets(Binder& bind) {
    bind("img", imgList);
}

void UIImgSelect::SetIndex(int i) {
    Open();
    index = i;
    for (int n = 0; n < static_cast<int>(imgList.size()); ++n) SetImgActive(imgList[n], n == i);
}

// Unlike SetIndex, this neither opens the widget nor changes index. A count of 2 leaves pictures 0
// and 1 on.
void UIImgSelect::SetCount(int count) {
    for (int n = 0; n < static_cast<int>(imgList.size()); ++n) SetImgActive(imgList[n], n < count);
}
