/*
 * Builds cells, bars and displays from their assets in a logged-in game, opens reward dialogs, and
 * compares what they show with the data they were given. The constructor logs in and then opens a
 * backdrop page, under which Make places each widget. Most checks go through Read, which turns a
 * hidden text into an empty string, so one comparison covers both wording and visibility. Widgets
 * that follow the wallet or run over time are given time with See, WaitUntil or Pass before their
 * end state is checked.
 */
#include "../PlayFixture.h"
#include "base/ResUtil.h"
#include "battle/creature/Entity.h"
#include "core/GameText.h"
#include "core/rules/Define.h"
#include "dev/Gallery.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/DeckSaveDataGroup.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/ItemSaveData.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/base/UIPopup.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/cells/UISkillSlot.h"
#include "ui/dialogs/UIDetailDlg.h"
#include "ui/dialogs/UIRewardListDlg.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/displays/UIShowExp.h"
#include "ui/displays/UIShowStatSlot.h"
#include "ui/displays/UIShowWealth_Heart.h"
#include "ui/team/UIDeckSlotGroup.h"
#include "ui/team/UIDeckTabGroup.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
// kGlim and kGlimmer are creatures, the other three are items, and all of them have to exist in
// the loaded tables. The tests use 7654321 as an index or slot that nothing has.
constexpr int32_t kGlim = 10012, kGlimmer = 10013, kGlimPiece = 1001, kFood = 3001, kRibbon = 50111;

class CellTest : public PlayFixture {
protected:
    CellTest() {
        LogIn();
        m_page = Gallery::Open("UI/Kit/Backdrop");
    }
    // The asset must be named like the class T. One with another name, like UISkillSlot_Up, has to
    // go to CreateUI directly.
    template <class T>
    T* Make(const std::string& folder) {
        return ResUtil::CreateUI<T>(folder + TypeName<T>(), m_page);
    }
    /// What the player reads; nothing when the text is hidden.
    static std::string Read(const Text* text) { return text->IsShown() ? text->GetText() : ""; }
    static const ItemRecord* Item(int32_t index) { return TableMgr::Instance()->itemTable->GetRecord(index); }

    Ref<SceneObject> m_page;
};
}  // namespace

TEST_F(CellTest, AnItemShowsItsCountAndEquipmentItsLevel) {
    auto* cell = Make<UIItemSlot>("UI/Slot/");
    // The mark is set before Open on purpose: opening the cell for an item has to clear it.
    cell->SetNew(true);
    cell->Open(Item(kFood), 1200);
    EXPECT_EQ(Read(cell->textCount), "1,200");
    EXPECT_FALSE(cell->New->IsActive());
    // The same cell opens again with an amount of 0, so the 1,200 from before has to disappear.
    cell->Open_ShopSlot({eASSET_KIND::item, kFood, 0});
    EXPECT_EQ(Read(cell->textCount), "");

    const auto ribbon = std::make_shared<ItemSaveData>();
    ribbon->SetData(1, kRibbon, 0, 1);
    cell->Open(ribbon);
    // Both texts are joined, so a count that shows beside the level fails the check too.
    EXPECT_EQ(Read(cell->textLv) + Read(cell->textCount), "Lv.1");

    cell->Open(Item(kGlimPiece), 3);
    EXPECT_EQ(cell->backGround->index, 1) << "the background of sol";
    EXPECT_FALSE(cell->frameGrade->imgList[0]->IsActive()) << "the ribbon's frame is gone";
}

