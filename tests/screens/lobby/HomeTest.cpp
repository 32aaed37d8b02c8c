/*
 * Checks the home page of the lobby: the team on show, the buttons and where they lead, the alarm
 * dots and the banner column. Most tests prepare the save data or switches, call Enter, and then
 * read the page through its slots, its open screens or its messages. Data changed while the page
 * is open reaches it through SetNotify, or when the part concerned is shown again.
 */
#include "LobbyFixture.h"
#include "base/ResUtil.h"
#include "battle/creature/Entity.h"
#include "battle/creature/EntityData.h"
#include "engine/ui/Image.h"
#include "screens/lobby/alarms/AlarmGroup.h"
#include "screens/lobby/home/UIBannerPage.h"
#include "screens/lobby/home/UIHomeDlg.h"
#include "state/account/SaveData_Quest.h"
#include "tables/creature/EntityTable.h"
#include "tables/event/BannerTable.h"
#include "ui/displays/UIShowEntity.h"
#include "ui/team/UIDeckSlot.h"

namespace {
class HomeTest : public LobbyFixture {};

TEST_F(HomeTest, TheTeamStandsWithoutGaps) {
    AddToTeam(9, 10012);
    AddToTeam(3, 10032);
    AddToTeam(5, 10022);
    SaveData_Entity::Instance()->dataList.pop_back();  // it is gone, but the deck still names it
    Enter();
    std::vector<int32_t> places;
    for (UIDeckSlot* slot : Shown<UIHomeDlg>()->deckSlotList)
        places.push_back(slot->isOpen() ? slot->saveData->slot : 0);
    // The places were filled as 9, 3, 5, and the creature of place 5 was then removed. The slots
    // come out in order of place and close up, so 3 and 9 lead and the closed ones count as 0.
    EXPECT_EQ(places, (std::vector<int32_t>{3, 9, 0, 0, 0}));
    EXPECT_FALSE(IsShown("btnNoTeam"));
}

TEST_F(HomeTest, AMemberOfTheTeamShowsItsNewFormAtOnce) {
    AddToTeam(3, 10012);
    Enter();
    const auto face = [] { return FindAll("imgTypical").at(0)->Get<Image>()->GetSprite(); };
    const auto before = face();
    // The creature is changed in place, so nothing tells the page until SetNotify marks the list
    // as changed.
    SaveData_Entity::Instance()->dataList.back()->tableIdx = 10013;
    SaveData_Entity::Instance()->SetNotify(true);
    Pass(0.1f);
    const Entity* shown = Shown<UIHomeDlg>()->deckSlotList[0]->showEntity->getEntity();
    EXPECT_EQ(shown->getData()->getEntityRecord()->index, 10013);
    EXPECT_NE(face(), before) << "it also stands for the player";
}

TEST_F(HomeTest, EachButtonLeadsOnAndBack) {
    const std::pair<const char*, const char*> rows[] = {
        {"btnZibbet", "uizibbetdlg_renew"},    {"btnPvp", "uipvpselectdlg"},
        {"btnAdventure", "uibattleselectdlg"}, {"btnBonus", "uiattendancedlg"},
        {"btnZibbetInfo", "uiuserinfodlg"},    {"btnEventGacha", "uieventgachadlg"},
        {"btnNestStage", "uineststagedlg"},    {"bannerSwipe", "uirenewgachadlg"}};
    // The loop rests for at least eight seconds in Screens. A banner that turned in that time
    // could lead elsewhere than to the gacha page.
    SetEtc(kEtcBannerSeconds, 1000);
    Enter();
    for (const auto& [button, screen] : rows) {
        Press(button);
        EXPECT_EQ(Screens(), screen);
        Press("btnClose");
        EXPECT_EQ(Screens(), "uihomedlg");
        // Closing a screen must also use up the step back that opening it left; a leftover would
        // send a later Back to the wrong place.
        EXPECT_EQ(lobby().getCommand().getCount(), 0);
    }
}

TEST_F(HomeTest, AClosedFeatureSaysSoAndHomeStays) {
    // Two switches close three buttons. They are set before Enter, so the page is built with the
    // features already off.
    SetEtc(kEtcShopOn, 0);
    SetEtc(kEtcNestOn, 0);
    Enter();
    for (const char* button : {"btnShop", "btnZeroShop", "btnNestStage"}) {
        Press(button);
        EXPECT_EQ(TakeMessage(), GetText(kTextNotReady)) << button;
        EXPECT_EQ(Screens(), "uihomedlg") << button;
    }
}

TEST_F(HomeTest, NameAndDotsFollowTheState) {
    Enter();
    EXPECT_FALSE(IsShown("tab3/imgAlarm"));
    user().SetNickName("Ada");
    SaveData_Quest* quests = SaveData_Quest::Instance();
    quests->GetQuestData(1)->state = QuestSaveData::eSTATE::reward;
    quests->SetNotify(true);
    See("Ada");
    EXPECT_TRUE(IsShown("tab3/imgAlarm"));
    EXPECT_TRUE(Manager::Instance()->alarmGroup->GetAlarm(UIShowAlarm::eALARM_TYPE::quest)->IsShowAlarm());

    // The quest changes while the bar is hidden and, unlike above, without SetNotify. The dot can
    // only go out because showing the bar refreshes it.
    lobby().SetActiveNaviBar(false);
    quests->GetQuestData(1)->state = QuestSaveData::eSTATE::progress;
    lobby().SetActiveNaviBar(true);
    EXPECT_FALSE(IsShown("tab3/imgAlarm")) << "a dot catches up when it is shown again";
}

TEST_F(HomeTest, TheBannerColumnKeepsItsTopAndTurnsTheRest) {
    Enter();
    auto* page = ResUtil::CreateUI<UIBannerPage>("UI/Lobby/UIBannerPage", lobby().popup->Object());
    page->Open(Shown<UIHomeDlg>());
    // Looks up the first child anew on each call, since turning the column puts another slot in
    // that place.
    auto first = [&] { return page->attach->Child(0)->Get<UIBannerSlot>(); };
    EXPECT_EQ(page->topSlot->getRecord()->index, 1);
    EXPECT_EQ(first()->getRecord()->index, 2);
    Swipe("UIBannerPage/attach/#1", {0, 80});
    EXPECT_EQ(first()->getRecord()->index, 3);
    // Pretends that the column has room for all its slots. UpdateList(1) would otherwise move on
    // from banner 3.
    page->showSlotCount = page->attach->ChildCount();
    page->UpdateList(1);
    EXPECT_EQ(first()->getRecord()->index, 3) << "banners that fit stand still";
    Press(first());
    EXPECT_EQ(Screens(), "uiattendancedlg");
}
}  // namespace
