#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"

enum class TouchPhase { began, moved, stationary, ended };

struct Touch {
    int finger = 0;
    Vec2 position;  ///< pixels from the lower left
    Vec2 delta;     ///< how far it has moved since the last frame
    TouchPhase phase = TouchPhase::began;
    bool cancelled = false;  ///< it ended, but the player did not let go: it means no click
};

/// Holds the player's input of this frame. The mouse counts as the first finger.
class Input {
public:
    static const std::vector<Touch>& Touches();
    /// These return whether the primary pointer went down, is down, or came up in this frame.
    static bool PointerPressed();
    static bool PointerHeld();
    static bool PointerReleased();
    static Vec2 PointerPosition();
    static float Wheel();
    /// Returns whether the Escape key or the device's back key went down.
    static bool BackPressed();
    /// Returns what was typed in this frame, as UTF-8; "\b" takes a letter back, "\n" ends the input.
    static const std::string& Typed();
    /// The editing keys stand in `Typed` as these control characters, in the order in which they were
    /// pressed.
    static constexpr char kLeft = 2, kRight = 6, kHome = 1, kEnd = 5, kDelete = 0x7f;
    /// Returns the syllable that the input method is still putting together, or an empty string.
    static const std::string& Composing();

    // The window and the tests push events with these. They take effect in the next frame.
    static void PushPointer(int finger, Vec2 position, bool down);
    /// Ends all touches, without a click.
    static void PushCancel();
    static void PushWheel(float steps);
    static void PushBack();
    static void PushText(const std::string& text);
    /// What keys type follows the syllable that they have ended, though the window may tell that one last.
    static void PushKeys(const std::string& text);
    static void PushComposing(const std::string& text);

    static void Begin();
    static void NextFrame();  ///< called by the application
};
