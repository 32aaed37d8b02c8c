/*
 * Loads fuzz bytes as a template, creates its object without a parent, destroys it and steps the
 * app that all inputs share.
 */
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/res/Template.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
    static App app(AppOptions{});
    Log::Capture quiet;
    if (auto made = Template::Load(std::string(data, size), "fuzz")) {
        if (SceneObject* object = made->Create(nullptr)) object->Destroy();
        app.Step(0.1f);
    }
    return 0;
}
