#pragma once
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "screens/collection/detail/UIZibbetEquipPage.h"

class EntitySaveData;

/// The page that shows which skill a creature's next grade opens, and what that grade costs.
class UIGradeUpTab : public UIZibbetEquipPage {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void ResetData() override;

private:
    void ResetSkill(const EntitySaveData& creature);
    void ResetItemList(const EntitySaveData& creature);

    Ref<Text> textSkillName, textSkillDest;
    Ref<Image> iconSkill;
    Ref<SceneObject> range, gradeUpOn, gradeUpOff;
    SkillAreaPictures m_area;
};
