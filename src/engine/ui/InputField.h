#pragma once
#include <string>

#include "engine/ui/Button.h"

class Text;

/// A line that the player types. Its child "text" shows it (its end while it is typed), and the child "hint"
/// is seen while it is empty.
class InputField : public Button {
public:
    const std::string& GetText() const { return m_value; }
    /// Sets the text, cut to the limit, and notifies the change listeners.
    void SetText(const std::string& text);
    /// Sets the limit in UTF-16 units, as the server counts them; 0 means no limit.
    void SetLimit(int limit) { m_limit = limit; }
    bool IsFocused() const;
    void Focus();
    void Leave();  ///< takes in what is still being composed
    void AddChangeListener(std::function<void(const std::string&)> changed) {
        m_changed.Add(std::move(changed));
    }
    /// Adds a listener that runs when the player presses Enter.
    void AddSubmitListener(std::function<void(const std::string&)> submitted) {
        m_submitted.Add(std::move(submitted));
    }

    void Widgets(Binder& bind) override;
    void Read(NodeReader& node) override;  ///< as a button; value, limit, on.change, on.submit
    void CopyFrom(const Component& other) override;
    void OnCreate() override;
    void OnHide() override;
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override;
    void OnClick(const PointerEvent& event) override;
    bool Draws() const override { return true; }
    void Draw(Painter& painter) override;  ///< the caret

private:
    void Type(const std::string& typed);
    void Show();
    void PlaceCaret(const PointerEvent& event);
    float LineStart() const;

    std::string m_value;
    std::string m_composing;  ///< A half-typed syllable, shown at the caret but not yet part of the value.
    size_t m_caret = 0;       ///< The byte of the value before which the player types.
    size_t m_first = 0;       ///< The first visible byte of a value that is too long for the field.
    int m_limit = 0;
    double m_typed = 0;  ///< when the player last did something; the caret blinks from there
    Ref<Text> m_text;
    Ref<SceneObject> m_hint;
    Event<const std::string&> m_changed, m_submitted;
};
