/*
 * Turns attributes, grades, set types, positions, stats and other game values into what the
 * screens show: a text, the path of a picture or a colour. The functions keep no state and can be
 * called in any order. Those with a fixed table pass it to Name or Path, which both search it
 * through Lookup; others check a range and compute a text number or a file name. A value that has
 * no text or path mostly gives an empty string, and some functions also log it.
 */
#include "base/Stat.h"
#include "core/GameText.h"
#include "core/rules/Define.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"

namespace {
// Added to the evolution grade, not to a zero-based index: grades 2 to 6 use texts 17 to 21.
constexpr int32_t kTextEvolutionBase = 15;
// The text of grade 0; grades up to 5 follow it without a gap, ending at 128.
constexpr int32_t kTextFirstGrade = 123;

// An aggregate, so that tables can be written as nested braces. Such braces tell the compiler no
// type, so Key is deduced from the `key` argument of Name or Path.
template <class Key, class Value>
struct Row {
    Key key;
    Value value;
};

/// The row of that key; without one empty, and a line in the log that begins with `unknown`.
template <class Value, class Key>
Value Lookup(std::initializer_list<Row<Key, Value>> rows, Key key, const char* unknown = nullptr) {
    // The first row that matches wins, so a second row with the same key would have no effect.
    for (const Row<Key, Value>& row : rows)
        if (row.key == key) return row.value;
    if (unknown) Log::Error(unknown + EnumName(key));
    // This gives 0 for a text number and an empty string for a path.
    return {};
}

template <class Key>
std::string Name(std::initializer_list<Row<Key, int32_t>> rows, Key key, const char* unknown = nullptr) {
    // Zero stands for a missing row here, so no table may use 0 as the number of a real text.
    const int32_t text = Lookup<int32_t>(rows, key, unknown);
    return text == 0 ? "" : GetText(text);
}

template <class Key>
std::string Path(std::initializer_list<Row<Key, std::string>> rows, Key key, const char* unknown = nullptr) {
    return Lookup<std::string>(rows, key, unknown);
}
}  // namespace

// Names

std::string Define::GetKindText(eATTRI attri) {
    // Passes no log prefix, so an attribute without a row, such as none, quietly gives an empty
    // string.
    return Name({{eATTRI::sol, 130}, {eATTRI::lun, 131}, {eATTRI::ter, 129}, {eATTRI::un, 132}}, attri);
}

std::string Define::GetAttribute(eATTRI attri) {
    // Answered before the lookup, which has no row for none and would log it as an error.
    if (attri == eATTRI::none) return "none";
    return Name({{eATTRI::sol, 50}, {eATTRI::lun, 51}, {eATTRI::ter, 52}, {eATTRI::un, 49}}, attri,
                "Define::GetAttribute : no code: ");
}

std::string Define::GetGradeText(int32_t grade) {
    // Grade 5 gives text 128; a grade outside the range gives an empty string and no log line.
    return grade >= 0 && grade <= 5 ? GetText(kTextFirstGrade + grade) : "";
}

std::string Define::GetEvolutionText(int32_t evolutionGrade) {
    if (evolutionGrade >= 2 && evolutionGrade <= 6) return GetText(kTextEvolutionBase + evolutionGrade);
    Log::Error("no code : " + std::to_string(evolutionGrade));
    return "";
}

std::string Define::GetDropField(eSET_TYPE setType) {
    return Name({{eSET_TYPE::equipment, 61},
                 {eSET_TYPE::ka, 53},
                 {eSET_TYPE::lor, 54},
                 {eSET_TYPE::ti, 55},
                 {eSET_TYPE::pe, 56},
                 {eSET_TYPE::ru, 57},
                 {eSET_TYPE::sil, 58},
                 {eSET_TYPE::fo, 59},
                 {eSET_TYPE::gu, 60}},
                setType, "no code : ");
}

std::string Define::GetPositionName(ePOSITION_TYPE position) {
    return Name({{ePOSITION_TYPE::atk, 706},
                 {ePOSITION_TYPE::amor, 708},
                 {ePOSITION_TYPE::support, 709},
                 {ePOSITION_TYPE::balance, 707}},
                position, "no code : ");
}

// Stats without a row give an empty name and no log line, unlike in GetStatIcon.
std::string Define::GetStatName(eSTAT stat) {
    return Name({{eSTAT::ms, 463},
                 {eSTAT::atk, 68},
                 {eSTAT::def, 71},
                 {eSTAT::maxHp, 67},
                 {eSTAT::criRate, 343},
                 {eSTAT::cri_dmg, 344},
                 {eSTAT::maxMp, 70},
                 {eSTAT::atkSpd, 69},
                 {eSTAT::dodgeRate, 404},
                 {eSTAT::summon_cost, 464},
                 {eSTAT::range, 465},
                 {eSTAT::target_count, 466}},
                stat);
}

