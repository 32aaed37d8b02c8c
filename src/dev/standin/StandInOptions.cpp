#include "dev/standin/StandInOptions.h"

#include <ctime>
#include <filesystem>

#include "dev/standin/SampleBattle.h"
#include "dev/standin/SampleLogin.h"
#include "dev/standin/StandInLink.h"
#include "engine/app/App.h"
#include "engine/app/Device.h"
#include "engine/net/FakeTcp.h"
#include "startup/platform/PlatformStandIn.h"
#include "state/device/SaveData_Option.h"

StandInOptions::~StandInOptions() {
    std::error_code ignored;
    // The error code keeps a failed removal from throwing out of the destructor.
    if (!m_folder.empty()) std::filesystem::remove_all(m_folder, ignored);
}

bool StandInOptions::SetAccount(const std::string& name) {
    SampleLogin::account = name;
    return m_hasAccount = name == "fresh" || name == "mid" || name == "rich";
}

bool StandInOptions::SetClock(const std::string& text) {
    SampleLogin::clock = DateTime::Parse(text);
    return SampleLogin::clock && SampleLogin::clock->Year() >= 2000;
}

void StandInOptions::Prepare(AppOptions& app, bool isRepeatable) {
    // A stage needs a login, so it counts as an account even if none was named; SampleLogin's
    // default is used then.
    m_hasAccount |= stage != 0;
    m_isInside = isRepeatable || m_hasAccount || SampleLogin::clock;
    if (!m_isInside) return;
    // Only a repeatable run leaves the clock empty here, and Start then falls back to the fixed
    // SampleTime.
    if (!isRepeatable && !SampleLogin::clock) SampleLogin::clock = standin::WallClock(std::time(nullptr));
    app.http = std::make_shared<FakeHttp>();
    app.tcp = std::make_shared<FakeTcp>();
    app.persistent = m_folder = NewTemporaryFolder();
}

bool StandInOptions::Start(bool mayLogIn) {
    if (!m_isInside) {
        // Another SDK tells the address by itself.
        if (PlatformStandIn* sdk = PlatformStandIn::Instance(); sdk && !address.empty())
            sdk->serverAddress = address;
        return false;
    }
    // The clock is set before the login because the client learns the time there.
    StandInLink::Instance()->SetClock(SampleLogin::clock.value_or(StandInLink::SampleTime()));
    return mayLogIn && m_hasAccount && SampleLogin::RunSample();
}

bool StandInOptions::OpenStage() const {
    SaveData_Option::Instance()->isAuto = isAuto;
    return SampleBattle::Open(stage);
}
