#pragma once
#include "ui/base/UIDialog.h"

class UIFadeTween;
class UIShowEntityRT;
class WeaponSpine_UI;
struct EntityRecord;

/// Base of the shows that present a creature. The events of the main effect direct the show, and it closes
/// when that effect has ended. Until then only its skip button closes it.
class UIRevealDlg : public UIDialog {
public:
    using Action = std::function<void()>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic() override;
    void Close() override;

protected:
    /// Opens the dialog on an empty stage and starts the main effect.
    void Begin(Action onClose);
    void PlayEffect(const std::string& path, SceneObject* anchor, Ref<WeaponSpine_UI>& effect);
    /// Replaces the music by the show's sound.
    void PlayFanfare();
    static void PlayLobbyMusic();
    /// Shows the creature with its name. Null changes nothing.
    void Present(const EntityRecord* record);
    /// Destroys the effects; the next frame closes the dialog.
    virtual void OnClick_skip();
    virtual void State_Event(const std::string& name);
    /// Runs once after the dialog has closed.
    virtual void OnEnd(const Action& onClose) = 0;

    std::string effectPath, effectprontPath;
    Ref<SceneObject> attachFrontEffect;
    Ref<UIShowEntityRT> uiEntity;
    Ref<WeaponSpine_UI> m_effect, m_effectFront;

private:
    bool IsEffectPlay() const;
    void CloseEffects();

    float fadeTime = 0.5f, effectSize = 0.6f;
    Ref<Button> btnSkip;
    Ref<SceneObject> attachEffect;
    Ref<UIFadeTween> fade;
    Ref<Text> textEntityName;
    Action m_eventClose;
};
