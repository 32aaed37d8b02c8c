#pragma once
#include "ui/lists/UISlot.h"

/// A dot below pages; the one of the page that is seen is marked.
class UIProgressSlot : public UISlot {};
