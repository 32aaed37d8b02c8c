/*
 * Runs a set's frame: observers are served first, then a changed set is written. A failed write
 * keeps the change flag, so Update tries again five seconds later.
 */
#include "state/base/SaveDataControl.h"

#include "core/files/StringFileSave.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/JsonArchive.h"

namespace {
constexpr double kRetrySeconds = 5;
}

void ISaveDataControl::Load() {
    if (!m_fileSave) return;
    const std::optional<std::string> text = m_fileSave->Load(m_fileSave->GetPath(m_path));
    if (!text) return;
    Init();
    if (FromJson(*text, *GetRecord())) return;
    Log::Error("load error : " + m_path);
    // A failed parse may have filled some fields already, so the set is emptied again.
    Init();
}

bool ISaveDataControl::Save() {
    // A set without a device file counts as saved, which lets Update clear its flag.
    if (!m_fileSave || m_fileSave->Save(m_fileSave->GetPath(m_path), ToJson(*GetRecord()))) return true;
    Log::Error("save error : " + m_path);
    return false;
}

void ISaveDataControl::Update() {
    SaveData* data = GetSaveData();
    data->UpdateLogic();
    if (!data->isChange() || Time::Now() < m_retryTime) return;
    if (Save())
        data->SetChange(false);
    else
        m_retryTime = Time::Now() + kRetrySeconds;
}
