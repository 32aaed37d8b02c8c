#pragma once
#include "ui/base/UIBase.h"

/// Minus, a number that can be typed, and plus. A held button repeats. It only asks for a count: its owner
/// decides and answers with `Show`.
class UICountStepper : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    /// Repeats the held button, once in each frame.
    void UpdateLogic() override;

    void Show(int count);
    void SetButtons(bool canLower, bool canRaise);

    std::function<void(int64_t count)> askAction;

private:
    void Ask(int64_t count);
    void OnPress(int step);
    void OnPressEnd();
    void OnFieldChange(const std::string& text);

    Ref<Button> btnMinus, btnPlus;
    Ref<InputField> inputCount;
    Ref<Text> hint;
    int m_count = 0;
    int m_heldStep = 0;  ///< 1 while plus is held, -1 while minus is
    float m_heldTime = 0;
};
