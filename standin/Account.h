#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "engine/data/Archive.h"

// All that the stand-in remembers of one player. Times are Unix seconds.
namespace standin {

/// A stack, or one piece of equipment.
struct Item : Record {
    void Fields(Archive& a) override;
    bool Equals(const Item& other) const;

    int64_t serial = 0;
    int32_t id = 0, count = 0, exp = 0;
    std::array<int32_t, 2> titles{}, titleStats{};
};

struct Creature : Record {
    void Fields(Archive& a) override;

    int64_t serial = 0;
    int32_t id = 0, exp = 0, grade = 1;
    std::array<int64_t, 5> equipment{};  ///< item serials
    std::array<int32_t, 5> skills{1, 1, 1, 1, 1};
};

struct Tamer : Record {
    void Fields(Archive& a) override;

    std::array<int64_t, 2> equipment{};  ///< item serials
};

struct Mail : Record {
    void Fields(Archive& a) override;

    int64_t serial = 0, time = 0;
    int32_t title = 0, item = 0, count = 0;
};

struct Quest : Record {
    enum State { running, reached, claimed };
    void Fields(Archive& a) override;

    int32_t state = running, count = 0;
};

/// An attendance board, or the stamp board of a product.
struct Board : Record {
    void Fields(Archive& a) override;

    int32_t type = 0;     ///< an eATTENDANCE_TYPE
    int32_t product = 0;  ///< the shop row of a stamp board
    int32_t day = 1;
    bool isTaken = false;
};

struct CampBuff : Record {
    void Fields(Archive& a) override;

    int32_t level = 0;
    std::array<int32_t, 2> values{};
};

struct TimeBox : Record {
    void Fields(Archive& a) override;

    int64_t serial = 0;
    int32_t item = 0;
    int64_t endTime = 0;  ///< 0 until it is started
};

struct LuckyBox : Record {
    void Fields(Archive& a) override;

    int32_t id = 1, points = 0;
    int64_t endTime = 0;  ///< when a full box is lost; 0 while it fills
};

struct EventShop : Record {
    void Fields(Archive& a) override;

    int32_t lineUp = 0;
    int64_t renewTime = 0;
    std::array<int32_t, 10> bought{};
};

/// What the player has done at one draw.
struct Draw : Record {
    /// Something that a draw gave.
    struct Line : Record {
        enum Type { item, creature, duplicate };
        void Fields(Archive& a) override;

        int64_t time = 0;
        int32_t id = 0, count = 0, type = item, rare = 0;
    };
    void Fields(Archive& a) override;

    int32_t total = 0, sincePick = 0;
    int64_t discountTime = 0;
    std::vector<Line> history;      ///< the latest first
    std::vector<int32_t> proposal;  ///< the last roll that may be drawn again: positions in the pool
};

/// A creature on its place in a team.
struct Place : Record {
    Place(int64_t serial = 0, int32_t position = 0) : serial(serial), position(position) {}
    void Fields(Archive& a) override;

    int64_t serial;
    int32_t position;  ///< 1 to 9
};

/// A battle that somebody fought against the player, or for a territory.
struct Fight : Record {
    void Fields(Archive& a) override;

    int64_t attacker = 0, time = 0;
    bool isWon = false;   ///< in the arena by the player, on the island by the attacker
    bool isOpen = false;  ///< the player can take revenge
    int32_t change = 0;   ///< by how much the player's points changed
};

/// The player's standing in the arena, the event arena, the guild raid or the tower.
struct Ladder : Record {
    enum Type { arena = 0, eventArena = 1, guildRaid = 5, tower = 10 };
    void Fields(Archive& a) override;

    int32_t points = 0, wins = 0, losses = 0;
    int32_t lastPoints = 0, lastRank = 0;  ///< those of the last season; rank 0 if the player took no part
    bool isRewardWaiting = false;
    std::vector<int64_t> opponents;
    int64_t matchTime = 0;
    std::vector<Fight> history;  ///< the latest first
};

struct Guild : Record {
    struct Member : Record {
        enum Grade { plain = 0, manager = 5, master = 10 };
        Member(int64_t csn = 0, int32_t grade = plain, int32_t contribution = 0)
            : csn(csn), grade(grade), contribution(contribution) {}
        void Fields(Archive& a) override;

        int64_t csn;
        int32_t grade, contribution;
    };
    void Fields(Archive& a) override;
    Member* Find(int64_t csn);

