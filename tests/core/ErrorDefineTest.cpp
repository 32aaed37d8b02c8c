/*
 * Checks how error numbers and their details become one text, which goes to the log before a scene
 * is loaded and into a message box afterwards.
 */
#include "core/rules/ErrorDefine.h"

#include "../GameFixture.h"
#include "engine/core/Scene.h"
#include "engine/ui/Text.h"
#include "protocol/ids_generated.h"
#include "ui/base/UIPopup.h"

using ErrorDefineTest = GameFixture;

TEST_F(ErrorDefineTest, FailuresAreToldByTheirNumber) {
    Log::Capture log;
    ErrorDefine::OpenClientError(ErrorDefine::C_LocalTuto, "Gacha");
    EXPECT_TRUE(log.Has("ErrorCode : 100002_Gacha")) << "without a scene";

    Scene::Load("SampleScene");
    app.Step(kFrame);
    auto shown = [this] {
        auto* box = UIPopup::Instance()->GetOpenDlg<UIMsgBoxDlg>();
        const std::string text = box->textDest->GetText();
        box->Close();
        // Gives the closed box time to go, so the next reading finds the box of the next error.
        Wait(1);
        return text;
    };
    ErrorDefine::OpenServerResultError(static_cast<nsProtocol_HTTP::enumResult>(24));
    EXPECT_EQ(shown(), "ErrorCode : 200001_24");
    ErrorDefine::OpenClientErrors(ErrorDefine::C_EventShopNull, {5, 7});
    // Each detail is appended after an underscore, in list order.
    EXPECT_EQ(shown(), "ErrorCode : 100000_5_7");
}
