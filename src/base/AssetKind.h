#pragma once

/// What a reward or a cost is.
enum class eASSET_KIND {
    none = 0,
    cash = 1,  ///< diamonds
    gold = 2,
    heart = 3,  ///< stamina
    point = 4,
    gacha = 5,
    mileage = 6,
    skill = 8,
    item = 9,
    exp = 10,
    entity = 11,
    entity_exp = 12,
    cupon = 13,
    material = 14,
    piece = 15,
    zibbet = 16,
    Equipment = 17,
    pvp = 18,
    defence = 19,
    guildpoint = 20,
    reward = 21,
    zibsoul = 22,
};
