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

/// What the callback of an operation gets when it is done.
enum class eRESULT { none, succ, failed, need_nickname };

/// The states of a battle, turn by turn or in lanes.
enum class ePLAY_STATE {
    none,
    ready,
    wave,
    play,
    result,
    scene_load,
    user_create,
    monster_create,
    battle,
    check,
};
enum class ePLAY_MSG {};  ///< a battle changes its state without a message

/// The places of a creature that things are attached to.
enum class eDUMMY { npc, around, center, hud, attack, attack_1, attack_2, worldCenter, max };

enum class eQSLOT_TYPE { none, skill, item };

/// Whether a skill's projectile passes through what it hits.
enum class ePIERCE { pierce, nonpierce };

/// How a change of a stat applies: as a rate, per mille in the tables, or as an amount.
enum class eSTAT_USE_TYPE { none, rate, add };

enum class eSTAT {
    none = 0,
    hp = 1,
    mp = 2,
    ms = 3,
    atk = 4,
    def = 5,
    maxHp = 6,
    timeScale = 7,
    stun = 8,
    criRate = 9,
    cri_dmg = 10,
    maxMp = 11,
    recoveryMp = 12,
    atkSpd = 13,
    dodgeRate = 14,
    phyDef = 15,
    magDef = 16,
    mpr = 17,
    cooltime = 18,
    noHeal = 19,
    burn = 20,
    poison = 21,
    bloody = 22,
    weak = 23,
    slow = 24,
    impotent = 25,
    dark = 26,
    chaos = 27,
    curse = 28,
    oblivion = 29,
    summon_cost = 30,
    range = 31,
    target_count = 32,
    no_coolTime = 33,
    no_useMp = 34,
    targeting = 35,
    invincible = 36,
    nockback = 37,
    attributedmg = 38,
    teamsetdmg = 39,
    areadmg = 40,
};

enum class eTEAM { user, monster };

/// sol beats lun, lun beats ter, ter beats sol.
enum class eATTRI { none = -1, sol = 0, lun = 1, ter = 2, un = 3 };

enum class eNPC_MODEL { normal_3d, spine_2d };

/// How a creature that faces the other way is shown: by animations named "r-...", by the skin "R", or both.
enum class eANIMATION_TYPE { none, ani, skin, skin_ani };

/// The servers that a version manifest names.
enum class eIP_TYPE { test, live, review };

/// Which picture of a tamer a widget shows.
enum class eICON_TYPE { icon, slot, main, pvp };

/// The columns of the texts, and the servers' regions.
enum class eLANGUAGE { korea, taiwan, hongkong };
