/*
 * Turns taps and swipes on a summon cell into MP payments and summons. _nextRecord and _evograde
 * say which form the cell stands for, and ResetData derives the picture, the price and the table
 * record from them, so it has to run after either changes. A tap or a swipe up pays first and then
 * hands over to the base OnClick, with isEvol telling the two apart. UpdateLogic refreshes the
 * tints and marks and runs the cool-down, whose state lives in the cover image.
 */
#include "screens/battle/lane/UIEntityDefSlot.h"

#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "screens/battle/lane/UIDefPlayScene.h"
#include "state/creature/EntitySaveData.h"
#include "tables/creature/EntityTable.h"
#include "tables/stage/DefZibbetTable.h"
#include "ui/Screen.h"
#include "ui/widgets/UIActiveButton.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIEntityDefSlot> registered;

constexpr int32_t kLowestGrade = 2;  ///< a swipe down stops here
constexpr float kDefaultCoolTime = 2;

bool IsLanePaused() {
    const Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    return !lane || lane->IsPause();
}

// MP is a fraction that grows over time, while prices are whole. A price of 5 is met at 5.0 MP but
// not at 4.9. Without a lane nothing can be paid.
bool CanPay(int32_t mp) {
    const Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    return lane && lane->playerGroup->getMp() >= static_cast<float>(mp);
}

// Call this only after CanPay or CheckEvolution has returned true, as it uses the lane without a
// test and does not look at what is left.
void Pay(int32_t mp) {
    Def2D_SceneLogic::instance()->playerGroup->AddDefMp(-static_cast<float>(mp));
}

/// Returns the record itself if its species has no form of that grade.
const EntityRecord* FormOf(const EntityRecord& record, int32_t grade) {
    const EntityTable& table = *TableMgr::Instance()->entityTable;
    const EntityRecord* form =
        record.zibbetidx ? table.GetRecord_evolution(record.zibbetidx, grade) : nullptr;
    // A record without a zibbetidx, or a lookup that yields another grade, falls back to the
    // record that came in, so the result is not null.
    return form && form->evolutionGrade == grade ? form : &record;
}
}  // namespace

void UIEntityDefSlot::Widgets(Binder& bind) {
    UIEntitySlot::Widgets(bind);
    bind("textCost", m_textCost)("imgCool", m_coolImg)("textCool", m_textCool)("imgShort", m_imgShort);
    bind("fxEvolution", m_fxEvolution)("fxDown", m_fxDown);
    m_activeButton = Get<UIActiveButton>();
}

void UIEntityDefSlot::OnCreate() {
    UIEntitySlot::OnCreate();
    if (!m_activeButton) return Log::Error("UIEntityDefSlot has no UIActiveButton");
    m_activeButton->onMoveUpAction = Guard([this] { OnMoveUpAction(); });
    m_activeButton->onMoveDownAction = Guard([this] { OnMoveDownAction(); });
    m_activeButton->isEnableMoveUp = true;
}

void UIEntityDefSlot::Open(const std::shared_ptr<EntitySaveData>& saveData) {
    // The form is set before the base class opens the cell, because ResetData gives up while
    // _nextRecord is null.
    SetForm(saveData ? saveData->getRecord() : nullptr);
    UIEntitySlot::Open(saveData);
}

void UIEntityDefSlot::Open(const EntityRecord* record) {
    SetForm(record);
    ResetData();
}

void UIEntityDefSlot::SetForm(const EntityRecord* record) {
    SetImgActive(grade, false);
    isEvol = false;
    _nextRecord = record;
    _evograde = record ? record->evolutionGrade : 0;
}

void UIEntityDefSlot::ResetData() {
    // A cell without a record keeps what it shows.
    if (!_nextRecord) return;
    _nextRecord = FormOf(*_nextRecord, _evograde);
    m_record = _nextRecord;  // the base class draws the form in m_record
    UIEntitySlot::ResetData();
    m_defRecord = TableMgr::Instance()->defZibbetTable->GetRecord(_nextRecord->index);
    if (m_defRecord) m_cost = m_defRecord->m_Cost;
    SetText(m_textCost, Format("{0}", m_cost));
    ResetCoolTime();
}

