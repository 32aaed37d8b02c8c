#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

class Effect;
class EntitySaveData;
class UITextTweenPosition;
struct SkillRecord;

/// A skill with its kind, its level and what the next level costs. In a template without a click button the
/// upgrade button reports the cell's click.
class UISkillSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    using UISlot::Open;
    virtual void Open(const SkillRecord* record, int lv, bool isDisable);
    /// A slot that the creature's grade has not opened yet is disabled and names that grade.
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature, int skillSlot);
    void OpenSample() override;

    void SetDisable(bool disable);
    /// Lets what the level added float up. Owners call it after an upgrade.
    void SetUpText();
    bool isUp() const { return imgOn && imgOn->IsActive(); }
    bool isDisable() const { return !imgDiable || imgDiable->IsActive(); }
    const SkillRecord* getRecord() const { return m_skillRecord; }

    Ref<Text> textName;      ///< the skill's kind
    Ref<Text> textDest;      ///< the skill's name
    Ref<Text> textNeedGold;  ///< the cost, or what opens the slot
    Ref<SceneObject> imgWealth, imgDiable, imgOn, imgOff, slotAttach;
    Ref<Button> btnSkillInfo, btnStren;
    Ref<CanvasGroup> canvasAlpha;
    Ref<Effect> levelUpEffect;
    bool isAddShowLv = false;
    Vec3 upFrom, upTo{0, 60, 0};
    int slot = 0, level = 0;

private:
    UITextTweenPosition* GetUpDest();
    void OnClick_SkillInfo();

    const SkillRecord* m_skillRecord = nullptr;
    std::string m_upPath = "UI/Slot/UISkillUpDest";
    std::vector<Ref<UITextTweenPosition>> m_upTextList;
};
