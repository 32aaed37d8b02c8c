#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Math.h"

/// What a window tells the game, also in tests without one. It takes effect in the next frame.
namespace WindowTells {
enum Touched { fingerDown, fingerMoved, fingerUp };

void Of(Touched what, int finger, Vec2 place);
void FocusLostAndWon();
void Typed(const std::string& text);
void Composing(const std::string& text);
/// The number of the window that is open, which the events of the mouse name.
uint32_t Number();
}  // namespace WindowTells
