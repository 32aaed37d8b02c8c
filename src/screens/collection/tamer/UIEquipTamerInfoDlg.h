#pragma once
#include "screens/collection/equipment/UIEquipInfoBase.h"

/// Shows a piece of tamer equipment with its skills. For a bare record the player browses through its grades.
class UIEquipTamerInfoDlg : public UIEquipInfoBase {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEquipTamerInfoDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Opens with what it showed last.
    void Open() override;
    virtual void Open(const ItemRecord* record);
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    void OpenSample() override;

private:
    bool CheckLvUp() const;
    bool CheckEvol() const;
    void ResetDetails(const ItemRecord& record) override;
    void OnClick_LvUp() override;
    void OnClick_Evolution() override;
    void Browse(int32_t itemIdx);

    Ref<Text> textSkill, textDefSkill, textAbout;
    Ref<SceneObject> skillRow, defSkillRow;
    Ref<Button> btnLeft, btnRight;
};
