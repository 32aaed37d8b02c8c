/*
 * Runs the intro as a queue of commands that OnCreate fills and starts and UpdateLogic steps.
 * Dialogs come from a pool that belongs to the scene and hangs under attachDlg. Other code opens
 * them with OpenDlg or finds them again with GetOpenedDlg, using the same path for both.
 */
#include "startup/UIIntroScene.h"

#include "core/effects/Effect.h"
#include "net/channel/Server.h"
#include "startup/IntroCommands.h"
#include "startup/intro/UIMiniGameDlg.h"
#include "startup/intro/UIServerSelectDlg.h"
#include "state/device/SaveData_Option.h"
#include "ui/Screen.h"

namespace {
constexpr int kHiddenDialogs = 10;

const Registered<UIIntroScene> registered;
}  // namespace

UIIntroScene* UIIntroScene::Instance() {
    return Manager::Ask(&Manager::GetUI<UIIntroScene>);
}

void UIIntroScene::Widgets(Binder& bind) {
    UIScene::Widgets(bind);
    bind("title", title)("textVersion", textVersion)("attachDlg", attachDlg);
    bind("miniGameObj", miniGameObj)("btnMiniGame", btnMiniGame)("dlg_MiniGame", dlg_MiniGame);
}

void UIIntroScene::OnCreate() {
    UIScene::OnCreate();
    Server::Instance()->InitSaveData();
    SetBtn(btnMiniGame, [this] { OnClick_minigame(); });
    // The pool must exist before the flow starts at the end of this method, because OpenDlg,
    // GetDlg and GetOpenedDlg go straight to it.
    m_dlgPool = std::make_unique<PoolObjectGroup_UI>(attachDlg);
    m_dlgPool->SetMaxCount(kHiddenDialogs);

    // The order of these calls is the order of the intro. The two MiniGameBtn commands, true and
    // false, enclose the steps from the platform to the choice of a world.
    m_flow.Add(std::make_shared<IntroCommand_MiniGameBtn>(true));
    m_flow.Add(std::make_shared<IntroCommand_platform>());
    m_flow.Add(std::make_shared<IntroCommand_vc>());
    m_flow.Add(std::make_shared<IntroCommand_Patch>());
    m_flow.Add(std::make_shared<IntroCommand_Login_Platform>("UI/Intro/UILoginDlg"));
    m_flow.Add(std::make_shared<IntroCommand_Agree>("UI/Intro/UIAgreeDlg"));
    m_flow.Add(std::make_shared<IntroCommand_RegistPush>());
    m_flow.Add(std::make_shared<IntroCommand_OpenDlg>(UIServerSelectDlg::kPath));
    m_flow.Add(std::make_shared<IntroCommand_MiniGameBtn>(false));
    m_flow.Add(std::make_shared<IntroCommand_Tuto>());
    m_flow.Execute();
}

void UIIntroScene::OnStart() {
    // Every language but Korean switches to "title3"; for Korean the effect is left as the scene
    // has it.
    if (SaveData_Option::Instance()->getLanguage() != eLANGUAGE::korea)
        title->Play(std::string("title3"), true);
    SoundMgr::Instance()->PlayBgm("sound/bgm/intro");
}

void UIIntroScene::UpdateLogic() {
    UIScene::UpdateLogic();
    m_flow.Update();
    if (popup) popup->EscapeUpdate();
    m_dlgPool->UpdateLogic();
}

UIDialog* UIIntroScene::OpenDlg(const std::string& path) {
    // An empty path gives null without asking the pool. A dialog whose Open needs arguments is
    // fetched with GetDlg instead, since this method calls the plain Open.
    UIDialog* dialog = path.empty() ? nullptr : m_dlgPool->Get(path);
    if (dialog) dialog->Open();
    return dialog;
}

UIDialog* UIIntroScene::GetOpenedDlg(const std::string& path) const {
    // Only active entries are searched, so null does not mean that the pool has no such dialog.
    for (const PoolObject<UIDialog>& entry : m_dlgPool->getActiveList())
        if (entry.model && entry.IsFrom(path)) return entry.model;
    return nullptr;
}

void UIIntroScene::OnClick_minigame() {
    dlg_MiniGame->Open();
}
