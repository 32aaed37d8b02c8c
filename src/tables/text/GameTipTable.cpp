/*
 * Gives a tip its archive keys and looks up its title and body by text index at each call, so the
 * record itself holds no text.
 */
#include "tables/text/GameTipTable.h"

#include "core/GameText.h"
#include "tables/base/TableBody.h"

template class TTableBase<GameTipRecord>;

void GameTipRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("tipType", tipType)("titleidx", titleidx)("textIdx", textIdx)("imgPath", imgPath);
}

std::string GameTipRecord::getTitle() const {
    return GetText(titleidx);
}

std::string GameTipRecord::getDest() const {
    return GetText(textIdx);
}
