/*
 * Fills the list of the player's data sets and then has their files loaded. Three sets are built
 * with a name and a common file store; the others, added through `Add`, get neither.
 */
#include "net/HttpServer.h"

#include "core/StringEasyFileSave.h"
#include "engine/core/Log.h"
#include "state/SaveData_Attendance.h"
#include "state/SaveData_Chat.h"
#include "state/SaveData_Cragmere.h"
#include "state/SaveData_Deck.h"
#include "state/SaveData_Entity.h"
#include "state/SaveData_Event.h"
#include "state/SaveData_Gacha.h"
#include "state/SaveData_Guild.h"
#include "state/SaveData_Inven.h"
#include "state/SaveData_Local.h"
#include "state/SaveData_Notification.h"
#include "state/SaveData_Option.h"
#include "state/SaveData_Post.h"
#include "state/SaveData_Pvp.h"
#include "state/SaveData_Quest.h"
#include "state/SaveData_ServerData.h"
#include "state/SaveData_Shop.h"
#include "state/SaveData_Stage.h"
#include "state/SaveData_Tamer.h"
#include "state/SaveData_User.h"
#include "state/SaveData_Wealth.h"

namespace {
/// In memory alone, in this order.
template <class... Sets>
void Add(std::vector<std::unique_ptr<ISaveDataControl>>& list) {
    (list.push_back(std::make_unique<SaveDataControl<Sets>>()), ...);
}
}  // namespace

// Meant to run once: it appends without clearing the list, so a second call would add each set
// again.
void HttpServer::Init() {
    // One store serves all three sets below, which differ by name.
    const auto files = std::make_shared<StringEasyFileSave>();
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Local>>("local", files, true));
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Option>>("option", files, true));
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Deck>>("deck", files, true));
    // Expands to one push_back for each type, from left to right, so the order written here is the
    // order in the list.
    Add<SaveData_Stage, SaveData_Quest, SaveData_Entity, SaveData_Post, SaveData_User, SaveData_Inven,
        SaveData_Wealth, SaveData_ServerData, SaveData_Tamer, SaveData_Gacha, SaveData_Attendance,
        SaveData_Pvp, SaveData_Guild, SaveData_Notification, SaveData_Shop, SaveData_Chat, SaveData_Event,
        SaveData_Cragmere>(m_saveDataList);
    Log::Missing("HttpServer::Init : requests");
    // Comes last, when the list is complete.
    LoadFile();
}
