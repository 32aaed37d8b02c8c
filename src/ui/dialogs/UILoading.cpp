/*
 * Fills a loading bar by elapsed time, or by progress handed in from outside; both ways end in
 * SetProgress, which takes a share from 0 to 1.
 */
#include "ui/dialogs/UILoading.h"

#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UILoading> registered;
}  // namespace

void UILoading::Widgets(Binder& bind) {
    bind("barImg", barImg)("barText", barText)("select", select);
}

void UILoading::OnCreate() {
    Object()->KeepOnLoad();
}

void UILoading::Open() {
    MonoBase::Open();
    if (select) select->SetIndex(Random::Range(0, static_cast<int>(select->imgList.size())));
    m_time = 0;
}

void UILoading::SetMaxTime(float time) {
    // At least one second, which also keeps the division in UpdateLogic away from zero.
    m_maxTime = std::max(1.0f, time);
}

void UILoading::UpdateLogic() {
    m_time += Time::Delta() * speed;
    // With speed 1 and a maximum of 2, half a second shows 25%.
    SetProgress(Clamp01(m_time / m_maxTime));
}

void UILoading::SetProgress(float value) {
    if (barImg) barImg->SetFillAmount(value);
    if (barText) barText->SetText(Format("{0:N0}%", value * 100));
}

void UILoading::SetGauage(float value, float max) {
    if (max != 0) SetProgress(std::min(value / max, 1.0f));
}
