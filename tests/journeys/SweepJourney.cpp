/*
 * Sweeps a cleared stage with tickets from its ready screen, checks the rewards while they are
 * still arriving, and walks back to the home page.
 */
#include "../PlayFixture.h"
#include "screens/lobby/home/UIHomeDlg.h"
#include "state/item/SaveData_Inven.h"

class SweepJourney : public PlayFixture {};

TEST_F(SweepJourney, APlayerSweepsAClearedStageThreeTimesAndWalksHome) {
    constexpr int32_t kTicket = 4101;
    Use("mid");
    OpenScene();
    const int64_t gold = account().gold;
    // Each sweep uses up a ticket, so the rest of the test makes no sense with fewer than three.
    ASSERT_GE(SaveData_Inven::Instance()->GetHaveCount(kTicket), 3);

    Press("btnAdventure");
    Press("btnAdvent");
    Press("btnArrowLeft");
    Press("stage2");
    Press("BtnClear");
    for (int i = 0; i < 3; ++i) Press("btnRight");
    Press("UIStageClearDlg/btnClear");
    Pass(1.5f);
    EXPECT_EQ(FindAll("UIStageClearSlot").size(), 2u);  // they come a second apart
    // Two sweeps are in by now, so half of the gain is one slot's gold: a gain of 240 must show as
    // 120.
    EXPECT_EQ(TextOf("UIStageClearSlot/attachSlot"), std::to_string((account().gold - gold) / 2));

    Press("UIStageClearResultDlg/btnClose0");
    EXPECT_EQ(standIn().handled[Id::eC2S_UseClearTicket], 3);
    EXPECT_GT(account().gold, gold);

    Press("UIStageReadyDlg_Renew/btnClose");
    See("1-2");
    Press("UIAdventureDlg/btnClose");
    Press("UIBattleSelectDlg/btnClose");
    WaitFor<UIHomeDlg>();
    ExpectInStep();
}
