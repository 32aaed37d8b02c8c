#pragma once
#include "ui/lists/UISlot.h"

/// The marker of a wave on the wave gauge.
class UIWaveSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(int32_t index, bool isLast);
    void OpenSample() override { Open(0, false); }
    void SetClear(bool isClear) { SetImgActive(m_clear, isClear); }

private:
    /// The pictures of the waves before the last, in their order. The last picture serves all further waves.
    std::vector<Ref<SceneObject>> m_icons;
    Ref<SceneObject> m_iconBoss, m_clear;
};
