#pragma once
#include "../PlayFixture.h"
#include "net/channel/PacketData.h"
#include "net/channel/Server.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Notification.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/shop/SaveData_Shop.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"

/// Sends requests to the stand-in without any screen, and hears which sets of player state notify.
class RequestFixture : public PlayFixture {
protected:
    /// A row's last request is the one under test. Those before it only prepare.
    struct Row {
        ePACKET_TYPE kind;
        std::string notifies;  ///< the sets, in alphabetical order
        std::function<void()> play;
        std::function<void()> prepare;  ///< changes the rich account before the login
    };

    /// Sends a request that must succeed, and returns its record as the callback saw it.
    template <class Record>
    Record Ask(Record record, eRESULT expected = eRESULT::succ) {
        Server::Instance()->UpdateLogic();
        Listen<SaveData_Attendance, SaveData_Cragmere, SaveData_Entity, SaveData_Event, SaveData_Gacha,
               SaveData_Guild, SaveData_Inven, SaveData_Notification, SaveData_Post, SaveData_Pvp,
               SaveData_Quest, SaveData_Shop, SaveData_Stage, SaveData_Tamer, SaveData_User,
               SaveData_Wealth>();
        m_lastKind = record.packet();
        std::vector<eRESULT> results;
        SendRequest(record, [&](eRESULT result, const Record& answered) {
            results.push_back(result);
            record = answered;
        });
        Settle();
        EXPECT_EQ(results, std::vector{expected});
        return record;
    }
    void Ask(ePACKET_TYPE kind) { Ask(PacketData{kind}); }

    void Play(const Row& row) {
        Use("rich");
        if (row.prepare) row.prepare();
        if (account().HasCharacter()) LogIn();
        row.play();
        EXPECT_EQ(m_lastKind, row.kind);
        std::string notified;
        for (const auto& listener : m_listeners)
            if (listener->isNotified) notified += (notified.empty() ? "" : " ") + listener->name;
        EXPECT_EQ(notified, row.notifies);
        if (account().HasCharacter()) ExpectInStep();
    }

    // Serials in the stand-in's account, by table id.
    int64_t Item(int32_t id) { return SerialOf(account().ItemOf(id)); }
    int64_t Creature(int32_t id) { return SerialOf(account().CreatureOf(id)); }
    /// Returns those items of a kind that nobody wears.
    std::vector<int64_t> Spare(int32_t id) {
        std::vector<int64_t> serials;
        for (const standin::Item& item : account().items)
            if (item.id == id && !account().IsWorn(item.serial)) serials.push_back(item.serial);
        return serials;
    }

private:
    struct Listener : Observer {
        Listener(Subject* set, std::string name) : name(std::move(name)) { set->Attach(this); }
        void Notify(Subject*) override { isNotified = true; }
        const std::string name;
        bool isNotified = false;
    };

    template <class... Sets>
    void Listen() {
        m_listeners.clear();
        (m_listeners.push_back(
             std::make_unique<Listener>(Sets::Instance(), TypeName<Sets>().substr(sizeof "SaveData"))),
         ...);
    }
    static int64_t SerialOf(const auto* thing) {
        EXPECT_TRUE(thing) << "the sample account has changed";
        return thing ? thing->serial : 0;
    }

    std::vector<std::unique_ptr<Listener>> m_listeners;
    ePACKET_TYPE m_lastKind{};
};