void UIEntityDefSlot::UpdateLogic() {
    SetImgActive(m_fxEvolution, CheckEvolution());
    const UIDefPlayScene* hud = UIDefPlayScene::Instance();
    // The evolution effect above is refreshed even while the HUD is halted; the tints, marks and
    // clock below are not.
    if (!hud || hud->IsHalted()) return;
    SetColor(icon, CanPay(m_cost) ? kTintOn : kTintOff);
    SetImgActive(m_imgShort, !CanPay(m_cost));
    SetImgActive(m_fxDown, CanStepDown());
    // The lane's own pause is tested as well, because a tutorial can keep the HUD fresh during a
    // pause and the cool-down must not run then.
    if (!useSummon() && !IsLanePaused()) UpdateCoolTime();
}

// Taps and swipes

void UIEntityDefSlot::OnClick() {
    // All conditions are tested before any MP is taken, so a tap without a handler or during the
    // cool-down costs nothing.
    if (IsLanePaused() || !clickSlotAction || !useSummon() || !CanPay(m_cost)) return;
    isEvol = false;
    Pay(m_cost);
    UIEntitySlot::OnClick();
}

bool UIEntityDefSlot::CheckEvolution() const {
    return m_defRecord && m_defRecord->m_evolMp > 0 && CanPay(m_defRecord->m_evolMp);
}

void UIEntityDefSlot::OnMoveUpAction() {
    if (IsLanePaused()) return;
    Log::Info("MoveUp");
    if (!CheckEvolution()) return;
    // The payment must come before ResetData, which replaces m_defRecord with that of the new
    // form. The price is the one CheckEvolution has just tested. The cool-down is not asked for
    // here, and ResetData ends it.
    Pay(m_defRecord->m_evolMp);
    if (_evograde < EntitySaveData::GetMaxEvolution) ++_evograde;
    ResetData();
    // This is set before the base OnClick, so that the flag already marks a swipe when the summon
    // is handled.
    isEvol = true;
    UIEntitySlot::OnClick();
}

bool UIEntityDefSlot::CanStepDown() const {
    // Grade 3 can go down to 2, while grade 2 stays where it is.
    return _evograde > kLowestGrade && _evograde <= EntitySaveData::GetMaxEvolution;
}

void UIEntityDefSlot::OnMoveDownAction() {
    if (IsLanePaused()) return;
    Log::Info("MoveDown");
    if (CanStepDown()) --_evograde;
    ResetData();
    isEvol = true;
}

// The cool-down, in real seconds

bool UIEntityDefSlot::useSummon() const {
    // The active state of the cover is the sole sign that a cool-down runs, so hiding the image
    // for another reason would allow a summon.
    return !m_coolImg->Object()->IsActive();
}

// The elapsed time is not touched here. It is already 0, since the previous cool-down ended
// through ResetCoolTime.
void UIEntityDefSlot::SetCoolTime() {
    SetImgActive(m_coolImg, true);
    SetFillAmount(m_coolImg, 1);
}

void UIEntityDefSlot::ResetCoolTime() {
    SetFillAmount(m_coolImg, 0);
    SetImgActive(m_coolImg, false);
    SetText(m_textCool, "");
    m_checkTime = 0;
}

void UIEntityDefSlot::UpdateCoolTime() {
    const float coolTime = m_defRecord ? static_cast<float>(m_defRecord->m_CoolTime) : kDefaultCoolTime;
    // The test comes before the division, so a cool time of 0 ends at once. With 2 seconds and 0.5
    // elapsed, the cover is filled to 0.75 and the text shows 1, as the fraction of 1.5 is cut
    // off. During the last second it shows 0.
    if (coolTime <= m_checkTime) return ResetCoolTime();
    m_checkTime += Time::Delta();
    SetFillAmount(m_coolImg, 1 - m_checkTime / coolTime);
    SetText(m_textCool, Format("{0}", static_cast<int32_t>(coolTime - m_checkTime)));
}
