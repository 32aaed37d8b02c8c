#pragma once
#include "screens/collection/detail/UIZibbetEquipPage.h"
#include "ui/cells/UISkillSlot.h"
#include "ui/lists/UISlotList.h"

enum class eRESULT;
struct EntityRecord;

/// The page on which a creature's skills are raised. Opened on a species, it only lists them.
class UISkillTab : public UIZibbetEquipPage {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIZibbetEquipPage::Open;
    void Open(UIZibbetEquipDlg* host) override;
    virtual void Open(const EntityRecord* record);
    void OpenSample() override;
    void ResetData() override;

private:
    void OnClick_Slot(UISkillSlot* cell);
    void OnResultSkill(eRESULT result);

    Ref<SceneObject> attachSkillSlot;
    std::string slotPath = "UI/Slot/UISkillSlot_Up";
    UISlotList<UISkillSlot> m_skillSlotList;
    Ref<UISkillSlot> m_select;  ///< the cell of the last request
    bool m_isSendPacket = false;
};
