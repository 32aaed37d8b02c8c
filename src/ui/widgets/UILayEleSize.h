#pragma once
#include "ui/base/UIComponent.h"

class LayoutElement;

/// A layout element that switches between a wide and a narrow size.
class UILayEleSize : public UIComponent {
public:
    void Big() { m_target = bigSize; }
    void Small() { m_target = smallSize; }

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic() override;
    void OpenSample() override { Open(), Big(); }

    Ref<LayoutElement> layoutElement;
    float smallSize = 100, bigSize = 200, speed = 1;

private:
    float m_target = 0;  ///< the width that it aims at
};
