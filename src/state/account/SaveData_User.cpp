/*
 * Stores the account's profile and derives everything about levels from the total experience.
 * Level, progress and span are computed from the experience table on each call, so a change of exp
 * needs no further step. Cleared guides are kept as a list of IDs, and camp buffs as records found
 * by index.
 */
#include "state/account/SaveData_User.h"

#include <algorithm>

#include "protocol/common_generated.h"
#include "tables/TableMgr.h"
#include "tables/creature/ExpTable.h"
#include "tables/text/LocalTutoTable.h"

namespace {
const ExpTable& Exp() {
    // The tables must be loaded before a level is asked for.
    return *TableMgr::Instance()->expTable;
}
}  // namespace

void SaveData_User::SetNickName(const std::string& name) {
    nickName = name;
    SetNotify(true);
}

void SaveData_User::SetExp(int64_t value) {
    // AddExp sums in 64 bits, so a total that is too large arrives here intact: 2147483000 plus
    // 1000 is stored as 2147483647. A negative total becomes 0.
    exp = static_cast<int32_t>(std::clamp<int64_t>(value, 0, INT32_MAX));
    SetNotify(true);
}

void SaveData_User::SetTutoIdx(int32_t step) {
    tutoIdx = step;
    SetNotify(true);
}

// Replaces the whole list without a call to SetNotify, while AddSubTutoClearIdx appends one ID and
// notifies.
void SaveData_User::SetSubTutoClearIdx(MessageList<int32_t> ids) {
    subTuto_ClearList = ids.Numbers();
}

void SaveData_User::AddSubTutoClearIdx(int32_t id) {
    subTuto_ClearList.push_back(id);
    SetNotify(true);
}

void SaveData_User::SetCampBuffList(MessageList<nsProtocol_HTTP::CampBuffCommon> buffs) {
    Assign(campBuffDataList, buffs);
}

void SaveData_User::SetCampBuffData(const nsProtocol_HTTP::CampBuffCommon& buff) {
    // A buff with a new index gets its entry here first, so the server may send one that the list
    // did not contain.
    GetCampBuffData(buff.Idx())->SetData(buff);
}

bool SaveData_User::IsClear_SubTuto(int32_t id) const {
    return std::find(subTuto_ClearList.begin(), subTuto_ClearList.end(), id) != subTuto_ClearList.end();
}

// One cleared guide with that open type is enough. IDs without a table record are passed over.
bool SaveData_User::IsClear_SubTuto(eTUTO_OPEN_TYPE openType) const {
    return std::any_of(subTuto_ClearList.begin(), subTuto_ClearList.end(), [&](int32_t id) {
        const LocalTutoRecord* record = TableMgr::Instance()->localTutoTable->GetRecord(id);
        return record && record->openType == openType;
    });
}

std::shared_ptr<CampBuffData> SaveData_User::GetCampBuffData(int32_t idx) {
    return FindOrAdd(campBuffDataList, &CampBuffData::idx, idx);
}

int32_t SaveData_User::GetLevel() const {
    return Exp().GetLevel(eEXP_KIND::user, exp);
}

int32_t SaveData_User::GetMaxLevel() const {
    return Exp().GetMaxLv(eEXP_KIND::user);
}

int32_t SaveData_User::GetCurExp() const {
    return Exp().GetCurExp(eEXP_KIND::user, exp);
}

int32_t SaveData_User::GetMaxExp() const {
    // The span belongs to the current level, so it can change as soon as exp crosses into the next
    // one.
    return Exp().GetMaxExp(eEXP_KIND::user, GetLevel());
}
