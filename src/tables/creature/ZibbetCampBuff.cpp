/*
 * Takes away one matching id at most, so an equal buff from another neighbour stays.
 */
#include "tables/creature/ZibbetCampBuff.h"

#include <algorithm>

void ZibbetCampBuff::RemoveBuff(int32_t id) {
    const auto buff = std::find(buffList.begin(), buffList.end(), id);
    if (buff != buffList.end()) buffList.erase(buff);
}
