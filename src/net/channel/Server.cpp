/*
 * Decides when a request may go out, and keeps the player's state, the session and the clock. Send
 * looks up the sender that AddSendPacket registered for the kind, so registration has to come
 * first. On a free channel the request starts at once; on a busy one MayHold lets it wait in
 * m_held or has it dropped. SendHeld works through m_held in order of arrival, and it is left to
 * the derived class to call it when the channel is free.
 */
#include "net/channel/Server.h"

#include <algorithm>

#include "core/Manager.h"
#include "core/TimeUtil.h"
#include "core/rules/Define.h"
#include "engine/core/EnumName.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "net/channel/RequestCommands.h"
#include "net/channel/SendPacket.h"

SaveData* SaveData::Registered(const std::type_info& type) {
    const Server* server = Server::Instance();
    return server ? server->GetSaveData(type) : nullptr;
}

Server* Server::Instance() {
    return Manager::Ask(&Manager::getServer);
}

Server::Server() = default;
Server::~Server() = default;

void Server::UpdateLogic() {
    for (const auto& control : m_saveDataList) control->Update();
}

/// The ping has no message of its own. The lobby's request serves as one, and brings what was missed.
void Server::OnResume() {
    if (userIdx > 0 && IsOverSendTime(Define::second_SendPing)) QueueLobby();
}

void Server::QueueLobby() {
    // The pointer is weak, so a command that the queue has let go of no longer blocks a new one.
    if (const auto queued = m_lobby.lock(); queued && !queued->IsFinished()) return;
    const auto lobby = std::make_shared<Command_SendPacket>(ePACKET_TYPE::lobby);
    m_lobby = lobby;
    AddCommnad(lobby);
}

// Requests

void Server::AddSendPacket(std::unique_ptr<SendPacket> sender) {
    if (!sender) return Log::Error("PacketSend == null ");
    const ePACKET_TYPE kind = sender->packetType;
    // The first sender of a kind stays; a second one is logged and destroyed.
    if (!m_sendList.try_emplace(kind, std::move(sender)).second) Log::Error("error : " + EnumName(kind));
}

bool Server::Send(std::shared_ptr<PacketData> data) {
    if (!m_sendList.contains(data->packet())) {
        Log::Error("error Packet null : " + EnumName(data->packet()));
        return false;
    }
    m_lastSendTime = Time::Now();
    // The origin is noted now, because m_isInQueue may have changed by the time a held request
    // starts.
    Request request{std::move(data), m_isInQueue};
    if (!IsBusy())
        Start(request);
    else if (request.isQueued || MayHold(*request.data))
        m_held.push_back(std::move(request));
    else
        return false;
    return true;
}

/// A screen's request is a double tap if another one of a screen is under way. The player cannot foresee
/// the queue's requests, so those are no reason to drop it.
bool Server::MayHold(const PacketData& data) const {
    // While the lobby's queued request is in flight, a screen's quest_reward may wait, but a
    // second screen request after it is dropped. A stage_end waits behind either, unless another
    // stage_end is current or held.
    const auto blocks = [&data](const Request& other) {
        if (!other.data) return false;
        return data.IsNeverDropped() ? data.Repeats(*other.data) : !other.isQueued;
    };
    return !blocks(m_current) && std::ranges::none_of(m_held, blocks);
}

void Server::Start(const Request& request) {
    // This is set first because Send may call back at once, and the callback may start another
    // request, which must then remain the current one.
    m_current = request;
    m_sendList.at(request.data->packet())->Send(request.data);
}

void Server::SendHeld() {
    // A request can end without being posted, for example when the session is lost. The channel is
    // then still free, and the loop goes on to the next.
    while (!IsBusy()) {
        m_current = {};
        if (m_held.empty()) return;
        // The request leaves the queue before it starts, since its callback may add to m_held.
        const Request next = std::move(m_held.front());
        m_held.pop_front();
        Start(next);
    }
}

bool Server::IsOverSendTime(float seconds) const {
    return Time::Now() - m_lastSendTime > seconds;
}

void Server::ResetSession() {
    m_session = {};
    userIdx = 0;
}

// The player's state

SaveData* Server::GetSaveData(const std::type_info& type) const {
    for (const auto& control : m_saveDataList)
        if (&control->GetSaveType() == &type) return control->GetSaveData();
    Log::Error("error : " + TypeName(type));
    return nullptr;
}

void Server::LoadFile() {
    for (const auto& control : m_saveDataList) control->Load();
}

void Server::InitSaveData() {
    ResetSession();
    m_isConnecting = false;
    // The current and held requests are let go without calling back.
    m_current = {};
    m_held.clear();
    for (const auto& control : m_saveDataList)
        if (!control->IsFileSave()) control->Init();
}

void Server::ClearFileSaveData() {
    for (const auto& control : m_saveDataList) {
        if (!control->IsFileSave() || !control->IsNeedInit()) continue;
        control->Init();
        control->GetSaveData()->SetChange(true);
    }
}

// The clock

DateTime Server::getNowTime() {
    if (!m_isServerTime) return TimeUtil::GetTime_Unix(Time::Utc());
    const double passed = Time::Now() - m_startTime;
    // Below one second the last value is returned unchanged. After 2.5 seconds, 2.5 are added and
    // m_startTime moves along, or the same span would be added again at the next call.
    if (passed >= 1) {
        m_serverTime = m_serverTime.AddSeconds(passed);
        m_startTime = Time::Now();
    }
    return m_serverTime;
}

void Server::SetServerTime(int64_t unixSeconds) {
    m_isServerTime = true;
    m_startTime = Time::Now();
    m_serverTime = TimeUtil::GetTime_Unix(unixSeconds);
}
