/*
 * Declares a mission record, whose type decides how its values are read, and its table, which
 * passes a fixed data path to the base instead of inheriting the constructors.
 */
#pragma once
#include "tables/base/TTableBase.h"

enum class eSTAGE_MISSTION { none, first_clear, time_clear, tower_hp_percent, mob_kill_count, npcKind_clear };

/// A task within a stage.
struct StageMisstionRecord : RecordBase {
    eSTAGE_MISSTION mType{};
    std::vector<float> valueList;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    // A missing value counts as 0, so callers need not check the list's length.
    float GetValue(size_t i) const { return i < valueList.size() ? valueList[i] : 0; }
    std::string GetDest() const;
    bool IsMisstionSuccess() const { return false; }
};

class StageMisstionTable : public TTableBase<StageMisstionRecord> {
public:
    explicit StageMisstionTable(const ClassFileSave& fileSave)
        : TTableBase(fileSave, "Table/StageMisstionTable") {}
};
