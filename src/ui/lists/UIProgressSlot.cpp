/*
 * Registers the page dot, whose behaviour all comes from UISlot.
 */
#include "ui/lists/UIProgressSlot.h"

#include "engine/res/Template.h"

namespace {
const Registered<UIProgressSlot> registered;
}  // namespace
