/*
 * Lays a slot over each place of the offered sides and turns the marked ones into targets of a
 * tamer attack. Open stores the attack and the selection rule, then ResetSlot rebuilds both sides
 * from the battle's groups. Taps reach the virtual SelectSlotList and the button the virtual
 * OnClick_OK, so derived dialogs can give both another meaning while sharing the slots.
 * UpdateLogic keeps the slots over the field, and places become creatures only when EntityAt is
 * asked.
 */
#include "screens/battle/pickers/UITargetSelectDlg.h"

#include "battle/skill/SkillData.h"
#include "battle/skill/TamerAttack.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "battle/turn/tamer/TargetSelectCon.h"
#include "engine/anim/Tweens.h"
#include "engine/gfx/Camera.h"
#include "engine/ui/Canvas.h"
#include "screens/battle/hud/UIHealthStrip.h"
#include "screens/collection/detail/UISkillInfoDlg.h"
#include "tables/creature/SkillTable.h"
#include "ui/Screen.h"
#include "ui/base/UIScene.h"

namespace {
const Registered<UITargetSelectSlot> registeredSlot;
const Registered<UITargetSelectDlg> registered;

constexpr int32_t kTextChooseTarget = 73022;
constexpr float kFaint = 0.3f;

/// Returns where a point of the field lies on the canvas, from its middle.
Vec2 CanvasPoint(Vec3 world) {
    const UIScene* scene = Manager::Instance()->getUI();
    if (!scene || !scene->canvas || !Camera::Main()) return {};
    const Vec3 viewport = Camera::Main()->WorldToViewport(world);
    // The viewport runs from 0 to 1, so taking off 0.5 puts the origin in the middle. On a canvas
    // of 1000 by 600, the viewport point (0.75, 0.5) becomes (250, 0).
    return Vec2{viewport.x - 0.5f, viewport.y - 0.5f} * scene->canvas->Object()->GetRect()->Size();
}
}  // namespace

void UITargetSelectSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("health", health);
}

void UITargetSelectSlot::Open(int32_t index, bool isSelectable) {
    UISlot::Open();
    posIdx = index;
    row = index % PlayTurnPos::kRows;
    line = index / PlayTurnPos::kRows;
    SetAlphaOf(*Object(), isSelectable ? 1 : kFaint);
}

// A side

Entity* UITargetSelectDlg::Side::EntityAt(int32_t posIdx) const {
    // Slots count from 0 and the battle from 1, so slot 0 asks for place 1. The result is null for
    // a side that is not offered.
    return group ? group->GetEntity_posIdx(posIdx + 1) : nullptr;
}

void UITargetSelectDlg::Side::FollowField() {
    // The group is used without a test: ResetSlot opens no slots for a side without one, so the
    // loop has nothing to visit then.
    for (UITargetSelectSlot* slot : slots.getActiveSlotList())
        slot->getRectTr()->SetAnchoredPosition(
            CanvasPoint(group->posList[slot->posIdx]->Object()->Position()));
}

void UITargetSelectDlg::Side::ShowHealth() {
    for (UITargetSelectSlot* slot : slots.getActiveSlotList()) slot->health->Follow(EntityAt(slot->posIdx));
}

void UITargetSelectDlg::Side::Select(UITargetSelectSlot* slot) {
    slot->SetSelect(true);
    selected.push_back(slot);
}

void UITargetSelectDlg::Side::ClearSelection() {
    // The list is emptied in the same step as the marks go out, so the two stay in agreement.
    for (UITargetSelectSlot* slot : std::exchange(selected, {})) slot->SetSelect(false);
}

// The dialog

void UITargetSelectDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("attach_user", m_user.attach)("attach_enemy", m_enemy.attach);
    bind("btnOK", btnOK)("textBattleDest", textBattleDest);
}

void UITargetSelectDlg::OnCreate() {
    UIDialog::OnCreate();
    // The callback keeps a pointer to the side, which is a member and lives as long as the dialog.
    for (Side* side : {&m_user, &m_enemy})
        side->slots = {nullptr, side->attach, "UI/Slot/UITargetSelectSlot",
                       [this, side](UITargetSelectSlot* slot) { SelectSlotList(*side, *slot); }};
    SetBtn(btnOK, [this] { OnClick_OK(); });
}

