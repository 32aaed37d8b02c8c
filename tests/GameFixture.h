#pragma once
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "core/Manager.h"
#include "engine/app/App.h"
#include "engine/audio/SilentAudio.h"
#include "engine/core/Log.h"
#include "engine/res/Resources.h"

/// The running game, with resources that the test writes itself.
class GameFixture : public testing::Test {
protected:
    explicit GameFixture(AppOptions options = {}) : app(Heard(std::move(options))) {
        Resources::SetBundles(
            [this](const std::string& path, std::string_view) -> std::optional<std::string> {
                auto found = m_files.find(path);
                if (found == m_files.end()) return std::nullopt;
                return found->second;
            });
    }

    /// Single quotes stand for double ones.
    void Write(const std::string& path, std::string text) {
        std::replace(text.begin(), text.end(), '\'', '"');
        m_files[Resources::Fold(path)] = text;
    }
    void Wait(float seconds) {
        for (float t = 0; t < seconds - 0.001f; t += kFrame) app.Step(kFrame);
    }

    /// Lets a test change a record of the client's tables.
    template <class Record>
    static Record& Edit(const Record* record) {
        return const_cast<Record&>(*record);
    }

    static constexpr float kFrame = 1 / 64.0f;  // exact: sums don't drift
    const std::shared_ptr<RecordingAudio> audio = std::make_shared<RecordingAudio>();
    App app;

private:
    AppOptions Heard(AppOptions options) const {
        options.audio = audio;
        return options;
    }

    std::map<std::string, std::string> m_files;
};
