/*
 * Loads fuzz bytes into a figure's skeleton and steps the app through one and a half lengths of
 * each clip. The figure is destroyed afterwards because the static app outlives the call.
 */
#include "engine/anim/Skeleton.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
    static App app(AppOptions{});
    Log::Capture log;
    auto* skeleton = SceneObject::Create("figure")->Add<Skeleton>();
    skeleton->SetData(SkeletonData::Load({data, size}, "fuzz"));
    for (const auto& [clip, length] : skeleton->Clips()) {
        skeleton->Play(clip, true);
        app.Step(length / 2);
        app.Step(length);
    }
    skeleton->Object()->Destroy();
    app.Step(0);
    return 0;
}
