/*
 * Decides whether the player may enter a stage, and opens the inventory when room is needed.
 * CheckMod goes through the start modes of the record, while CheckStageEnterCondition looks at the
 * inventory first and then at the stage that must be cleared before. The checks do more than
 * answer: a refusal can open a message, so call them when the player really tries to enter.
 */
#include "core/GameText.h"
#include "core/Manager.h"
#include "core/SettingData.h"
#include "core/rules/Define.h"
#include "engine/core/EnumName.h"
#include "engine/data/Format.h"
#include "screens/battle/UIPlayScene.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_User.h"
#include "state/device/SaveData_Deck.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/TableMgr.h"
#include "tables/item/RewardGroupTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIPopup.h"

namespace {
constexpr int32_t kTextEasy = 185;
constexpr int32_t kTextNormal = 186;
constexpr int32_t kTextHard = 187;
constexpr int32_t kTextVeryHard = 3035;
constexpr int32_t kTextOnlyOneAttribute = 1223;
constexpr int32_t kTextClearFirst = 1246;
constexpr int32_t kTextTooGrown = 1268;

// Always returns false, so a check can be written as "condition || Refuse(reason)" and the message
// is opened just when the condition fails.
bool Refuse(const std::string& reason) {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenMsg_Ok(reason);
    return false;
}

bool CheckStartMode(eStageMod mode, int32_t value, const DeckSaveDataGroup* deck) {
    switch (mode) {
        case eStageMod::level:
            return SaveData_User::Instance()->GetLevel() >= value ||
                   Refuse(Format(GetText(kTextOpensAtLevel), value));
        case eStageMod::attribute: {
            auto attribute = static_cast<eATTRI>(value);
            if (!deck || !deck->IsAllAtti(attribute)) return true;
            return Refuse(Format(GetText(kTextOnlyOneAttribute), Define::GetAttribute(attribute)));
        }
        case eStageMod::limit:
            // Without a deck there is no team to judge, so this rule passes, as the attribute rule
            // does.
            return !deck || !deck->IsAllEvolutionGrade(value) || Refuse(GetText(kTextTooGrown));
        case eStageMod::count:  // IsUseCashDia and StageRecord::IsCurDay check these two
        case eStageMod::day:
            return true;
        // An unknown mode is logged but does not lock the stage.
        default:
            Log::Error("no code : " + EnumName(mode));
            return true;
    }
}
}  // namespace

bool Manager::CheckMod(int32_t index) {
    return CheckMod(getTableMgr()->stageTable->GetRecord(index));
}

bool Manager::CheckMod(const StageRecord* record) {
    if (!record) return false;
    auto deck = SaveData_Deck::Instance()->GetSelectDeckGroup(record->stageType);
    // Modes and values pair up by index, and a surplus on either side is ignored: three modes with
    // two values give two checks. The first failure ends the loop, so the player sees one message
    // at most.
    for (size_t i = 0; i < std::min(record->startMode.size(), record->startValue.size()); ++i)
        if (!CheckStartMode(record->startMode[i], record->startValue[i], deck.get())) return false;
    return true;
}

bool Manager::IsUseCashDia(const StageRecord* record) {
    // A stage without the count mode has no daily limit and so is never used up.
    if (!record || !record->IsHaveMod(eStageMod::count)) return false;
    return SaveData_Stage::Instance()->GetPlayEnableCnt(record) == 0;
}

bool Manager::CheckInven_Stage(const StageRecord* record) {
    if (!record) return false;
    bool isCleared = SaveData_Stage::Instance()->IsClearStage(record);
    // Before the first clear the first-time rewards are counted, afterwards the regular ones.
    const RewardGroupRecord* rewards = isCleared ? record->getRewardRecord() : record->getFirstRewardRecord();
    // The dialog call returns true when the bag is too full, hence the negation. Without rewards
    // it is not reached.
    return rewards && !UIPopup::Instance()->OpenFullInvenDlg(rewards->GetRewardItemCnt());
}

bool Manager::CheckStageEnterCondition(const StageRecord* record) {
    // This also refuses a null record, so the lines below may use it freely.
    if (!CheckInven_Stage(record)) return false;
    if (record->condition <= 0) return true;
    const StageRecord* before = getTableMgr()->stageTable->GetRecord(record->condition);
    // A required stage that is not in the table counts as cleared, so it cannot block the way.
    if (!before || SaveData_Stage::Instance()->IsClearStage(before)) return true;
    return Refuse(Format(GetText(kTextClearFirst), GetStageType_Str(before->stageType), before->chapter,
                         before->stage));
}

std::string Manager::GetStageType_Str(eSTAGE_TYPE type) {
    switch (type) {
        case eSTAGE_TYPE::easy:
            return GetText(kTextEasy);
        case eSTAGE_TYPE::normal:
            return GetText(kTextNormal);
        case eSTAGE_TYPE::hard:
            return GetText(kTextHard);
        case eSTAGE_TYPE::veryhard:
            return GetText(kTextVeryHard);
        default:
            return "";
    }
}

void Manager::OpenInven() {
    if (UILobbyScene* lobby = UILobbyScene::Instance())
        return lobby->OpenTabDlg(UILobbyScene::kTabInven, true);
    if (auto* battle = GetUI<UIPlayScene>()) {
        // The wish is stored in settingData, which outlives the scene change, before the fade
        // starts; the lobby loads when the fade calls back.
        settingData->lobbyState = SettingData::eLOBBY_STATE::inven;
        battle->fade->FadeIn([this] { OpenLobbyScene(); }, UIFade::kSceneChangeSeconds);
    }
}
