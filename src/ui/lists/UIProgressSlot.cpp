#include "ui/lists/UIProgressSlot.h"

#include "engine/res/Template.h"

static const Registered<UIProgressSlot> registered;
