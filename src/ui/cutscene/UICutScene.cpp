#include "engine/res/Template.h"
#include "ui/base/UIScene.h"

namespace {
/// The root of a scene that shows nothing but cut scenes.
class UICutScene : public UIScene {};
const Registered<UICutScene> registered("UICutScene");
}  // namespace
