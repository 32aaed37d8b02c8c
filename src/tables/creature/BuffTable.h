#pragma once
#include "tables/base/TTableBase.h"

struct EntityRecord;
enum class eSTAT;
enum class eSTAT_USE_TYPE;

/// Who receives a buff. For the last three, `targetInfo` names the species, attribute or family.
enum class eBUFF_TARGET { none, self, team, zibbet, all, attri, setType };

/// A stat that a buff changes.
struct BuffPieceRecord : Record {
    eSTAT stat{};
    eSTAT_USE_TYPE calType{};
    eBUFF_TARGET target{};
    int32_t targetInfo = 0;
    float startValue = 0;   ///< at level 1; a rate in thousandths
    float targetValue = 0;  ///< what each level adds

    void Fields(Archive& a) override;

    /// Returns what the buff adds to the stat; a rate of 0.1 means 10% more.
    float GetValue(int32_t lv) const;
    /// Like GetValue, but returns 0 if the stat or the use type differs.
    float GetStatValue(eSTAT statType, int32_t lv, eSTAT_USE_TYPE useType) const;
    // Returns the value as descriptions show it, with rates in percent.
    float GetShowValue(int32_t lv) const;
    double GetShowIncValue() const;  ///< what each level adds
    bool IsEnableBuff(const EntityRecord* entityRecord) const;
};

/// A lasting bonus: passive skills, equipment, sets, tamers and stages give it.
struct BuffRecord : RecordBase {
    int32_t destIdx = 0;  ///< its placeholders stand for the pieces
    std::string buffIcon;
    std::vector<BuffPieceRecord> dataList;  ///< one or two

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    std::string GetDest(int32_t lv = 1) const;
    bool IsHaveStat(eSTAT stat) const { return GetBuffFieceRecord(stat); }
    /// Returns the first piece with that stat, or null.
    const BuffPieceRecord* GetBuffFieceRecord(eSTAT stat) const;
    /// Returns the last piece, or null unless there are one or two pieces.
    const BuffPieceRecord* GetBuffFieceRecord() const;
};

class BuffTable : public TTableBase<BuffRecord> {
public:
    using TTableBase::TTableBase;
};
