/*
 * Builds a modifier from a buff piece, taking its value at the given level.
 */
#include "state/creature/EntityBuffStat.h"

#include "tables/creature/BuffTable.h"

EntityBuffStat::EntityBuffStat(const BuffPieceRecord& piece, int32_t level)
    : EntityBuffStat(piece.stat, piece.calType, piece.GetValue(level), piece.target, piece.targetInfo) {}
