/*
 * Computes what a buff adds at a level and turns it into the text players read. BuffPieceRecord
 * holds the arithmetic: GetValue gives the number for the rules, and GetShowValue rescales the
 * same number for display. BuffRecord imports up to two pieces from a line and puts their shown
 * values into its description, after checking that the text's placeholders fit.
 */
#include "tables/creature/BuffTable.h"

#include <charconv>

#include "base/Stat.h"
#include "core/GameText.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "tables/base/TableBody.h"
#include "tables/creature/EntityTable.h"

template class TTableBase<BuffRecord>;

// BuffPieceRecord

void BuffPieceRecord::Fields(Archive& a) {
    a("stat", stat)("calType", calType)("target", target)("targetInfo", targetInfo);
    a("startValue", startValue)("targetValue", targetValue);
}

float BuffPieceRecord::GetValue(int32_t lv) const {
    // Level 1 and anything below it give startValue alone. A rate with startValue 50 and
    // targetValue 10 is 50 + 10 * 2 = 70 at level 3, which returns 0.07.
    const float value = startValue + targetValue * static_cast<float>(std::max(0, lv - 1));
    return calType == eSTAT_USE_TYPE::rate ? value * 0.001f : value;
}

float BuffPieceRecord::GetStatValue(eSTAT statType, int32_t lv, eSTAT_USE_TYPE useType) const {
    return stat == statType && calType == useType ? GetValue(lv) : 0;
}

namespace {
/// What a value is multiplied by when it is shown.
double ShowFactor(const BuffPieceRecord& piece) {
    // GetValue has already divided a rate by 1000, so 0.07 is shown as 7.
    if (piece.calType == eSTAT_USE_TYPE::rate) return 100;
    // These stats are kept in thousandths even when they are not rates, so 150 is shown as 15.
    bool isThousandth =
        piece.stat == eSTAT::criRate || piece.stat == eSTAT::dodgeRate || piece.stat == eSTAT::cri_dmg;
    return isThousandth ? 0.1 : 1;
}

/// Returns false if the pattern has a stray brace or asks for more than `count` values.
bool Takes(std::string_view pattern, size_t count) {
    for (size_t at; (at = pattern.find_first_of("{}")) != pattern.npos;) {
        pattern.remove_prefix(at);
        // A doubled brace stands for a literal one and takes no value.
        if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
            pattern.remove_prefix(2);
            continue;
        }
        const size_t close = pattern.find('}');
        // A closing brace at the front has no partner, and an opening one without an end is just
        // as wrong.
        if (close == 0 || close == pattern.npos) return false;
        // If no number can be read, as in "{}", place keeps the value count and the next test
        // fails.
        size_t place = count;
        const char* rest = std::from_chars(pattern.data() + 1, pattern.data() + close, place).ptr;
        // After the number only the end or a format may follow. With two values, "{1:0.0}" passes
        // and "{2}" does not.
        if (place >= count || (*rest != '}' && *rest != ':')) return false;
        pattern.remove_prefix(close + 1);
    }
    return true;
}
}  // namespace

float BuffPieceRecord::GetShowValue(int32_t lv) const {
    return static_cast<float>(ShownNumber(GetValue(lv) * ShowFactor(*this)));
}

double BuffPieceRecord::GetShowIncValue() const {
    const double increase = calType == eSTAT_USE_TYPE::rate ? targetValue * 0.001 : targetValue;
    return ShownNumber(increase * ShowFactor(*this));
}

bool BuffPieceRecord::IsEnableBuff(const EntityRecord* entityRecord) const {
    if (!entityRecord) return false;
    switch (target) {
        // These targets do not depend on the kind of creature, so any record passes.
        case eBUFF_TARGET::none:
        case eBUFF_TARGET::self:
        case eBUFF_TARGET::team:
        case eBUFF_TARGET::all:
            return true;
        case eBUFF_TARGET::zibbet:
            return targetInfo == entityRecord->zibbetidx;
        case eBUFF_TARGET::attri:
            return targetInfo == static_cast<int32_t>(entityRecord->attri);
        case eBUFF_TARGET::setType:
            return targetInfo == static_cast<int32_t>(entityRecord->setType);
    }
    return false;
}

// BuffRecord

void BuffRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("destIdx", destIdx, "Desidx")("buffIcon", buffIcon)("dataList", dataList);
}

void BuffRecord::LoadExcel(SheetRow& row) {
    RecordBase::LoadExcel(row);
    for (std::string n : {"1", "2"}) {
        BuffPieceRecord piece;
        piece.stat = row.Get<eSTAT>("e_kind" + n);
        piece.calType = row.Get<eSTAT_USE_TYPE>("type" + n);
        piece.target = row.Get<eBUFF_TARGET>("e_target" + n);
        piece.targetInfo = row.Get<int32_t>("targetinfo" + n);
        piece.startValue = row.Get<float>("start_value" + n);
        piece.targetValue = row.Get<float>("value" + n);
        // An unused column pair is dropped. If only the second is filled, its piece becomes the
        // first in dataList.
        if (piece.stat != eSTAT::none) dataList.push_back(piece);
    }
}

std::string BuffRecord::GetDest(int32_t lv) const {
    const std::string count = std::to_string(dataList.size()), text = GetText(destIdx);
    if (dataList.empty() || dataList.size() > 2)
        Log::Error("error dataList.count : " + count);
    else if (!Takes(text, dataList.size()))
        Log::Error("error index : " + std::to_string(index) + " string : " + text);
    else
        return Format(text, dataList.front().GetShowValue(lv), dataList.back().GetShowValue(lv));
    return "";
}

const BuffPieceRecord* BuffRecord::GetBuffFieceRecord(eSTAT stat) const {
    for (const BuffPieceRecord& piece : dataList)
        if (piece.stat == stat) return &piece;
    return nullptr;
}

const BuffPieceRecord* BuffRecord::GetBuffFieceRecord() const {
    if (dataList.size() == 1 || dataList.size() == 2) return &dataList.back();
    Log::Error("error dataList.Count : " + std::to_string(dataList.size()));
    return nullptr;
}
