#pragma once
#include <memory>

#include "ui/base/UIDialog.h"

class ItemSaveData;
class UIEquipEffects;
class UIImgSelect;
class UIShowExp;
class UIShowSetIcon;
struct ItemRecord;

/// Base of the dialogs that show one piece of equipment: an owned one with the ways to improve it, or a bare
/// record at its highest level. It cheers when the owned item has grown.
class UIEquipInfoBase : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void ResetData() override;

protected:
    /// Takes either an item or a record.
    void OpenPage(std::shared_ptr<ItemSaveData> item, const ItemRecord* record);
    const ItemRecord* getRecord() const;

    /// Draws what only this kind of equipment has.
    virtual void ResetDetails(const ItemRecord& record) = 0;
    // These run only for an owned item.
    virtual void OnClick_LvUp() = 0;
    virtual void OnClick_Evolution() = 0;

    Ref<Button> btnLvUp, btnEvolution, btnTitleChange;
    Ref<SceneObject> dotEvolution;  ///< shown when nothing is missing for the next grade
    Ref<UIShowSetIcon> setIcon;
    std::shared_ptr<ItemSaveData> m_itemSaveData;
    const ItemRecord* m_itemRecord = nullptr;  ///< only in place of an item

private:
    void OnInvenChanged();

    Ref<Text> textName;
    Ref<Image> imgItem;
    Ref<UIImgSelect> grade;
    Ref<UIShowExp> showExp;
    Ref<UIEquipEffects> effects;
    Ref<SceneObject> buttons, cheerLevel, cheerGrade;
    int m_shownLevel = 0, m_shownGrade = 0;
};
