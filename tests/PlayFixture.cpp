#include "PlayFixture.h"

#include "dev/standin/InStep.h"
#include "dev/standin/SampleLogin.h"
#include "dev/standin/StandInLink.h"
#include "engine/core/Scene.h"
#include "engine/core/Time.h"
#include "net/channel/Server.h"
#include "state/item/SaveData_Inven.h"

PlayFixture::PlayFixture(AppOptions options) : GameFixture(std::move(options)) {
    Manager::Instance();
    Scene::RunStarts();
    Use("rich");
}

PlayFixture::~PlayFixture() {
    // Only the number of complaints is compared, not their text.
    if (standIn().complaints.size() != m_expectedComplaints)
        ADD_FAILURE() << "The stand-in's complaints: " << testing::PrintToString(standIn().complaints);
    for (const auto& [request, code] : standIn().refusals) {
        // Matched by code, whatever the request. Each refusal uses up one expectation, so two with
        // the same code need two.
        const auto expected = std::ranges::find(m_expectedRefusals, code);
        if (expected != m_expectedRefusals.end())
            m_expectedRefusals.erase(expected);
        else
            ADD_FAILURE() << "The stand-in refused " << EnumNameenumHeaderType(request) << " with "
                          << EnumNameenumResult(code);
    }
    for (Code code : m_expectedRefusals)
        ADD_FAILURE() << "Nothing was refused with " << EnumNameenumResult(code);
}

standin::StandIn& PlayFixture::standIn() {
    return StandInLink::Instance()->Get();
}

void PlayFixture::Use(const std::string& sample) {
    if (!standIn().Play(sample)) ADD_FAILURE() << "There is no sample account " << sample;
}

void PlayFixture::ChangeTables(const std::function<void(TableMgr&)>& change) {
    if (!m_ownTables) {
        m_ownTables = std::make_shared<TableMgr>();
        m_ownTables->Load();
    }
    // Runs twice, on separate tables, so the change must do the same each time. Later calls build
    // on the earlier ones.
    change(*m_ownTables);
    change(*TableMgr::Instance());
    standIn().SetTables(m_ownTables);
}

void PlayFixture::LogIn() {
    if (!SampleLogin::Run()) ADD_FAILURE() << "The login has failed";
}

void PlayFixture::LogIn(const std::string& sample) {
    // Makes the account anew, so earlier edits to it are lost. To edit the new one, call Use and
    // LogIn separately.
    Use(sample);
    LogIn();
}

void PlayFixture::OpenScene(const std::string& name) {
    if (Server::Instance()->getUserIdx() == 0) LogIn();
    Manager::Instance()->OpenScene(name);
    WaitForScene(name);
    Pass(1);
    // Lets the requests that the scene has sent on arrival end before the test goes on.
    Settle();
}

void PlayFixture::ReloadFiles() {
    app.Step(kFrame);  // writes what has changed
    // Clearing before that frame would lose changes that aren't in the files yet.
    Server::Instance()->ClearFileSaveData();
    Server::Instance()->LoadFile();
}

void PlayFixture::Settle() {
    // A held or queued request starts a frame after the one before it has ended.
    constexpr int kCalmFrames = 3, kMostFrames = 1000;
    // The free frames must be consecutive: two free ones and a busy one start the count again at
    // 0.
    for (int calm = 0, frames = 0; calm < kCalmFrames; ++frames) {
        // FAIL leaves only this method; the test itself goes on.
        if (frames == kMostFrames) FAIL() << "The channel stays busy";
        app.Step(kFrame);
        calm = Server::Instance()->isConnecting() ? 0 : calm + 1;
    }
}

void PlayFixture::SetClock(DateTime wallClock) {
    StandInLink::Instance()->SetClock(wallClock);
}

void PlayFixture::Skip(double seconds) {
    Time::Skip(seconds);
}

void PlayFixture::Refuse(Id request, Code code) {
    standIn().faults.Add({.kind = Fault::result, .id = request, .value = static_cast<int>(code)});
}

void PlayFixture::RefuseNext(Code code) {
    // Without an id the fault fits any request.
    standIn().faults.Add({.kind = Fault::result, .value = static_cast<int>(code)});
}

int PlayFixture::Have(int32_t item) {
    return SaveData_Inven::Instance()->GetHaveCount(item);
}

void PlayFixture::ExpectInStep(Where where) {
    // Reports each difference by itself, at the line of the test that called.
    for (const std::string& difference : FindDifferences(standIn()))
        ADD_FAILURE_AT(where.file_name(), static_cast<int>(where.line())) << "Out of step: " << difference;
}
