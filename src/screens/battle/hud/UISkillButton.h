#pragma once
#include "ui/lists/UISlot.h"

class UIActiveButton;
struct SkillData;

/// Base of the battles' skill buttons. Holding one shows what its skill does.
class UISkillButton : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    const std::shared_ptr<SkillData>& getSkillData() const { return m_skillData; }
    /// Turns the button grey, or gives it its colours back.
    void SetDeath(bool isDeath);

    Ref<UIActiveButton> m_activeButton;  ///< null on a button that can only be tapped

protected:
    void SetLock(bool isLocked);

    Ref<Text> textNeedMp;
    std::shared_ptr<SkillData> m_skillData;

private:
    void OpenSkillInfo();

    std::vector<Ref<Graphic>> imgColor;
    Ref<SceneObject> imgLock;
};
