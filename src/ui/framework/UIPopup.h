#pragma once
#include "core/Command.h"
#include "ui/framework/PoolObjectGroup_UI.h"

/// A scene's dialogs and message boxes. Dialogs are known by the path of their template.
class UIPopup : public Component {
public:
    /// The current scene's, or null.
    static UIPopup* Instance();

    void OnCreate() override;
    void UpdateLogic();

    PoolObjectGroup_UI* getDlgPool() const { return m_dlgPool.get(); }
    /// Shows pop-ups one after another.
    QueueCommand& getCommand() { return m_command; }

    /// The dialog, closed, for the caller to open; null when it is no T.
    template <class T>
    T* GetDlg(const std::string& path) {
        auto* dialog = dynamic_cast<T*>(m_dlgPool->Get(path));
        if (!dialog) Log::Error(" null == " + TypeName<T>());
        return dialog;
    }
    UIDialog* OpenDlg(const std::string& path);
    /// The first one of that path that is open or was until the last update.
    UIDialog* GetOpenedDlg(const std::string& path) const;

private:
    std::unique_ptr<PoolObjectGroup_UI> m_dlgPool;
    QueueCommand m_command;
};
