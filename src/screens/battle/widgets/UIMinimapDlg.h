#pragma once
#include "ui/base/UIComponent.h"

/// Shows where along the field each creature stands.
class UIMinimapDlg : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void UpdateLogic() override;

private:
    struct Markers {
        Ref<SceneObject> model;  ///< a hidden marker that the others are copied from
        Ref<SceneObject> parent;
        std::vector<Ref<SceneObject>> made;
        size_t used = 0;

        SceneObject& Next();
    };

    Markers m_player, m_enemy;
    float m_rate = 10;  ///< units of the canvas for one of the field
    Vec3 m_center;
};
