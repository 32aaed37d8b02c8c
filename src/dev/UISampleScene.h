#pragma once
#include "screens/lobby/UILobbyScene.h"

/// Where templates are looked at, alone and with sample values (see MonoBase::OpenSample): by `./run screen`,
/// `./run pictures` and the test that opens them all. It is a lobby without its home page, and shows the
/// lobby's bars with the pages that leave room for them.
class UISampleScene : public UILobbyScene {
public:
    /// Shows a template in place of the last one. Returns null if there is no such template. Dialogs are
    /// opened from their pool.
    static SceneObject* Show(const std::string& path);

    void OnCreate() override;
    void OnStart() override {}
    void UpdateLogic() override;

private:
    using UILobbyScene::Open;
    void Open(const std::string& path);
    UIDialog* Place(UIDialog* dialog);
    void Fill(SceneObject& object);

    std::string m_path;
    Ref<SceneObject> m_shown;
    std::vector<Ref<MonoBase>> m_widgets;  ///< the widgets that have no owner to update them
    float m_closed = 0;                    ///< seconds since everything was closed; then it opens again
};
