#include "../PlayFixture.h"
#include "dev/standin/InStep.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "state/social/SaveData_Pvp.h"

class StandInLinkTest : public PlayFixture {};

TEST_F(StandInLinkTest, ALoginBringsTheWholeSampleAccount) {
    for (const char* sample : {"mid", "rich"}) {
        SCOPED_TRACE(sample);
        LogIn(sample);
        ExpectInStep();
        // A missing record would mean that the account names a creature which the client's tables
        // do not list.
        for (const auto& creature : SaveData_Entity::Instance()->dataList) {
            EXPECT_TRUE(creature->getRecord());
            EXPECT_LE(creature->GetLevel(), EntitySaveData::GetMaxLevel());
        }
        for (const auto& item : SaveData_Inven::Instance()->dataList) EXPECT_TRUE(item->getRecord());
    }
}

TEST_F(StandInLinkTest, AClientThatDriftsIsFoundOut) {
    const std::function<void()> drifts[] = {
        [] { SaveData_Wealth::Instance()->gold += 1; },
        [] { SaveData_Wealth::Instance()->heart += 1; },
        [] { SaveData_Inven::Instance()->dataList.pop_back(); },
        [] { SaveData_Entity::Instance()->dataList[2]->skillLevel[1] += 1; },
        [] { SaveData_Pvp::Instance()->SetLoseCnt(ePVP_TYPE::event_pvp, 0); },
    };
    for (const auto& drift : drifts) {
        LogIn();
        drift();
        // The loop variable is a reference into the array, so the subtraction gives the row's
        // index.
        EXPECT_FALSE(FindDifferences(standIn()).empty()) << &drift - drifts;
    }
}
