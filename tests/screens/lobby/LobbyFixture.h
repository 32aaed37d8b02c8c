#pragma once
#include "../../GameFixture.h"
#include "../../Player.h"
#include "core/GameText.h"
#include "core/SettingData.h"
#include "engine/data/Format.h"
#include "engine/ui/Text.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/device/SaveData_Deck.h"
#include "state/shop/SaveData_Gacha.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/EtcTable.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIPopup.h"

/// The real lobby and its home page, without a server. Empty pages stand in for the screens that it leads to.
class LobbyFixture : public GameFixture, protected Player {
protected:
    static constexpr int32_t kExpOfVeteran = 1000000, kStepAfterTutorial = 100;

    LobbyFixture() {
        using namespace DlgPath;
        for (const char* path : {kPost, kQuest, kInven, kGuildMain, kGuildSelect})
            Write(path, "{'from': 'UI/Frame/TabPage', 'class': 'UILobbyDlg'}");
        for (const char* path : {kZibbet, kUserInfo, kAttendance, kGacha, kEventGacha, kBattleSelect,
                                 kAdventure, kEventStageSelect, kNestStage, kPvpSelect, kPvp, kTowerPvp})
            Write(path, "{'from': 'UI/Frame/Page', 'class': 'UILobbyDlg'}");
        Manager::Instance();
        app.Step(kFrame);  // the tables load
        user().exp = kExpOfVeteran;
        user().tutoIdx = kStepAfterTutorial;
        SaveData_Gacha::Instance()->isRecevePickupInfo = true;
    }

    void Enter() {
        Manager::Instance()->OpenLobbyScene();
        Pass(1);
    }
    static UILobbyScene& lobby() { return *UILobbyScene::Instance(); }
    static SaveData_User& user() { return *SaveData_User::Instance(); }
    static SettingData& setting() { return *Manager::Instance()->settingData; }
    static void SetEtc(int32_t index, float value) {
        Edit(TableMgr::Instance()->etcTable->GetRecord(index)).etcData = value;
    }
    /// Gives the player a creature on that place of the adventure team.
    static void AddToTeam(int32_t place, int32_t creatureId) {
        auto creature = std::make_shared<EntitySaveData>(place);
        creature->tableIdx = creatureId;
        creature->grade = 1;
        SaveData_Entity::Instance()->dataList.push_back(creature);
        SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy)->GetDeckData(place)->entitySlot =
            place;
    }

    /// The names of the open screens in lower case, such as "uihomedlg uipvpdlg", once they have come to
    /// rest.
    static std::string Screens() {
        Pass(0.5f);
        std::string names;
        for (const PoolObject<UIDialog>& entry : lobby().getDlgPool()->getActiveList())
            names += (names.empty() ? "" : " ") + entry.resKey.substr(entry.resKey.rfind('/') + 1);
        return names;
    }
    /// What the open message box says; empty without one. The box is closed.
    static std::string TakeMessage() {
        auto* box = UIPopup::Instance()->GetOpenDlg<UIMsgBoxDlg>();
        std::string text = UIDialog::IsOpen(box) ? box->textDest->GetText() : "";
        UIPopup::Instance()->AllClose();
        Pass(0.3f);
        return text;
    }
};
