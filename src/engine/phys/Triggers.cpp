#include "engine/phys/Triggers.h"

void Triggers::Begin() {}
void Triggers::Step() {}
