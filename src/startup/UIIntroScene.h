#pragma once
#include "base/Command.h"
#include "ui/base/PoolObjectGroup_UI.h"
#include "ui/base/UIScene.h"

class Effect;
class UIMiniGameDlg;

/// Where a session begins: it throws the last one away and leads through patch, login, terms and world to the
/// lobby or the first battle. Its dialogs have a pool of their own, below the message boxes.
class UIIntroScene : public UIScene {
public:
    /// Returns null in every other scene.
    static UIIntroScene* Instance();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnStart() override;
    void UpdateLogic() override;

    PoolObjectGroup_UI* getDlgPool() const { return m_dlgPool.get(); }
    UIDialog* OpenDlg(const std::string& path);
    /// The dialog, closed, for the caller to open; null when it is no T.
    template <class T>
    T* GetDlg(const std::string& path) {
        auto* dialog = dynamic_cast<T*>(m_dlgPool->Get(path));
        if (!dialog) Log::Info(" null == " + TypeName<T>());
        return dialog;
    }
    UIDialog* GetOpenedDlg(const std::string& path) const;

    Ref<Effect> title;
    Ref<Text> textVersion;
    Ref<SceneObject> miniGameObj;
    Ref<Button> btnMiniGame;
    Ref<UIMiniGameDlg> dlg_MiniGame;
    Ref<SceneObject> attachDlg;

private:
    void OnClick_minigame();

    FlowCommand m_flow;
    std::unique_ptr<PoolObjectGroup_UI> m_dlgPool;
};
