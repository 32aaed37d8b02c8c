#pragma once
#include "ui/framework/UISlot.h"

/// A dot below pages; the one of the page that is seen is marked.
class UIProgressSlot : public UISlot {};
