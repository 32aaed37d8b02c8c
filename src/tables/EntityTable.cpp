#include "tables/EntityTable.h"

#include "tables/TableBody.h"

template class TTableBase<EntityRecord>;
