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
    /// The same from `yPos` above or below.
    void ShowMoveTweener(bool isUp, float yPos, float duration) {
        ShowMoveTweener({0, isUp ? yPos : -yPos, 0}, duration);
    }
    /// Adds to what happens at the end of each slide.
    void SetScrollMoveFinish(std::function<void()> action);

    Ref<TweenPosition> openTweener, scrollTweener;

private:
    const BannerRecord* m_record = nullptr;
};
