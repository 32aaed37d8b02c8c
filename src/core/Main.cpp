#include "base/MonoBase.h"
#include "engine/core/Log.h"
#include "engine/res/Template.h"

namespace {
/// Tells in the log that a scene has begun.
class Main : public Component {
public:
    void OnStart() override { Log::Info("Start"); }
};
const Registered<Main> registered("Main");
}  // namespace
