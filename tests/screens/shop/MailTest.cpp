/*
 * Plays the mailbox from the player's side, by pressing its buttons and reading its texts. Each
 * test sets up the account and delivers its mails before it opens the box, where the rows count
 * from the newest mail down. A refused mail keeps its row, which decides the row that the next
 * press has to name.
 */
#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "state/item/SaveData_Inven.h"
#include "tables/base/Etc.h"
#include "ui/dialogs/UIDetailDlg.h"

namespace {
constexpr int32_t kTextStackFull = 1021069, kTextAllTaken = 5000055, kTextNoMail = 40361;
constexpr int32_t kNothing = 0, kGold = 90001, kSouls = 90008, kFood = 3001, kPowder = 3201, kRibbon = 50111;

class MailTest : public PlayFixture {
protected:
    MailTest() {
        Use("mid");
        account().mail.clear();
    }
    /// Each mail is newer than the one before.
    void Deliver(int32_t item, int32_t count) { account().AddMail(1, item, count, ++m_time); }
    void OpenMailbox() {
        OpenScene();
        Press("tab2");
    }

    int64_t m_time = 1750000000;
};
}  // namespace

TEST_F(MailTest, TheNewestMailComesFirstAndIsTakenOrDeleted) {
    Deliver(kNothing, 0);
    Deliver(kFood, 7);
    OpenMailbox();
    const int food = Have(kFood);
    See("2/100");

    Press("UIPostDlg/#0/btnClick");
    Press("UIDetailDlg/btnClose0");
    EXPECT_EQ(Have(kFood), food + 7);

    Press("UIPostDlg/#0/btnClick");
    See(kTextNoMail);
    EXPECT_FALSE(CanPress("btnAllRec"));
    ExpectInStep();
}

TEST_F(MailTest, LettersAndGiftsThatDoNotFitWholeIntoTheirStackStay) {
    // The 10 that arrive last would make 10000 and are refused. Taking all then fits one 5 (9995)
    // but not the other, so the letter and two powder mails stay.
    account().SetCount(kPowder, 9990);
    for (int32_t item : {kGold, kNothing, kFood, kPowder, kPowder}) Deliver(item, 5);
    Deliver(kPowder, 10);
    OpenMailbox();

    Press("UIPostDlg/#0/btnClick");
    See(kTextStackFull);
    Press("btnOk");

    Press("btnAllRec");
    Press("btnOk");
    See(kTextAllTaken);
    See("3/100");
    EXPECT_EQ(Have(kPowder), 9995);
    EXPECT_FALSE(Shown<UIDetailDlg>());
    ExpectInStep();
}

TEST_F(MailTest, AFullBagRefusesEquipmentButNotGoldOrWhatStacks) {
    // The food needs its stack before the bag is full, or the mailed food would need a slot of its
    // own.
    account().AddItem(kFood, 1);
    while (std::ssize(account().items) < EtcInt(kEtcBagSize)) account().AddItem(kRibbon, 1);
    for (int32_t item : {kSouls, kGold, kFood, kRibbon}) Deliver(item, 1);
    OpenMailbox();

    Press("UIPostDlg/#0/btnClick");
    See(kTextBagFull);
    Press("UINormalDlg/btnClose0");

    for (const char* left : {"3/100", "2/100", "1/100"}) {
        Press("UIPostDlg/#1/btnClick");
        Press("UIDetailDlg/btnClose0");
        See(left);
    }
    ExpectInStep();
}
