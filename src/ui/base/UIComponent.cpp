/*
 * Keeps a list of components, refusing null and duplicates, and passes each update on to those
 * that are open.
 */
#include "ui/base/UIComponent.h"

#include <algorithm>

void UIComposite::Add(UIComponent* component) {
    bool known = std::any_of(m_componentList.begin(), m_componentList.end(),
                             [&](const Ref<UIComponent>& c) { return c.Get() == component; });
    if (component && !known) m_componentList.push_back(component);
}

void UIComposite::Remove(UIComponent* component) {
    std::erase_if(m_componentList, [&](const Ref<UIComponent>& c) { return c.Get() == component; });
}

void UIComposite::UpdateLogic() {
    UIComponent::UpdateLogic();
    // Going by index stays valid when an update adds a component and the vector moves its storage.
    for (size_t i = 0; i < m_componentList.size(); ++i)
        if (UIComponent* component = m_componentList[i]; component && component->isOpen())
            component->UpdateLogic();
}
