#include "tables/ItemTable.h"

#include "tables/TableBody.h"

template class TTableBase<ItemRecord>;
