#include "tables/StatData.h"

void StatData::Fields(Archive& a) {
    a("stat", stat)("data", data)("dataLv", dataLv)("starLv", starLv)("strenLv", strenLv);
}
