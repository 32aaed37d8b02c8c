/*
 * Checks the interface that hangs on creatures: the hp bar, rising numbers, speech bubbles, flying
 * coins and the camera's close-up. The fixture loads a scene with a world camera and a separate
 * interface camera, and the tests then let time pass and read positions and texts off the live
 * panels. Panels follow the creature's position frame by frame, so a test must wait at least a
 * frame after a change before it looks. Creatures are pooled, so what a closed one leaves behind
 * could reach the next.
 */
#include "../GameFixture.h"
#include "base/ResUtil.h"
#include "battle/creature/EntityMgr.h"
#include "engine/anim/SkeletonData.h"
#include "engine/gfx/Camera.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rect.h"
#include "engine/ui/Text.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/PotencyTable.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIPanelHp.h"
#include "ui/panels/UIPanelText.h"
#include "ui/panels/UIPanel_TargetMove.h"

namespace {
using Texts = std::vector<std::string>;

/// The real templates, over a world that is 10 units high.
class EntityPanelTest : public GameFixture {
protected:
    // The main camera hides the UI layer and the second one, drawn after it, sees just that layer.
    // The panels need both this pair and the UIScene.
    EntityPanelTest() {
        Write("Field",
              "{'children': [{'class': 'CameraControl_Turn_2D', 'children': [{'name': 'shake', 'type': "
              "'camera', 'tag': 'MainCamera', 'hides': 'UI'}]}, {'type': 'camera', "
              "'sees': 'UI', 'order': 1},"
              "{'from': 'UI/Frame/Scene', 'class': 'UIScene'}]}");
        ResUtil::Create("Field");
        Wait(kFrame);
    }
    static Entity* Glim() {
        auto data =
            std::make_shared<EntityData>(eTEAM::user, TableMgr::Instance()->entityTable->GetRecord(10012), 1);
        // The hp must be filled before the creature is created and a bar reads it.
        data->ResetData();
        return EntityMgr::Instance()->Create(data, {2, 0}, {}, Turn2D_EntityCreate_UI());
    }
    // Texts come in tree order, which the tests take as the order of appearance.
    static Texts Numbers() {
        Texts shown;
        for (UIPanelText* text : UIPanel::Instance()->Object()->GetAllInTree<UIPanelText>(false))
            shown.push_back(text->textDest->GetText());
        return shown;
    }
};
}  // namespace

TEST_F(EntityPanelTest, TheBarFollowsItsCreatureAndShowsItsHpAndBuffs) {
    Entity* creature = Glim();
    EntityData& data = *creature->getData();
    creature->getPanel()->ShowHpPanel({0, 10}, "UI/Panel/UIPanelHp_player");
    UIPanelHp& bar = *creature->getPanel()->getHpPanel();
    data.SetHp(data.GetMaxHp() / 4);
    for (eSTAT stat : {eSTAT::maxHp, eSTAT::def, eSTAT::noHeal})
        data.getBattleBuff()->AddBuff({ePOTENCY_TYPE::debuff, stat, 0, 1});
    Wait(kFrame);
    const Vec3 head = creature->getModel()->GetDummyPos(eDUMMY::hud);
    // The world's 10 units fill 720 interface units, hence 72 for each one; the 10 on top is the
    // offset passed to ShowHpPanel.
    EXPECT_NEAR((bar.Object()->GetRect()->AnchoredPosition() - Vec2{head.x * 72, head.y * 72 + 10}).Length(),
                0, 0.5);
    EXPECT_FLOAT_EQ(bar.imgHp->FillAmount(), 0.25f);
    EXPECT_EQ(bar.efTr->GetAllInTree<UIBattleBuffSlot>(false).size(), 2u) << "maxHp has no sign";

    // At x = 50 the creature is far outside the view and just the bar's content is switched off.
    // The panel stays open, so it can come back when the creature returns to 0.
    for (auto [x, isShown] : {std::pair{50.0f, false}, {0.0f, true}}) {
        creature->SetPos({x, 0});
        Wait(kFrame);
        EXPECT_EQ(bar.content->IsActive(), isShown);
    }
    creature->Close();
    EXPECT_FALSE(bar.isOpen());
}

