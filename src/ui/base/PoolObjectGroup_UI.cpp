/*
 * Hands out pooled dialogs with their objects inactive, so that opening them is left to the
 * caller, and searches the active ones by path, passing over entries without a dialog.
 */
#include "ui/base/PoolObjectGroup_UI.h"

UIDialog* PoolObjectGroup_UI::Get(const std::string& path, const AddComponentAction& factory) {
    UIDialog* dialog = GetPoolObject(path, factory).model;
    if (dialog) dialog->Object()->SetActive(false);
    return dialog;
}

UIDialog* PoolObjectGroup_UI::FindActive(const std::string& path) const {
    for (const PoolObject<UIDialog>& entry : getActiveList())
        if (entry.model && entry.IsFrom(path)) return entry.model;
    return nullptr;
}