void UITargetSelectDlg::Open(eSKILL_TARGET target, eSKILL_FIND_TARGET selectType, TamerAttack* attack,
                             std::shared_ptr<TargetSelectCon> selectCond) {
    UISkillInfoDlg::Hide();
    UIDialog::Open();
    m_tamerAttack = attack;
    m_selectType = selectType;
    // The rule and the selection type must be in place before ResetSlot, which calls IsSelectable
    // for each slot.
    m_selectCond = selectCond ? std::move(selectCond) : std::make_shared<TargetSelectCon>();
    SetText(textBattleDest,
            attack && attack->m_skill ? attack->m_skill->getSkillRecord()->getBattleDest() : "");

    const bool isBoth = target == eSKILL_TARGET::all;
    // Both sides are reset, even one that is not offered, since that clears its group, slots and
    // marks from the last use. Keeping the results in two variables makes sure the second call is
    // not skipped when the first returns true.
    const bool hasOwn = ResetSlot(m_user, eTEAM::user, isBoth || target == eSKILL_TARGET::self);
    const bool hasEnemy = ResetSlot(m_enemy, eTEAM::monster, isBoth || target == eSKILL_TARGET::enemy);
    if (!hasOwn && !hasEnemy) Close();
}

void UITargetSelectDlg::OpenSample() {
    UIDialog::Open();
    SetText(textBattleDest, GetText(kTextChooseTarget));
}

void UITargetSelectDlg::UpdateLogic() {
    UIDialog::UpdateLogic();
    for (Side* side : {&m_user, &m_enemy}) side->FollowField();
}

bool UITargetSelectDlg::ResetSlot(Side& side, eTEAM team, bool isOffered) {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    // The marks go first, because they point to slots that are about to be filled anew.
    side.ClearSelection();
    side.group = logic && isOffered ? logic->GetGroup(team) : nullptr;
    bool hasChoice = false;
    // A side without a group asks for 0 slots.
    side.slots.FillCount(side.group ? static_cast<int>(side.group->posList.size()) : 0,
                         [&](UITargetSelectSlot& slot, int i) {
                             slot.Open(i, IsSelectable(side, i));
                             hasChoice |= IsSelectable(side, i);
                         });
    // Positions and health are read through posIdx, so they have to follow the filling.
    side.FollowField();
    side.ShowHealth();
    return hasChoice;
}

bool UITargetSelectDlg::IsSelectable(const Side& side, int32_t posIdx) const {
    if (!side.group) return false;
    // For a single place the rule decides, and it is given null for an empty one. Rows and lines
    // ignore the rule, so every place can be tapped. Other types allow no place, which makes Open
    // close the dialog.
    if (m_selectType == eSKILL_FIND_TARGET::select) return m_selectCond->IsSelectable(side.EntityAt(posIdx));
    return m_selectType == eSKILL_FIND_TARGET::select_row || m_selectType == eSKILL_FIND_TARGET::select_line;
}

// Derived dialogs call this after the base Open, which sets m_tamerAttack. On null the dialog is
// already closed, and the caller should stop using the skill.
const SkillRecord* UITargetSelectDlg::SkillWithValues() {
    const SkillRecord* skill =
        m_tamerAttack && m_tamerAttack->m_skill ? m_tamerAttack->m_skill->getSkillRecord() : nullptr;
    if (skill && !skill->valueList.empty()) return skill;
    Log::Error(skill ? Format("Wrong SkillRecord:Must have valueList.{0}", skill->index)
                     : "Null tamerAttack");
    Close();
    return nullptr;
}

void UITargetSelectDlg::SelectSlotList(Side& side, UITargetSelectSlot& clicked) {
    if (!IsSelectable(side, clicked.posIdx)) return;
    // A new tap replaces the side's earlier choice. With select_row, a tap on a slot of row 1
    // marks all slots of row 1, empty places included; with select, just the tapped slot.
    side.ClearSelection();
    for (UITargetSelectSlot* slot : side.slots.getActiveSlotList())
        if (slot == &clicked ||
            (m_selectType == eSKILL_FIND_TARGET::select_row && slot->row == clicked.row) ||
            (m_selectType == eSKILL_FIND_TARGET::select_line && slot->line == clicked.line))
            side.Select(slot);
}

void UITargetSelectDlg::OnClick_OK() {
    // Without a choice the player gets a message, and the dialog stays open.
    if (m_user.selected.empty() && m_enemy.selected.empty()) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextChooseTarget));
        return;
    }
    // The creatures are looked up now, not at the tap. Empty places in a marked row or line add no
    // target.
    for (const Side* side : {&m_user, &m_enemy})
        for (UITargetSelectSlot* slot : side->selected)
            if (Entity* entity = side->EntityAt(slot->posIdx); entity && m_tamerAttack)
                m_tamerAttack->AddTarget(entity);
    Close();
}