TEST_F(CellTest, OneRewardOpensTheDetailAndMoreOpenTheListWithoutUnknownItems) {
    UIPopup* popup = UIPopup::Instance();
    // An empty list opens no dialog, and the caller gets null.
    EXPECT_FALSE(popup->OpenDlg(std::vector<RewardData>{}));
    auto* detail =
        dynamic_cast<UIDetailDlg*>(popup->OpenDlg(std::vector<RewardData>{{eASSET_KIND::item, kFood, 2}}));
    ASSERT_TRUE(detail);
    EXPECT_EQ(Read(detail->textDest), Item(kFood)->getName());
    Press("UIDetailDlg/btnClose0");

    // The unknown item is dropped and the others keep their order, so cell 0 is the creature,
    // whose record names kGlimPiece, and cell 1 is the gold.
    popup->OpenDlg(std::vector<RewardData>{
        {eASSET_KIND::item, 7654321, 1}, {eASSET_KIND::zibbet, kGlim, 1}, {eASSET_KIND::gold, 0, 2500}});
    const auto cells = WaitFor<UIRewardListDlg>()->attachSlot->GetAllInTree<UIRewardSlot>(false);
    ASSERT_EQ(cells.size(), 2u);
    EXPECT_EQ(cells[0]->zibbetSlot->getRecord()->zibbetidx, kGlimPiece);
    EXPECT_EQ(Read(cells[1]->textCount), "2,500");
    EXPECT_FALSE(IsShown("btnOk"));
    Press("btnCenter");
    WaitForClosed<UIRewardListDlg>();
}

TEST_F(CellTest, ExperienceCountsUpOnlyFromAnEarlierLevel) {
    auto* bar = Make<UIShowExp>("UI/Show/");
    // The bar counts from level 5 up to 7 and ends at 25 of 100, which is a fill of 0.25.
    bar->Open(7, 30, 25, 100, 5, 0.5f);
    for (const char* level : {"Lv.5", "Lv.6", "Lv.7"}) See(level);
    WaitUntil("the count-up's end", [&] { return bar->getIsTweenStop(); });
    EXPECT_FLOAT_EQ(bar->imgExp->FillAmount(), 0.25f);
    EXPECT_EQ(Read(bar->textExp), "25 / 100");

    // The second Open comes while the first count-up is still under way and has to stop it, or the
    // level would be overwritten within the 0.3 seconds. An earlier level of -1 asks for no
    // count-up, and a need of 0 shows a full bar with the text for the highest level.
    bar->Open(7, 30, 25, 100, 5, 0.5f);
    bar->Open(9, 30, 0, 0, -1, 0);
    Pass(0.3f);
    EXPECT_TRUE(bar->getIsTweenStop());
    EXPECT_EQ(bar->imgExp->FillAmount(), 1);
    EXPECT_EQ(Read(bar->textLv) + Read(bar->textExp), "Lv.9" + GetText(kTextMax));
}

TEST_F(CellTest, StatsShowRatesAsPercentAndTheirBonus) {
    // Rates are held in tenths of a percent: 155 is 15.5%, and 520 over a base of 500 is a bonus
    // of 20, shown as 2%. No bonus is shown when the base is 0 or when the value is below it, as
    // with 900 of 1000.
    const struct {
        eSTAT stat;
        float value, base;
        const char* text;
    } rows[] = {
        {eSTAT::criRate, 155, 0, "15.5%"},
        {eSTAT::cri_dmg, 520, 500, "152% <color=#65FF00>(+2%)</color>"},
        {eSTAT::atk, 1234, 1000, "1,234 <color=#65FF00>(+234)</color>"},
        {eSTAT::atk, 900, 1000, "900"},
    };
    auto* line = Make<UIShowStatSlot>("UI/Show/");
    for (const auto& row : rows) {
        line->SetStatValue(row.stat, row.value, row.base);
        EXPECT_EQ(Read(line->textValue), row.text);
    }
}

TEST_F(CellTest, StaminaFollowsTheWalletAndCountsDownBelowItsLimit) {
    auto* hearts = Make<UIShowWealth_Heart>("UI/Show/");
    const auto limit = static_cast<int>(Define::GetMaxHeart());
    // The widget is not told of the change and has to follow the wallet by itself. The remaining
    // time shows one below the limit and is hidden at the limit.
    for (int held : {limit, limit - 1}) {
        SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::heart, held);
        See(std::to_string(held) + "/" + std::to_string(limit));
        EXPECT_EQ(hearts->textRemainTime->IsShown(), held < limit);
    }
}

