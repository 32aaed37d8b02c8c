#pragma once
#include "engine/core/Component.h"
#include "engine/net/FakeHttp.h"
#include "standin/StandIn.h"

/// Puts a stand-in behind the running application's FakeHttp and FakeTcp. Its clock moves with the engine's
/// time, so a stepped run repeats exactly.
class StandInLink : public Component {
public:
    /// The wall clock at which tests and pictures begin: a Tuesday, when every part of the game is open.
    static DateTime SampleTime() { return {2025, 6, 17, 14, 30}; }

    /// Returns the application's link, which is made on first use; null if the application has a real
    /// network.
    static StandInLink* Instance();

    standin::StandIn& Get() { return *m_standIn; }
    /// Sets the stand-in's wall clock. The client learns it at its next login.
    void SetClock(DateTime wallClock);
    /// Hands over what has been sent, and what answers it, without a frame.
    void Pump();

    void OnCreate() override;
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override;

private:
    /// An answer that a fault keeps back.
    struct Late {
        FakeHttp::Request request;
        standin::Reply reply;
        int64_t frame = 0;  ///< the frame in which it was made
        int releases = 0;   ///< how often answers had been released by then
    };
    struct Chat {
        int number = 0;   ///< the chat server's number for it; 0 once it is closed
        size_t read = 0;  ///< how many of the sent pieces the server has got
    };
    std::optional<HttpAnswer> Serve(const FakeHttp::Request& request);
    void PumpChat();

    std::unique_ptr<standin::StandIn> m_standIn;
    int64_t m_clockStart = 0;  ///< the Unix time at the engine's time 0
    std::vector<Late> m_late;
    std::vector<Chat> m_chats;  ///< one for each connection of the FakeTcp
};
