#pragma once
#include "base/CreatureEnums.h"
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlotList.h"

class Entity;
class PlayTurnPosGroup;
class TamerAttack;
class TargetSelectCon;
class UIHealthStrip;
enum class eSKILL_FIND_TARGET;
enum class eSKILL_TARGET;
struct SkillRecord;

/// A place of a formation, laid over the field.
class UITargetSelectSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    /// A place that can't be picked is faint.
    void Open(int32_t index, bool isSelectable);

    int32_t posIdx = 0;  ///< from 0, one less than the battle's number of the place
    int32_t row = 0, line = 0;
    Ref<UIHealthStrip> health;
};

/// Lets the player pick the targets of a tamer skill: a place, a row or a line. They are written into the
/// tamer attack. With nothing to pick, the dialog closes at once.
class UITargetSelectDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// `target` tells which sides are offered. Without a rule, every place can be picked.
    virtual void Open(eSKILL_TARGET target, eSKILL_FIND_TARGET selectType, TamerAttack* attack,
                      std::shared_ptr<TargetSelectCon> selectCond);
    void OpenSample() override;
    void UpdateLogic() override;

protected:
    struct Side {
        Ref<SceneObject> attach;
        Ref<PlayTurnPosGroup> group;  ///< null while the side is not offered
        UISlotList<UITargetSelectSlot> slots;
        std::vector<Ref<UITargetSelectSlot>> selected;

        Entity* EntityAt(int32_t posIdx) const;
        /// Lays the places over those of the field, which move when the window is resized.
        void FollowField();
        /// Shows on each place the health of the creature that stands there.
        void ShowHealth();
        void Select(UITargetSelectSlot* slot);
        void ClearSelection();
    };

    virtual void SelectSlotList(Side& side, UITargetSelectSlot& clicked);
    virtual void OnClick_OK();
    /// Returns the skill in use if it has values. Otherwise it closes the dialog and returns null.
    const SkillRecord* SkillWithValues();

    Side m_user, m_enemy;
    TamerAttack* m_tamerAttack = nullptr;  ///< belongs to the player's side, which outlives the dialog's use
    eSKILL_FIND_TARGET m_selectType{};

private:
    /// Returns whether any of the side's places can be picked.
    bool ResetSlot(Side& side, eTEAM team, bool isOffered);
    bool IsSelectable(const Side& side, int32_t posIdx) const;

    Ref<Button> btnOK;
    Ref<Text> textBattleDest;
    std::shared_ptr<TargetSelectCon> m_selectCond;
};
