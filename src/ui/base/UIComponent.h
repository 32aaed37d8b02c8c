#pragma once
#include "ui/base/UIElement.h"

/// Base of light pieces: tabs, fade layers, floating panels, parts of the battle screens.
class UIComponent : public UIElement {};

/// A component that updates others while they are open.
class UIComposite : public UIComponent {
public:
    void Add(UIComponent* component);
    void Remove(UIComponent* component);
    void UpdateLogic() override;

private:
    std::vector<Ref<UIComponent>> m_componentList;
};
