#pragma once
#include "ui/base/UIBase.h"
#include "ui/lists/UITabBtn.h"

/// A bar of the tabs "tab", "tab0", "tab1", ..., of which at most one is selected. None is at first: its
/// owner selects one when it opens. A press on the selected tab does nothing.
class UITabGroup : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;

    /// Selects a tab. With `isEvent`, the owner's handler is called.
    void SetSelect(int i, bool isEvent);
    virtual void SetSelect(UITabBtn* tab, bool isEvent);
    virtual void OnClickEvent(UITabBtn* tab) { SetSelect(tab, true); }
    void ClearSelect();
    void CloseTabBtns();

    /// Returns -1 if no tab is selected.
    int getSelect() const { return m_select ? m_select->index : -1; }
    UITabBtn* getSelectTab() const { return m_select; }

    std::vector<Ref<UITabBtn>> tabBtns;
    std::function<void(UITabBtn*)> clickTab;

protected:
    void Select(UITabBtn* tab, bool isEvent);

    Ref<UITabBtn> m_select;
};

/// Tells its owner also when the selected tab is pressed again, which leads back to the tab's first page.
class UIRetryTabGroup : public UITabGroup {
public:
    using UITabGroup::SetSelect;
    void SetSelect(UITabBtn* tab, bool isEvent) override { Select(tab, isEvent); }
};