TEST_F(EntityPanelTest, NumbersRiseOneAfterTheOtherAndDoNotPassToTheNextCreature) {
    Entity* creature = Glim();
    for (const char* number : {"1", "2", "3"}) creature->getPanel()->AddText(number, eFONT_TYPE::normal);
    // The numbers are queued: after 0.1 seconds the first is up, and by 0.15 the second has
    // followed.
    Wait(0.1f);
    EXPECT_EQ(Numbers(), Texts{"1"});
    Wait(0.05f);
    EXPECT_EQ(Numbers(), (Texts{"1", "2"}));
    // Closes the creature while "3" is still waiting in its queue.
    creature->Close();
    // Long enough for the two visible numbers to end by themselves, so any text seen later must
    // come from the old queue.
    Wait(1.5f);
    // The pool hands back the same object, which is what could let the leftover "3" appear over a
    // new creature.
    EXPECT_EQ(Glim(), creature);
    Wait(0.5f);
    EXPECT_EQ(Numbers(), Texts{});
}

TEST_F(EntityPanelTest, UnderAHailOfBlowsTheLatestFourNumbersStandInLines) {
    Entity* creature = Glim();
    for (const char* number : {"1", "2", "3", "4", "5", "6"})
        creature->getPanel()->AddText(number, eFONT_TYPE::normal);
    // By now all six have been shown, and the limit of four has pushed out "1" and "2".
    Wait(0.8f);
    ASSERT_EQ(Numbers(), (Texts{"3", "4", "5", "6"}));
    const auto texts = UIPanel::Instance()->Object()->GetAllInTree<UIPanelText>(false);
    const auto height = [&](size_t i) { return texts[i]->Object()->GetRect()->AnchoredPosition().y; };
    // An older number stands higher, at least 30 units above the one that came after it, so lines
    // do not overlap.
    for (size_t i = 1; i < texts.size(); ++i) EXPECT_GT(height(i - 1), height(i) + 30);
}

TEST_F(EntityPanelTest, ABubbleAndACoinCloseThemselves) {
    int arrived = 0;
    UIPanelBubble* bubble = UIPanel::Instance()->OpenBubble({}, "Hello", {0, 0, 0});
    UIPanel_TargetMove* coin = UIPanel::Instance()->OpenGoldMove({}, {5, 1}, [&] { ++arrived; });
    // At 2.9 seconds the coin has landed and called back exactly once, while the bubble is still
    // up; the bubble closes between 2.9 and 3.1 seconds.
    Wait(2.9f);
    EXPECT_EQ(arrived, 1);
    EXPECT_FALSE(coin->isOpen());
    EXPECT_NEAR((coin->Object()->GetRect()->AnchoredPosition() - Vec2{260, 72}).Length(), 0, 0.5);
    EXPECT_TRUE(bubble->isOpen());
    Wait(0.2f);
    EXPECT_FALSE(bubble->isOpen());
}

TEST_F(EntityPanelTest, ACloseUpEndsInTheViewThatTheSceneWasLoadedWith) {
    Entity* creature = Glim();
    // "cin" brings the view to a size of 4, and "cout" returns it to 5, half of the 10 units that
    // the world is high. The 0.5 second wait outlasts the 0.25 given in the event.
    for (auto [event, size] : {std::pair{"cin", 4.0f}, {"cout", 5.0f}}) {
        creature->getAttack()->SkillAttack_Event(creature->Object(), {0, event, 0.25f}, nullptr, nullptr);
        Wait(0.5f);
        EXPECT_EQ(Camera::Main()->OrthographicSize(), size) << event;
    }
    EXPECT_EQ(Camera::OfLayer(creature->Object()->Layer()), Camera::Main())
        << "the interface's camera sees its one layer";
}