std::string Define::GetItemName(int32_t idx) {
    const ItemRecord* item = TableMgr::Instance()->itemTable->GetRecord(idx);
    return item ? item->getName() : "";
}

// Leaves out parts that are zero: 3725 seconds show 1 hour, 2 minutes and 5 seconds, and 3600 only
// the hour. Hours are not folded into days, so 90000 seconds show 25 hours. Zero and negative
// times give an empty string.
std::string Define::GetTimeText(int64_t seconds) {
    std::string text;
    if (seconds >= 3600) text += Format(GetText(kTextHours), seconds / 3600);
    if (seconds / 60 % 60 > 0) text += Format(GetText(kTextMinutes), seconds / 60 % 60);
    if (seconds % 60 > 0) text += Format(GetText(kTextSeconds), seconds % 60);
    return text;
}

// Pictures

std::string Define::GetAttiIconPath(eATTRI attri) {
    return Path({{eATTRI::sol, "Icon/Etc/icon_attribute_02"},
                 {eATTRI::lun, "Icon/Etc/icon_attribute_03"},
                 {eATTRI::ter, "Icon/Etc/icon_attribute_04"},
                 {eATTRI::un, "Icon/Etc/icon_attribute_01"}},
                attri);
}

std::string Define::GetZibbetFieldIconPath(eSET_TYPE setType) {
    // Both bounds are exclusive and rely on the order of the enum: equipment must stay below the
    // set types that have a picture, and max above them. A set type with the value 3 would use the
    // file that ends in 13.
    if (setType > eSET_TYPE::equipment && setType < eSET_TYPE::max)
        return "Icon/Etc/icon_filed_" + std::to_string(10 + static_cast<int32_t>(setType));
    Log::Error("no code : " + EnumName(setType));
    return "";
}

// Returns the path of a picture; the text for the same position comes from GetPositionName.
std::string Define::GetPositionType(ePOSITION_TYPE position) {
    return Path({{ePOSITION_TYPE::atk, "Icon/Etc/icon_type_Offensive"},
                 {ePOSITION_TYPE::amor, "Icon/Etc/icon_type_Defensive"},
                 {ePOSITION_TYPE::support, "Icon/Etc/icon_type_Support"},
                 {ePOSITION_TYPE::balance, "Icon/Etc/icon_type_Balance"}},
                position, "no code : ");
}

std::string Define::GetStatIcon(eSTAT stat) {
    return Path({{eSTAT::atk, "Icon/Etc/Icon_atk"},
                 {eSTAT::def, "Icon/Etc/Icon_def"},
                 {eSTAT::maxHp, "Icon/Etc/Icon_hp"},
                 {eSTAT::atkSpd, "Icon/Etc/Icon_atkspd"}},
                stat, "not Found Icon:");
}

std::string Define::GetWealthIconPath(eASSET_KIND kind) {
    return Path({{eASSET_KIND::cash, "Qo/UI/Icon/jew"},
                 {eASSET_KIND::gold, "Qo/UI/Icon/gold"},
                 {eASSET_KIND::point, "Qo/UI/Icon/medal"}},
                kind, "GetWealthIconPath:: no Code:");
}

std::string Define::GetRaceIcon(int32_t race) {
    static constexpr const char* icons[] = {"sort_icon1_fire", "sort_icon2_water", "sort_icon4_light",
                                            "sort_icon5_dark"};
    // Races count from 1 and the array from 0, so race 3 takes icons[2], the light one. The check
    // comes first, which keeps the index within the four names.
    return race >= 1 && race <= 4 ? std::string("Qo/UI/Icon/Attri/") + icons[race - 1] : "";
}

std::string Define::GetLobbyBackIconPath(int32_t number) {
    return number < 0 ? "" : Format("Icon/icon_lobby_back_{0:00}", number);
}

std::string Define::GetBackGroundIconPath(eATTRI attri) {
    // The file number is the enum's own value, so reordering eATTRI would change which picture
    // each attribute gets.
    return Format("Icon/Image_character_back_{0:00}", static_cast<int32_t>(attri));
}

// Changes nothing and only returns the colour. Grades outside 0 to 4 get four zeros.
Color Define::SetGradeColor(int32_t grade) {
    switch (grade) {
        case 0:
            return {1, 1, 1, 1};
        case 1:
            return {0.75f, 1, 0, 1};
        case 2:
            return {0.02f, 0.78f, 1, 1};
        case 3:
            return {1, 0.02f, 0.92f, 1};
        case 4:
            return {0.8f, 0.7f, 0, 1};
        default:
            return {0, 0, 0, 0};
    }
}
