#pragma once

// Kinds that several tables share. A kind of one table stands beside its record.

enum class eSTAGE_TYPE {
    None,
    easy,
    normal,
    hard,
    veryhard,
    mon,
    tue,
    wed,
    thur,
    fri,
    week,
    raid,
    event1,
    event2,
    event3,
    event4,
    event5,
    tuto,
    pvp,
    event_normal,
    event_Pvp,
    theme,
    guild_raid,
    tower,
    defence,
    cragmere,
    nest,
};

enum class eITEM_TYPE {
    none = 0,
    cash = 1,  ///< diamonds
    gold = 2,
    heart = 3,  ///< stamina
    gacha = 4,
    mileage = 5,
    skill = 7,
    item = 8,
    exp = 9,
    entity = 10,
    entity_exp = 11,
    cupon = 12,
    material = 13,
    piece = 14,
    zibbet = 15,
    equip = 16,
    pvp = 17,
    defence = 18,
    guildpoint = 19,
    reward = 20,
    expitem = 21,
    stamina = 22,
    package = 23,
    cashbox = 24,
    packagecoin = 25,
    packagecoinbox = 26,
    namecard = 27,
    eventItem = 28,
    packagebox = 29,
    empty = 30,
    timeBox = 31,
    tamerEquip = 32,
    clearticket = 33,
    point = 34,
    zibsoul = 35,
    max = 36,
};

/// What belongs together: the creatures of a family, or a set of equipment.
enum class eSET_TYPE { None = -1, equipment, ka, lor, ti, pe, ru, sil, fo, gu, max };

/// Where a click on a notice, a banner or a quest leads.
enum class eQUICK_MENU {
    none,
    adventure,
    material_dungeon,
    gangrim_dungeon,
    shop,
    pvp,
    gold_buy,
    stamina_buy,
    cash_shop,
    gacha_shop,
    event_dungeon,
    zero_shop,
    attend,
    battle,
    attend_ration_month,
    realEvent,
    eventPvp,
    gacha_zibbet,
    gacha_zibbet_dc,
    gacha_eqiup,
    gacha_eqiup_dc,
    gacha_event,
};

/// The countries that see a notice or a banner.
enum class eCOUNTRY_TYPE { all, kr, hr };
