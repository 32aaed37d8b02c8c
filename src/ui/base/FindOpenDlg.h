#pragma once
#include "ui/base/PoolObjectGroup_UI.h"

/// The dialog of a pool that is a T, or derives from it, and is neither closed nor on its way out.
template <class T>
T* FindOpenDlg(const PoolObjectGroup_UI& pool) {
    for (const PoolObject<UIDialog>& entry : pool.getActiveList()) {
        T* dialog = dynamic_cast<T*>(entry.model.Get());
        if (UIDialog::IsOpen(dialog) && !dialog->IsClosing()) return dialog;
    }
    return nullptr;
}
