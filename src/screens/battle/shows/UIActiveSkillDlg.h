#pragma once
#include "ui/base/UIDialog.h"

class Entity;
class UIShowEntityRT;
struct EntityRecord;

/// The cut-in before the active skill of one of the player's creatures. It closes by itself.
class UIActiveSkillDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(Entity* entity);
    void OpenSample() override;
    void UpdateLogic() override;
    void Close() override;
    void OnEndAnim() { Close(); }

protected:
    /// Opens the dialog and starts its show at the game's speed.
    void Play();
    /// The show says "in" when its subject appears, and "out" when it leaves.
    virtual void EffectEvent(const std::string& name);

private:
    void Show(const EntityRecord* record, const std::string& skillName);

    Ref<Skeleton> effect;
    Ref<Animation> m_animator;
    Ref<UIShowEntityRT> showEntity;
    Ref<Text> m_ZibbetName, m_SkillName;
    const EntityRecord* m_record = nullptr;
};

/// The cut-in before a tamer skill.
class UIActiveSkillDlg_Image : public UIActiveSkillDlg {
public:
    void Widgets(Binder& bind) override;
    using UIActiveSkillDlg::Open;
    virtual void Open(const std::string& iconPath, const std::string& name);
    void OpenSample() override;
    void Close() override;

protected:
    void EffectEvent(const std::string& name) override;

private:
    void ShowSubject(bool show);

    Ref<Image> icon;
    Ref<Text> text;
    Ref<Tween> textTween, textbgTween, iconTween;
    bool m_hasIcon = false;
};
