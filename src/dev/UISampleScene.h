#pragma once
#include "ui/base/UIScene.h"

/// Where templates are looked at, alone and with sample values (see MonoBase::OpenSample): by `./run screen`,
/// `./run pictures` and the test that opens them all.
class UISampleScene : public UIScene {
public:
    /// In place of the last one; null when there is no such template. Dialogs are opened from their pool.
    static SceneObject* Show(const std::string& path);

    void OnCreate() override;
    void UpdateLogic() override;

private:
    void Open(const std::string& path);
    void Fill(SceneObject& object);

    std::string m_path;
    Ref<SceneObject> m_shown;
    std::vector<Ref<MonoBase>> m_widgets;  ///< that nobody else updates
    float m_closed = 0;                    ///< seconds since everything was closed; then it opens again
};
