/*
 * Spreads the account data of four login answers over the save data singletons, one overload for
 * each answer. The first brings the player, the currencies, the stage progress, quests, attendance
 * boards and the ranked ladder; the second only items; the third the post box, reward flags and
 * island data; the fourth the event ladder, creatures, guild and shop state. Some singletons, such
 * as SaveData_Pvp and SaveData_Inven, are filled by several of the answers, so they are complete
 * only after the last one.
 */
#include "net/requests/CharacterInfo.h"

#include "base/AssetKind.h"
#include "net/channel/Server.h"
#include "protocol/login_generated.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/base/TableEnums.h"

using flatbuffers::GetString;

void ApplyCharacterInfo(const nsProtocol_HTTP::S2C_CharacterInfo& answer) {
    Server::Instance()->SetServerTime(answer.CurTime());
    Server::Instance()->userCSN = answer.BiCSN();

    SaveData_User& user = *SaveData_User::Instance();
    // GetString turns an absent string into an empty one, so an answer without a name does not
    // dereference null here.
    user.SetNickName(GetString(answer.CharName()));
    user.SetExp(answer.Exp());
    user.SetTutoIdx(answer.TutorialID());
    user.SetCampBuffList(answer.CampBuffCommon());

    SaveData_Wealth& wealth = *SaveData_Wealth::Instance();
    // The field names do not match the asset kinds one to one: CashDia becomes `cash`, CashPackage
    // becomes `point` and Stamina becomes `heart`. Keep these pairs together when a currency is
    // added.
    wealth.SetWealth(eASSET_KIND::gold, answer.Gold());
    wealth.SetWealth(eASSET_KIND::cash, answer.CashDia());
    wealth.SetWealth(eASSET_KIND::point, answer.CashPackage());
    wealth.SetWealth(eASSET_KIND::heart, answer.Stamina());
    wealth.SetWealth(eASSET_KIND::mileage, answer.Mileage());
    wealth.SetWealth(eASSET_KIND::zibsoul, answer.Zibsoul());
    wealth.SetHeartTime(answer.StaminaHealTime());

    SaveData_Stage& stage = *SaveData_Stage::Instance();
    // The normal and weekly stages have setters of their own, while raid, event and defence go
    // through one setter that is told the stage type.
    stage.SetClearNormal(answer.StageClearIDNormal());
    stage.SetClearWeek(answer.StageClearIDWeek());
    stage.SetClearStage(eSTAGE_TYPE::raid, answer.StageClearIDRaid());
    stage.SetClearStage(eSTAGE_TYPE::event_normal, answer.StageClearIDEvent());
    stage.SetClearStage(eSTAGE_TYPE::defence, answer.StageClearIDDefence());
    stage.SetPlayCnt(answer.StageClearCnt());
    stage.SetStageOpne(answer.WeekStageOpen());
    // The play count of pvp comes as its own field and not in StageClearCnt. The count for
    // event_Pvp arrives later, with the fourth answer.
    stage.SetPlayCnt(eSTAGE_TYPE::pvp, answer.PvPCnt());
    stage.raidTableIdx = answer.RaidIDToday();

    SaveData_Inven::Instance()->SetData_Cnt(answer.ItemBuyCnt());
    SaveData_Tamer::Instance()->SetSelect(answer.TamerID());
    SaveData_Tamer::Instance()->SetData(answer.Tamer());
    SaveData_Quest::Instance()->SetData(answer.QuestExp(), answer.Quest());

    SaveData_Attendance& boards = *SaveData_Attendance::Instance();
    // The three SetData calls below fill the same boards from different parts of the answer, so
    // the old content is cleared once, before the first of them. Clearing between them would drop
    // the boards just stored.
    boards.ClearData();
    boards.SetData(answer.Attend());
    boards.SetData(answer.AttendEvent());
    boards.SetData(answer.ProductStampCommon());

    SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
    ladders.SetPoint(ePVP_TYPE::pvp, answer.PvPPoint());
    ladders.SetPosition(answer.PvPZibbetPos());
    ladders.SetUserName_1(GetString(answer.PvPRank1CharName()));
    ladders.SetUserName_1_old(GetString(answer.PvPRank1CharNameOld()));
    ladders.SetWinCnt(ePVP_TYPE::pvp, answer.PvPWinCnt());
    ladders.SetLoseCnt(ePVP_TYPE::pvp, answer.PvPLoseCnt());
}

void ApplyCharacterInfo(const nsProtocol_HTTP::S2C_CharacterInfo_2& answer) {
    SaveData_Inven::Instance()->SetData(answer.Item());
}

void ApplyCharacterInfo(const nsProtocol_HTTP::S2C_CharacterInfo_3& answer) {
    SaveData_Post::Instance()->SetData(answer.PostBox());

    SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
    // The answer carries these flags as numbers, and only 1 counts as true. Any other value leaves
    // IsRecive false.
    ladders.GetDataInfo(ePVP_TYPE::pvp).IsRecive = answer.IsPvPReward() == 1;
    ladders.GetDataInfo(ePVP_TYPE::event_pvp).IsRecive = answer.IsPvPRewardEvent() == 1;
    ladders.GetDataInfo(ePVP_TYPE::tower).IsRecive = answer.IsTowerReward() == 1;
    ladders.GetDataInfo(ePVP_TYPE::guild_raid).IsRecive = answer.IsGuildRaidReward() == 1;

    SaveData_Cragmere& island = *SaveData_Cragmere::Instance();
    island.SetReposit(answer.BattlemapReposit());
    island.SetUnPlugMap(answer.BattlemapWorldInfo());
    island.SetReward(answer.BattlemapReward());
    island.SetWinData(answer.BattlemapWinner());
}

void ApplyCharacterInfo(const nsProtocol_HTTP::S2C_CharacterInfo_4& answer) {
    const nsProtocol_HTTP::PvPEventCommon* event = answer.PvPEvent();
    SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
    // The event part may be absent. The points then start at the value from the Etc table instead
    // of 0, while wins, losses and plays start at 0.
    ladders.SetPoint(ePVP_TYPE::event_pvp, event ? event->PvPPoint() : EtcInt(kEtcEventPvpStartPoints));
    ladders.SetWinCnt(ePVP_TYPE::event_pvp, event ? event->PvPWinCnt() : 0);
    ladders.SetLoseCnt(ePVP_TYPE::event_pvp, event ? event->PvPLoseCnt() : 0);
    SaveData_Stage::Instance()->SetPlayCnt(eSTAGE_TYPE::event_Pvp, event ? event->PvPCnt() : 0);

    SaveData_Entity::Instance()->SetData_Zibbet(answer.Zibbet());
    // Without a box in the answer the state is still overwritten, with 1, 0, 0, so nothing from an
    // earlier account load stays behind.
    if (const nsProtocol_HTTP::LuckyBoxCommon* box = answer.LuckyBoxCommon())
        SaveData_Inven::Instance()->SetLuckBoxCommon(*box);
    else
        SaveData_Inven::Instance()->SetLuckBoxCommon(1, 0, 0);
    SaveData_Guild::Instance()->gsn = answer.GSN();
    SaveData_Gacha::Instance()->SetData_Discount(answer.GachaInfo());
    // The spending totals and the ids of the rewards already received are handed over in one call.
    // Later answers update the totals through UpdateSpendEvents.
    SaveData_Event::Instance()->CostEvent.SetData(answer.AchieveInfo(), answer.RecvCostEventListIDs());
}
