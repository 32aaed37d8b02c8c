/*
 * Finds a template by name, shows it through Gallery::Open and looks four times a second whether
 * the newest save time has changed. If so, it drops the loaded templates and shows its own again.
 */
#include "dev/Preview.h"

#include <algorithm>
#include <filesystem>

#include "dev/Gallery.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/res/Template.h"

namespace {
std::vector<std::string> AllTemplates() {
    return Resources::List("UI", ".json");
}

/// When the youngest template was saved.
int64_t LastSaved() {
    int64_t last = INT64_MIN;  // file times may be negative
    for (const std::string& path : AllTemplates()) {
        std::error_code gone;  // some editors replace a file instead of writing into it
        auto time = std::filesystem::last_write_time(Resources::FileOf(path, ".json"), gone);
        if (!gone) last = std::max<int64_t>(last, time.time_since_epoch().count());
    }
    return last;
}
}  // namespace

bool Preview::Open(const std::string& name) {
    std::string wanted = "/" + Resources::Fold(name);
    for (const std::string& path : AllTemplates()) {
        // The slash in front of both makes only whole parts of a path match: "CouponDlg" does not
        // find "UI/UICouponDlg".
        if (!("/" + Resources::Fold(path)).ends_with(wanted)) continue;
        auto* preview = SceneObject::Create("Preview")->Add<Preview>();
        preview->m_path = path;
        preview->m_saved = LastSaved();
        preview->Show();
        return true;
    }
    Log::Error("no screen : " + name);
    return false;
}

void Preview::OnUpdate() {
    if (Time::Now() < m_nextLook) return;
    m_nextLook = Time::Now() + 0.25;
    int64_t saved = LastSaved();
    // Stores the new time while comparing, so one save causes one reload.
    if (saved == std::exchange(m_saved, saved)) return;
    // The time does not tell which file changed, so all are forgotten.
    for (const std::string& path : AllTemplates()) Resources::Forget(path);
    Show();
}

void Preview::Show() {
    if (Resources::Load<Template>(m_path)) Gallery::Open(m_path);  // half typed: the last one stays
}
