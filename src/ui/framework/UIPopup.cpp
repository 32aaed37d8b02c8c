/*
 * Opens dialogs from a pool by template path and finds those already active. OnCreate makes that
 * pool, so it must run before any dialog is requested or UpdateLogic is called.
 */
#include "ui/framework/UIPopup.h"

#include "core/Manager.h"
#include "engine/res/Template.h"
#include "ui/framework/UIScene.h"

static const Registered<UIPopup> registered;

UIPopup* UIPopup::Instance() {
    Manager* manager = Manager::Instance();
    return manager && manager->getUI() ? manager->getUI()->popup : nullptr;
}

void UIPopup::OnCreate() {
    m_dlgPool = std::make_unique<PoolObjectGroup_UI>(Object());
    m_dlgPool->SetMaxCount(10);
}

void UIPopup::UpdateLogic() {
    m_command.Update();
    m_dlgPool->UpdateLogic();
}

UIDialog* UIPopup::OpenDlg(const std::string& path) {
    // An empty path yields null without asking the pool.
    UIDialog* dialog = path.empty() ? nullptr : m_dlgPool->Get(path);
    if (dialog) dialog->Open();
    return dialog;
}

UIDialog* UIPopup::GetOpenedDlg(const std::string& path) const {
    // Entries whose model is gone are skipped.
    for (const PoolObject<UIDialog>& entry : m_dlgPool->getActiveList())
        if (entry.model && entry.IsFrom(path)) return entry.model;
    return nullptr;
}