TEST_F(CellTest, ASkillWaitsForItsGradeAndReusesItsFloatingTexts) {
    const auto creature = Sample::Creature();
    // At grade 2 the skill at 2 is still disabled and the one at 1 is not. One cell shows both, so
    // the second Open has to undo the disabled state of the first.
    creature->grade = 2;
    auto* cell = ResUtil::CreateUI<UISkillSlot>("UI/Slot/UISkillSlot_Up", m_page);
    cell->Open(creature, 2);
    EXPECT_TRUE(cell->isDisable());
    EXPECT_FALSE(cell->isUp());
    cell->Open(creature, 1);
    EXPECT_FALSE(cell->isDisable());

    const int children = cell->Object()->ChildCount();
    // Two texts float at the same time and need two objects. After 1.5 seconds they are free
    // again, so the third call takes one of them and the count stays at two more, not three.
    cell->SetUpText();
    cell->SetUpText();
    Pass(1.5f);
    cell->SetUpText();
    EXPECT_EQ(cell->Object()->ChildCount(), children + 2);
}

TEST_F(CellTest, ADisplayHoldsOneCreatureOnAStageOfItsOwn) {
    auto *view = Make<UIShowEntityRT>("UI/Show/"), *other = Make<UIShowEntityRT>("UI/Show/");
    other->Open(kGlim);
    // Each known creature replaces the one before it. The unknown index changes nothing, so
    // kGlimmer stays as the single child of `attach`.
    for (int32_t index : {kGlim, kGlimmer, 7654321}) view->Open(index);
    view->SetFloorEffect("Fx/Etc/eff_lobby");
    view->SetFloorEffect("Fx/Etc/eff_lobby");
    EXPECT_EQ(view->attach->ChildCount(), 1);
    EXPECT_EQ(view->effectAttach->ChildCount(), 2);
    EXPECT_EQ(view->getEntity()->getData()->getEntityRecord()->index, kGlimmer);
    // Both displays lie on the same page, yet their creatures stand more than 5 units apart.
    EXPECT_GT((view->getEntity()->getPos() - other->getEntity()->getPos()).Length(), 5);

    // A Ref turns empty when its object is destroyed, so this shows that the creature goes
    // together with its display.
    const Ref<Entity> creature = view->getEntity();
    view->Object()->Destroy();
    EXPECT_FALSE(creature);
}

TEST_F(CellTest, TeamTabsReportTheSelectedTeamAndTheBoardFindsItsCreatures) {
    auto* tabs = Make<UIDeckTabGroup>("UI/Show/");
    StageRecord island;
    island.stageType = eSTAGE_TYPE::cragmere;
    std::vector<int> told;
    // Open itself reports team 0, and the press on the last tab then reports team 1.
    tabs->Open(&island, [&](UIDeckTabSlot* tab) { told.push_back(tab->getTeamNumber()); });
    Press(tabs->Object()->GetAllInTree<UIDeckTabSlot>().back());
    EXPECT_EQ(told, (std::vector{0, 1}));

    const auto team = std::make_shared<DeckSaveDataGroup>();
    // Team positions count from 1 and the board's list from 0, so position 5 is deckSlotList[4].
    // Position 6 names a creature that nobody owns, and its slot stays without one.
    team->GetDeckData(5)->entitySlot = Sample::Creature()->slotIdx;
    team->GetDeckData(6)->entitySlot = 7654321;
    auto* board = Make<UIDeckSlotGroup>("UI/Show/");
    board->Open(team);
    EXPECT_EQ(board->GetDeck(Sample::Creature()->slotIdx), board->deckSlotList[4].Get());
    EXPECT_TRUE(board->deckSlotList[4]->showEntity->getEntity());
    EXPECT_FALSE(board->deckSlotList[5]->showEntity->getEntity());
    board->SelectLineSlot(1);
    for (int i = 0; i < 9; ++i) EXPECT_EQ(board->deckSlotList[i]->isSelect(), i >= 3 && i <= 5) << i;
}
