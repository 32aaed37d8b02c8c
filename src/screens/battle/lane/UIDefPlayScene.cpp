/*
 * Runs the lane battle's screen: summon cells, tower bars, MP, time limit and the tamer's button.
 * Init reads the stage and the player's deck once, and UpdateLogic then drives the frame. MP is
 * paid out here from gathered frame time, at a rate set by the level in userMp. A click on a cell
 * goes through OnClickSlot to the lane logic, which creates the creature.
 */
#include "screens/battle/lane/UIDefPlayScene.h"

#include "battle/creature/Entity.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "screens/battle/hud/UITamerQuickSlot.h"
#include "screens/battle/lane/UIEntityDefSlot.h"
#include "screens/battle/lane/UIPlay_Def2DMp.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "tables/base/Etc.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "tables/stage/DefMpUpgradeTable.h"
#include "tables/stage/DefWaveTable.h"
#include "tables/stage/StageTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIDefPlayScene> registered;

constexpr float kShortestTick = 1.0f / 30;  ///< a speed-up may take off more than a level's whole interval
}  // namespace

UIDefPlayScene::UIDefPlayScene() = default;
UIDefPlayScene::~UIDefPlayScene() = default;

UIDefPlayScene* UIDefPlayScene::Instance() {
    return Manager::Ask(&Manager::GetUI<UIDefPlayScene>);
}

void UIDefPlayScene::Widgets(Binder& bind) {
    UIPlayScene::Widgets(bind);
    bind("userMp", userMp)("attchEntity", attchEntity)("textTimer", m_textTimer)("tamerBtn", m_tamerBtn);
    bind("imgUserTower", imgUserTower)("imgEnemyTower", imgEnemyTower);
}

void UIDefPlayScene::OnCreate() {
    UIPlayScene::OnCreate();
    m_entitySlotList =
        std::make_unique<UISlotList<UIEntityDefSlot>>(nullptr, attchEntity, "UI/Slot/UIEntitySlot_Def",
                                                      [this](UIEntityDefSlot* slot) { OnClickSlot(slot); });
}

void UIDefPlayScene::Init() {
    Manager& manager = *Manager::Instance();
    const StageRecord* stage = manager.getStageRecord();
    if (!stage) return;
    m_isTuto = manager.CheckTuto(eTUTO_OPEN_TYPE::BattleScene);
    SetBattleOption(*stage, stage->getName());
    OpenEntitySlots(*stage);
    ResetWaveSlot(static_cast<int32_t>(stage->waveIdxList.size()));
    _defWaveRecord = Def2D_SpawnLogic::GetWaveRecord(*stage);
    // Needs _defWaveRecord from the line above; without a record the timer text is left alone.
    SetTime(0);
    OpenTamerButton();
}

void UIDefPlayScene::OpenEntitySlots(const StageRecord& stage) {
    SaveList<EntitySaveData> team;
    // The limit counts places in the deck, and places without a creature are skipped, so a deck of
    // A, nothing, B fills two neighbouring cells. Without a deck the list is filled with an empty
    // team.
    if (std::shared_ptr<DeckSaveDataGroup> deck = SaveData_Deck::Instance()->GetSelectDeckGroup(stage))
        for (size_t i = 0; i < std::min(kMaxSlots, deck->dataList.size()); ++i)
            if (std::shared_ptr<EntitySaveData> creature = deck->dataList[i]->GetEntityData())
                team.push_back(std::move(creature));
    m_entitySlotList->Fill(team);
}

void UIDefPlayScene::OpenTamerButton() {
    const std::shared_ptr<TamerSaveData> tamer = SaveData_Tamer::Instance()->GetSelectTamerData();
    // The button needs a selected tamer with a skill for this battle, and the setting has to be 1.
    const SkillRecord* skill = tamer && EtcInt(kEtcTamerSkillsOn) == 1 ? tamer->GetDefSkillRecord() : nullptr;
    skill ? m_tamerBtn->Open(std::make_shared<SkillData>(0, skill->index, 1, 0)) : m_tamerBtn->Close();
}

// The frame

