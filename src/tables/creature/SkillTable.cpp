/*
 * Reads the skills of creatures and tamers and builds their texts and upgrade prices. LoadExcel
 * picks a row loader by sheet name, and the tamer loader also turns some of the values into
 * potencies. GetDest and GetUpDest later look up the potencies or buffs by index and put their
 * numbers into the skill's text. What buffPotencyList refers to depends on skillType: buffs for a
 * passive skill, potencies for the rest.
 */
#include "tables/creature/SkillTable.h"

#include "core/GameText.h"
#include "core/rules/Define.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/base/TableBody.h"
#include "tables/creature/BuffTable.h"
#include "tables/creature/PotencyTable.h"

template class TTableBase<SkillRecord>;

void SkillRecord::Fields(Archive& a) {
    RecordBase::Fields(a);
    a("actionIdx", actionIdx)("skillType", skillType, "e_Type")("skillTarget", skillTarget, "e_Target");
    a("skillFindTarget", skillFindTarget, "e_Area")("coolTime", coolTime)("needMp", needMp);
    a("atkDis", atkDis)("atkAngle", atkAngle)("pierce", pierce)("delayTime", delayTime)("nt", nt);
    a("nt_lv", nt_lv)("icon", icon)("nameIdx", nameIdx)("destIdx", destIdx, "desIdx");
    a("upDestIdx", upDestIdx, "Updesidx")("tamerSkillType", tamerSkillType, "skillType");
    a("potencyList", potencyList, "Potency_{1..5}");
    a("buffPotencyList", buffPotencyList, "buff_potency_{1..2}")("valueList", valueList);
    a("effectPath", effectPath)("count", count)("areaCount", areaCount)("battleDes", battleDes);
}

std::string SkillRecord::getName() const {
    return GetText(nameIdx);
}

std::string SkillRecord::getBattleDest() const {
    return GetText(battleDes);
}

std::string SkillRecord::GetDest(int32_t lv) const {
    const TableMgr& tables = *TableMgr::Instance();
    // A passive skill takes its whole description from its first buff, and destIdx is not read.
    // Without that buff the text is empty and an error is logged.
    if (skillType == eSKILL_TYPE::passive) {
        const BuffRecord* buff =
            buffPotencyList.empty() ? nullptr : tables.buffTable->GetRecord(buffPotencyList[0]);
        if (buff) return buff->GetDest(lv);
        Log::Error("SkillTable::GetDest() : buffPotencyCount : " + std::to_string(buffPotencyList.size()) +
                   " index : " + std::to_string(index));
        return "";
    }
    std::vector<FormatValue> values;
    // The order of the lists is the order of the placeholders. Just the first entry of each
    // counts, and one that is missing adds no value, so the next value moves up a place.
    for (const std::vector<int32_t>* list : {&potencyList, &buffPotencyList})
        if (!list->empty())
            if (const PotencyRecord* potency = tables.potencyTable->GetRecord((*list)[0]))
                values.emplace_back(potency->GetDest(lv));
    return values.empty() ? GetText(destIdx) : FormatList(GetText(destIdx), values);
}

// The level is ignored, because the gain per level is constant. Unlike GetDest, this goes through
// the whole of each list, and gains of zero or less take up no placeholder.
std::string SkillRecord::GetUpDest(int32_t) const {
    const TableMgr& tables = *TableMgr::Instance();
    std::vector<FormatValue> values;
    auto show = [&](auto increase) {
        if (increase > 0) values.emplace_back(increase);  // a float widened to double would show its error
    };
    if (skillType == eSKILL_TYPE::passive && !buffPotencyList.empty()) {
        for (const BuffRecord* buff : tables.buffTable->GetRecords(buffPotencyList))
            for (const BuffPieceRecord& piece : buff->dataList) show(piece.GetShowIncValue());
    } else {
        // The buffs come first here, the reverse of GetDest, so the placeholders of the two texts
        // are numbered differently.
        for (const std::vector<int32_t>* list : {&buffPotencyList, &potencyList})
            for (const PotencyRecord* potency : tables.potencyTable->GetRecords(*list))
                show(potency->GetIncValue());
    }
    return values.empty() ? GetText(upDestIdx) : FormatList(GetText(upDestIdx), values);
}

int32_t SkillRecord::GetGoldCost(int32_t lv) {
    const int32_t band = EtcInt(kEtcSkillGoldBand);
    // The price per level rises by 100 with each full band. If the band were 10, level 5 would
    // cost 500, level 10 2000 and level 25 7500. A band of 0 avoids the division and leaves 100 *
    // lv.
    return 100 * lv * ((band == 0 ? 0 : lv / band) + 1);
}

std::string SkillRecord::GetAniName(const std::string& name, bool isInverse) {
    return Define::GetSpineAniName(isInverse, name);
}

void SkillRecord::SetAniSkin(Skeleton* skeleton, bool isInverse) {
    Define::SetSpineAniSkin(skeleton, isInverse);
}

namespace {
void LoadExcelRecord_TamerSkill(SkillRecord& record, SheetRow& row) {
    record.LoadExcel(row);
    // Set after the row is read, so that it replaces whatever type the row gave.
    record.skillType = eSKILL_TYPE::tamerskill;
    for (int i = 1; i <= 6; ++i) record.valueList.push_back(row.Get<int32_t>("val_" + std::to_string(i)));

    const bool isWave =
        record.tamerSkillType == eTAMER_SKILL_TYPE::changeWave;  // the first value is the wave
    if (!isWave && record.tamerSkillType != eTAMER_SKILL_TYPE::potencyApply &&
        record.tamerSkillType != eTAMER_SKILL_TYPE::finalAttack)
        return;
    // Zeros mark unused places and are skipped. For changeWave, values of 3, 101, 0, 102, 0, 0
    // keep 3 as the wave and add potencies 101 and 102. valueList itself stays whole.
    for (size_t i = isWave ? 1 : 0; i < record.valueList.size(); ++i)
        if (record.valueList[i] > 0) record.potencyList.push_back(record.valueList[i]);
}
}  // namespace

void SkillTable::LoadExcel(const std::string& sheetName, Sheet& rows) {
    // The loader is a member that outlives the call, so it is cleared first; otherwise a creature
    // sheet read after "Tamer" would be loaded as tamer skills. It must be set before the base
    // class reads the rows.
    m_loadExcelAction = nullptr;
    if (sheetName == "Tamer") m_loadExcelAction = LoadExcelRecord_TamerSkill;
    TTableBase::LoadExcel(sheetName, rows);
}
