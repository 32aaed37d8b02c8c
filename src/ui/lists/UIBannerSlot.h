#pragma once
#include "ui/lists/UISlot.h"

class TweenPosition;
struct BannerRecord;

/// A banner: a picture that leads somewhere.
class UIBannerSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OpenSample() override;
    using UISlot::Open;
    void Open(const BannerRecord* record, bool showOpenTween);
    const BannerRecord* getRecord() const { return m_record; }
    /// Slides the banner from there to where it belongs.
    void ShowMoveTweener(Vec3 from, float duration);

    Ref<TweenPosition> openTweener, scrollTweener;

private:
    const BannerRecord* m_record = nullptr;
};
