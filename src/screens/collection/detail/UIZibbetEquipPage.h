#pragma once
#include "ui/base/UIBase.h"

class UIZibbetEquipDlg;

/// Base of the pages of a creature's detail. The pages share their host's buttons, cells and model views, and
/// each sets only those that it needs.
class UIZibbetEquipPage : public UIBase {
public:
    enum class eTAB_TYPE { info, equip, skill, evol, gradeUp };

    void Widgets(Binder& bind) override;
    using UIBase::Open;
    /// Keeps the host and draws the page.
    virtual void Open(UIZibbetEquipDlg* host);

    /// The growth pages take the whole screen.
    bool IsHideSlotList() const { return tabType == eTAB_TYPE::evol || tabType == eTAB_TYPE::gradeUp; }

    eTAB_TYPE tabType = eTAB_TYPE::info;

protected:
    Ref<UIZibbetEquipDlg> m_baseDlg;
};
