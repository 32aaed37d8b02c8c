#pragma once
#include "ui/lists/UISlot.h"

/// A buff that lasts for some seconds, as its cell sees it.
struct BuffBase {
    float getDurationPercent() const { return m_duration > 0 ? m_time / m_duration : 1; }

    std::string m_icon;
    float m_duration = 0;
    float m_time = 0;  ///< how much of it has passed
};

/// A buff's picture, with how much of its time has passed.
class UIBuffSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const std::shared_ptr<BuffBase>& buff);
    void OpenSample() override;

private:
    Ref<Image> barImg;
    std::shared_ptr<BuffBase> m_buffData;
};
