#pragma once
#include "ui/base/UIBase.h"

class UIShowEntityInfo;
class UIShowStatSlot;
class UISkillInfoDlg;
struct EntityRecord;

/// A panel with a species' identity, stats and active skill at a level ("UI/Collection/SpeciesPanel").
class UIZibbetInfo_Skill : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(const EntityRecord* record, int lv);
    void OpenSample() override;
    void ResetData() override;

    const EntityRecord* getEntityRecord() const { return entityRecord; }

private:
    Ref<UISkillInfoDlg> SkillDlg;
    Ref<UIShowEntityInfo> EntityInfo;
    std::vector<Ref<UIShowStatSlot>> StatSlotList;
    const EntityRecord* entityRecord = nullptr;
    int level = 1;
};
