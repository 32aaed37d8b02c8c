/*
 * A list cell for one banner record: opening it stores the record, sets the picture and can play
 * an opening tween. A second, optional tween slides the cell, and without it the slide methods do
 * nothing.
 */
#include "ui/lists/UIBannerSlot.h"

#include "engine/anim/Tweens.h"
#include "engine/res/Template.h"
#include "tables/TableMgr.h"
#include "tables/event/BannerTable.h"

namespace {
const Registered<UIBannerSlot> registered;
}  // namespace

void UIBannerSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind.Maybe("openTweener", openTweener).Maybe("scrollTweener", scrollTweener);
}

void UIBannerSlot::OpenSample() {
    auto banners = TableMgr::Instance()->bannerTable->GetRecordList();
    Open(banners.empty() ? nullptr : banners[0], true);
}

void UIBannerSlot::Open(const BannerRecord* record, bool showOpenTween) {
    Open();
    // Stored even when null, so that a reused cell does not keep reporting its previous banner.
    m_record = record;
    if (!record) return;
    SetIcon_Language(icon, record->icon);
    if (showOpenTween && openTweener) openTweener->Restart();
}

void UIBannerSlot::ShowMoveTweener(Vec3 from, float duration) {
    if (!scrollTweener) return;
    scrollTweener->SetFrom(from);
    scrollTweener->SetDuration(duration);
    scrollTweener->Restart();
}

void UIBannerSlot::SetScrollMoveFinish(std::function<void()> action) {
    // Listeners add up, so calling this at each opening of a reused cell would run the action
    // several times per slide.
    if (scrollTweener) scrollTweener->finished.Add(std::move(action));
}
