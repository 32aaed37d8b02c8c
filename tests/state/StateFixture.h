#pragma once
#include "../tables/TablesFixture.h"
#include "core/TimeUtil.h"
#include "engine/core/Time.h"
#include "net/channel/Server.h"
#include "protocol/Message.h"
#include "state/base/SaveData.h"

using Builder = flatbuffers::FlatBufferBuilder;

/// An account without anything, a server and empty tables. Answers are built and read like received ones.
class StateFixture : public TablesFixture {
protected:
    StateFixture() {
        Server::Instance();
        log.Clear();
    }

    template <class T, class Build>
    static Message<T> Answer(Build build) {
        Builder fbb;
        fbb.Finish(build(fbb));
        return Message<T>({fbb.GetBufferPointer(), fbb.GetSize()});
    }
    /// A record of a table, made for the test.
    template <class Table>
    static auto& Record(Table* table, int32_t index) {
        return *table->AddRecord(index);
    }
    /// Seconds pass, as one frame.
    static void Wait(float seconds) {
        Time::Advance(seconds);
        Server::Instance()->UpdateLogic();
    }
    /// The server's wall clock, on 2024-01-01 and later.
    static void SetClock(DateTime time) { Server::Instance()->SetServerTime(Unix(time)); }
    static int64_t Unix(DateTime time) {
        return (time - TimeUtil::GetTime_Unix(0)).ticks / TimeSpan::kSecond;
    }
};

/// Counts how often it was told.
struct Watcher : Observer {
    explicit Watcher(Subject* subject) { subject->Attach(this); }
    void Notify(Subject*) override { ++count; }
    int count = 0;
};
