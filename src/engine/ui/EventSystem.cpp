#include "engine/ui/EventSystem.h"

void EventSystem::Begin() {}
void EventSystem::Update() {}
