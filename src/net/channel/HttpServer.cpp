#include "net/channel/HttpServer.h"

#include "core/files/StringEasyFileSave.h"
#include "engine/core/Log.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Notification.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_ServerData.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "state/device/SaveData_Local.h"
#include "state/device/SaveData_Option.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/shop/SaveData_Shop.h"
#include "state/social/SaveData_Chat.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"

namespace {
/// In memory alone, in this order.
template <class... Sets>
void Add(std::vector<std::unique_ptr<ISaveDataControl>>& list) {
    (list.push_back(std::make_unique<SaveDataControl<Sets>>()), ...);
}
}  // namespace

void HttpServer::Init() {
    const auto files = std::make_shared<StringEasyFileSave>();
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Local>>("local", files, true));
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Option>>("option", files, true));
    m_saveDataList.push_back(std::make_unique<SaveDataControl<SaveData_Deck>>("deck", files, true));
    Add<SaveData_Stage, SaveData_Quest, SaveData_Entity, SaveData_Post, SaveData_User, SaveData_Inven,
        SaveData_Wealth, SaveData_ServerData, SaveData_Tamer, SaveData_Gacha, SaveData_Attendance,
        SaveData_Pvp, SaveData_Guild, SaveData_Notification, SaveData_Shop, SaveData_Chat, SaveData_Event,
        SaveData_Cragmere>(m_saveDataList);
    Log::Missing("HttpServer::Init : requests");
    LoadFile();
}