    int32_t gsn = 0, exp = 0;
    std::string name, notice;
    bool confirms = false;  ///< whoever wants to join has to apply
    int64_t createTime = 0;
    std::vector<Member> members;
    std::vector<int64_t> applicants;
};

/// A map of the island that somebody holds.
struct Territory : Record {
    void Fields(Archive& a) override;

    int64_t holder = 0, harvestTime = 0;
    int64_t shieldEnd = 0;    ///< 0 until this holder has used a shield
    bool hasSpared = false;   ///< the shield has turned away an attack
    std::vector<Place> team;  ///< the player's defenders; the cast defends with its own
    std::vector<Fight> history;
};

struct Island : Record {
    void Fields(Archive& a) override;

    int64_t season = 0;  ///< when the running season began; 0 between two
    int32_t souls = 0, wins = 0, storageLevel = 0, boughtSlots = 0;
    int32_t lastSouls = 0, lastWins = 0;
    bool isRewardTaken = false;
    std::map<int32_t, Territory> territories;  ///< by map
};

/// The battle that the last start request opened.
struct Battle : Record {
    void Fields(Archive& a) override;

    int32_t stage = 0;  ///< 0 while none is open
    int64_t startTime = 0;
    int64_t opponent = 0;  ///< the opponent in an arena
};

struct Account : Record {
    /// What the hourly lobby answer reports of the guild.
    enum Notice { applied, admitted, expelled };
    void Fields(Archive& a) override;
    bool HasCharacter() const { return csn != 0; }

    // These return null if the account has none.
    Item* FindItem(int64_t serial);
    Item* ItemOf(int32_t id);
    Creature* FindCreature(int64_t serial);
    Creature* CreatureOf(int32_t id);
    Guild* OwnGuild();

    int32_t Count(int32_t itemId) const;
    bool IsWorn(int64_t itemSerial) const;
    /// Adds a new entry, also if the account has a stack of that item.
    Item& AddItem(int32_t id, int32_t count = 1);
    /// Sets what the stack holds; 0 removes it.
    void SetCount(int32_t id, int32_t count);
    Creature& AddCreature(int32_t id, int32_t grade = 1, int32_t exp = 0);
    Mail& AddMail(int32_t title, int32_t item, int32_t count, int64_t time);

    int64_t usn = 0, csn = 0, nextSerial = 1001;
    int64_t day = 0;  ///< when the player was last seen, as DayOf counts
    std::string name;
    int32_t exp = 0, tutorialStep = 0;
    std::vector<int32_t> subTutorials;
    std::vector<std::string> usedCoupons;

    int32_t gold = 0, diamonds = 0, coins = 0, souls = 0, mileage = 0;
    int32_t stamina = 0;      ///< at staminaTime; it has grown since
    int64_t staminaTime = 0;  ///< when the point that grows next began

    std::vector<Item> items;
    Item titleProposal;  ///< an item with the titles that were rolled for it last
    std::vector<Creature> creatures;
    int32_t tamer = 0;
    std::map<int32_t, Tamer> tamers;
    std::map<int32_t, CampBuff> campBuffs;  ///< by row, from 0

    std::map<int32_t, int32_t> furthest;  ///< the furthest cleared stage, by eSTAGE_TYPE
    std::map<int32_t, int32_t> plays;     ///< today's plays, by PlayGroup
    std::array<int32_t, 6> openedDays{};
    Battle battle;

    std::vector<Mail> mail;
    std::map<int32_t, Quest> quests;
    int32_t questPoints = 0;
    std::vector<Board> boards;
    std::map<int32_t, int32_t> spent;  ///< by spend event
    std::vector<int32_t> claimedSpendSteps;

    std::map<int32_t, int32_t> purchases;  ///< by shop row
    LuckyBox luckyBox;
    std::vector<TimeBox> timeBoxes;
    int32_t offeredBox = 0;  ///< a time box that found no room, and may be opened at once
    std::map<int32_t, EventShop> eventShops;
    std::map<int32_t, Draw> draws;

    std::vector<Place> arenaTeam;
    std::map<int32_t, Ladder> ladders;      ///< by Ladder::Type
    std::map<int32_t, int32_t> towerTimes;  ///< this week's best seconds, by stage
    std::map<int32_t, int32_t> towerWins;   ///< the seconds of the weeks that the player has won
    std::vector<Guild> guilds;              ///< all that there are, the player's among them
    int32_t appliedGuild = 0;
    int64_t guildLeftDay = 0, raidScore = 0;
    std::vector<int32_t> guildNotices;  ///< what the next lobby answer reports
    Island island;
};

}  // namespace standin
