#pragma once
#include "ui/panels/UIPanelBase.h"

/// A number or a word that rises and closes itself when its animation ends.
class UIPanelText : public UIPanelBase {
public:
    void Widgets(Binder& bind) override;
    void OpenSample() override;
    void UpdateLogic() override;

    virtual void SetText(const std::string& text);
    /// `font` is one that the theme names; an empty one keeps the current font.
    virtual void SetText(const std::string& text, Color color, const std::string& font = {});

    Ref<Text> textDest;
    Ref<Animation> ani;
};

/// What a creature says, for a few seconds.
class UIPanelBubble : public UIPanelBase {
public:
    void Widgets(Binder& bind) override;
    void OpenSample() override;
    void UpdateLogic() override;
    virtual void SetText(const std::string& text, Color color);

    Ref<Text> textDest;
    Ref<Animation> ani;
    float lifeTime = 3;

private:
    float m_lifeTime = 0;  ///< seconds since it was shown
};

/// The banner of a family's field effect. Its screen owns and updates it.
class UIPanel_FieldEffect : public UIPanelBase {
public:
    void Widgets(Binder& bind) override;
    void OpenSample() override;
    void UpdateLogic() override;
    /// Shows the picture of that path.
    virtual void SetText(const std::string& spritePath);

    Ref<Animation> ani;
    Ref<Image> icon;
};

/// The level and the name over a character of the lobby.
class UIPanelLobbyNpc : public UIPanelBase {
public:
    using UIPanelBase::Open;
    void Widgets(Binder& bind) override;
    virtual void Open(int32_t level, const std::string& name);
    /// `pos` is in the world, and the offset does not count.
    void SetPos(Vec3 pos) override { Object()->SetPosition(pos); }

    Ref<Text> textLv, textName;
};
