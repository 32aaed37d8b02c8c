#pragma once
#include "base/PoolObjectGroup.h"
#include "ui/base/UIDialog.h"

/// Pools dialogs. They are handed out closed, for the caller to open. One that is still closed at the pool's
/// next update returns to the pool.
class PoolObjectGroup_UI : public PoolObjectGroup<UIDialog> {
public:
    using PoolObjectGroup::PoolObjectGroup;

    UIDialog* Get(const std::string& path, const AddComponentAction& factory = {}) override;

    /// The dialog as a T; null, with a line in the log, if it is none.
    template <class T>
    static T* As(UIDialog* dialog) {
        auto* typed = dynamic_cast<T*>(dialog);
        if (!typed) Log::Error(" null == " + TypeName<T>());
        return typed;
    }
    /// The first dialog of that path that is open or was until the last update.
    UIDialog* FindActive(const std::string& path) const;
    /// The first that is a T and of no class that derives from it.
    template <class T>
    T* FindActive() const {
        for (const PoolObject<UIDialog>& entry : getActiveList())
            if (UIDialog* dialog = entry.model; dialog && typeid(*dialog) == typeid(T))
                return static_cast<T*>(dialog);
        return nullptr;
    }
    /// Returns the first dialog that is a T, or derives from it, and is neither closed nor on its way out.
    template <class T>
    T* FindOpen() const {
        for (const PoolObject<UIDialog>& entry : getActiveList()) {
            T* dialog = dynamic_cast<T*>(entry.model.Get());
            if (UIDialog::IsOpen(dialog) && !dialog->IsClosing()) return dialog;
        }
        return nullptr;
    }
};