void UIDefPlayScene::UpdateLogic() {
    UIPlayScene::UpdateLogic();
    m_entitySlotList->UpdateLogic();
    // Stands before the halt check, so the towers' health is still drawn during a pause.
    UpdateTowerBars();
    if (IsHalted()) return;
    userMp->UpdateLogic();
    // A paused tutorial gets this far, so its MP display stays current while no MP is added.
    // IsHalted has already ruled out a missing lane.
    if (!Def2D_SceneLogic::instance()->IsPause()) ChargeMp();
}

bool UIDefPlayScene::IsHalted() const {
    const Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    return !lane || (lane->IsPause() && !m_isTuto);
}

void UIDefPlayScene::UpdateTowerBars() {
    Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    if (!lane) return;
    // A side without a tower keeps its bar as it is.
    for (eTEAM team : {eTEAM::user, eTEAM::monster})
        if (const Entity* tower = lane->getSpawn()->GetSide(team).getTower())
            SetFillAmount(team == eTEAM::user ? imgUserTower : imgEnemyTower, tower->getData()->getHp(),
                          tower->getData()->GetMaxHp());
}

void UIDefPlayScene::ChargeMp() {
    const Def2D_SceneLogic& lane = *Def2D_SceneLogic::instance();
    const DefMpUpgradeRecord* level = userMp->getRecord();
    if (!level) return;
    const DefBuff* speedUp = lane.getBuff(eTAMER_SKILL_TYPE::mpspeedup);
    // The lower bound keeps the interval above zero; with a speed-up equal to the level's tick,
    // the loop below would never end.
    const float tick = std::max(kShortestTick, level->getTick() - (speedUp ? speedUp->getValue() : 0));
    const float interval = tick / Define::m_timeScale;
    // Time left over is carried into the next frame, and a long frame pays several points. A tick
    // of 0.5 less 0.2 at time scale 2 gives an interval of 0.15, so 0.4 gathered seconds pay 2 MP
    // and leave 0.1.
    for (m_checkChargeTime += Time::Delta(); m_checkChargeTime >= interval; m_checkChargeTime -= interval)
        lane.playerGroup->AddDefMp(1.0f);
}

// The time limit

void UIDefPlayScene::SetTime(int32_t elapsedSeconds) {
    if (!_defWaveRecord) return;
    // Held at zero once the limit has passed. With a limit of 90 and 25 seconds gone, 65 are left
    // and the text is 01:05.
    const int32_t left = std::max(0, _defWaveRecord->m_timeup - elapsedSeconds);
    SetText(m_textTimer, Format("{0:00}:{1:00}", left / 60, left % 60));
}

bool UIDefPlayScene::IsTimeOver(float playTime) const {
    // Reaching the limit exactly counts as over. Without a wave record there is no limit.
    return _defWaveRecord && playTime >= static_cast<float>(_defWaveRecord->m_timeup);
}

// The summon cells

std::vector<UIEntityDefSlot*> UIDefPlayScene::getEntitySlots() const {
    return m_entitySlotList->getActiveSlotList();
}

void UIDefPlayScene::ResetCoolTime() {
    for (UIEntityDefSlot* slot : getEntitySlots()) slot->ResetCoolTime();
}

void UIDefPlayScene::ResetEntity(const std::vector<const EntityGroupData*>& groups) {
    const std::vector<UIEntityDefSlot*> slots = getEntitySlots();
    // Group i belongs to cell i. Surplus groups or cells are ignored, and a null or empty group
    // leaves its cell unchanged.
    for (size_t i = 0; i < std::min(slots.size(), groups.size()); ++i) {
        if (!groups[i] || groups[i]->entityList.empty()) continue;
        const std::vector<const EntityRecord*>& forms = groups[i]->entityList;
        // One form of the group is drawn at random.
        slots[i]->Open(forms[Random::Range(0, static_cast<int>(forms.size()))]);
    }
}

void UIDefPlayScene::OnClickSlot(UIEntityDefSlot* slot) {
    Def2D_SceneLogic* lane = Def2D_SceneLogic::instance();
    // The lane is checked first, so useSummon is not called without one. If it refuses, nothing is
    // created and no cooldown starts.
    if (!lane || !slot->useSummon()) return;
    // The cell's data is read before its cooldown is set.
    lane->CreatePlayer(slot->getSaveData(), slot->getNextRecord(), slot->isEvol);
    slot->SetCoolTime();
}
