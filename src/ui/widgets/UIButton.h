#pragma once
#include "engine/ui/Button.h"

/// A button that can look switched off while it still takes clicks.
class UIButton : public Button {
public:
    void SetEnable(bool on);
    /// Changes only the look. With `onlyChildren`, the button's own picture is left unchanged.
    void SetColorEnable(bool on, bool onlyChildren);

protected:
    bool LooksOn() const override { return m_looksOn && IsInteractable(); }
    void ShowState() override;

private:
    bool m_looksOn = true, m_onlyChildren = false;
};
