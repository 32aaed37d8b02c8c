#pragma once
#include "ui/lists/UISlot.h"

class UIImgSelect;

/// An option to choose, which can be locked.
class UIOptionSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::ResetData;
    /// The chosen option shows the selection marker in place of its icon.
    virtual void ResetData(bool isActive);
    void SetLock(bool isLock);
    bool IsLock() const { return m_isLock; }

    Ref<UIImgSelect> lockImgSelet;

private:
    bool m_isLock = false;
};
