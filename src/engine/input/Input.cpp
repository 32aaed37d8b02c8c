#include "engine/input/Input.h"

void Input::Begin() {}
void Input::NextFrame() {}
