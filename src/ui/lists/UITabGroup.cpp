/*
 * Keeps one tab lit. A press runs from the tab's clickTabBtn through OnClickEvent and SetSelect to
 * Select, which moves the light and then calls clickTab. The two group classes differ in whether
 * SetSelect lets the current tab through.
 */
#include "ui/lists/UITabGroup.h"

#include "engine/res/Template.h"

namespace {
const Registered<UITabGroup> registered;
const Registered<UIRetryTabGroup> registeredRetry;
}  // namespace

void UITabGroup::Widgets(Binder& bind) {
    bind("tab", tabBtns);
}

void UITabGroup::OnCreate() {
    for (size_t i = 0; i < tabBtns.size(); ++i) {
        UITabBtn* tab = tabBtns[i];
        // A gap still uses up its number, so index matches the place in tabBtns.
        if (!tab) continue;
        tab->index = static_cast<int>(i);
        tab->clickTabBtn = [this](UITabBtn* pressed) { OnClickEvent(pressed); };
        tab->SetOn(false);
    }
}

void UITabGroup::OpenSample() {
    Open();
    SetSelect(0, true);
}

void UITabGroup::SetSelect(int i, bool isEvent) {
    if (i >= 0 && i < static_cast<int>(tabBtns.size())) SetSelect(tabBtns[i].Get(), isEvent);
}

void UITabGroup::SetSelect(UITabBtn* tab, bool isEvent) {
    if (tab != m_select) Select(tab, isEvent);
}

void UITabGroup::Select(UITabBtn* tab, bool isEvent) {
    if (!tab) return;
    // Off comes before on, so a tab that is selected again ends up lit.
    if (m_select) m_select->SetOn(false);
    m_select = tab;
    tab->SetOn(true);
    auto action = clickTab;
    if (isEvent && action) action(tab);
}

void UITabGroup::ClearSelect() {
    if (m_select) m_select->SetOn(false);
    m_select = nullptr;
}

void UITabGroup::CloseTabBtns() {
    for (UITabBtn* tab : tabBtns)
        if (tab) tab->Close();
}
