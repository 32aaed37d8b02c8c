/*
 * Shows or hides a creature's growth dots. Open stores the creature and refreshes, and one test,
 * chosen by AlramType, decides for all the bound images.
 */
#include "screens/lobby/alarms/UIAlram_ZibbetInfo.h"

#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/res/Template.h"
#include "state/creature/SaveData_Entity.h"

namespace {
const Registered<UIAlram_ZibbetInfo> registered;
}  // namespace

void UIAlram_ZibbetInfo::Widgets(Binder& bind) {
    bind("imgAlarm", Alram)("AlramType", AlramType);
}

void UIAlram_ZibbetInfo::OnCreate() {
    Watch<SaveData_Entity>();
}

void UIAlram_ZibbetInfo::Open(std::shared_ptr<EntitySaveData> creature) {
    entitySaveData = std::move(creature);
    ResetData();
}

bool UIAlram_ZibbetInfo::IsShowAlram() const {
    // Before Open, or after opening with null, the dots stay dark.
    if (!entitySaveData) return false;
    const EntitySaveData& creature = *entitySaveData;
    switch (AlramType) {
        case eALRAM_TYPE::skillUp:
            return creature.CheckSkillUp();
        case eALRAM_TYPE::evole:
            return creature.CheckEvol();
        case eALRAM_TYPE::gradeUp:
            // At the top grade, pieces no longer count. Below it, 30 held of 30 needed lights the
            // dot and 29 doesn't.
            return creature.grade < EntitySaveData::GetMaxGrade &&
                   creature.GetHaveTotalPiece() >= creature.GetUpNeedPiece();
    }
    Log::Error("none eALRAM_TYPE : " + EnumName(AlramType));
    return false;
}
