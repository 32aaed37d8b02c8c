#pragma once
#include "screens/collection/detail/UIZibbetEquipPage.h"

class UIImgSelect;
class UIShowEntityRT;
struct EntityRecord;

/// The page that shows a creature's next form and the materials that it takes.
class UIEvolutionTab : public UIZibbetEquipPage {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void ResetData() override;
    void Close() override;

private:
    const EntityRecord* GetNextForm() const;
    /// Returns whether the player holds all of them.
    bool ResetMaterials(const EntityRecord& record);
    void OnClick_Info();

    Ref<Text> textLv, textEvoleGrade, textName;
    Ref<Button> btnInfo;
    Ref<UIShowEntityRT> showEntity;
    Ref<SceneObject> btnOn, btnOff;
    Ref<UIImgSelect> grade;
};
