#include "Sights.h"

#include <cstdio>

#include "engine/core/EnumName.h"
#include "engine/core/Scene.h"
#include "engine/res/Resources.h"
#include "standin/Routes.h"
#include "standin/StandIn.h"
#include "tables/TableMgr.h"
#include "tables/stage/StageTable.h"
#include "ui/base/UIBase.h"

namespace {
/// A dialog goes by the name of its template or, if it is part of another template, by that of its class.
std::string DialogName(const SceneObject& object) {
    const std::string& name = object.Name();
    if (name.find("Dlg") == name.npos && !name.starts_with("dlg")) return "";
    if (name.ends_with("(Clone)")) return name.substr(0, name.find('('));
    const UIBase* part = object.Get<UIBase>();
    // A part without a UIBase yields no name and is not recorded, but Look still goes down into
    // its children.
    return part ? TypeName(typeid(*part)) : "";
}
}  // namespace

std::string Sights::LookAround() {
    std::string shown;
    Look(*Scene::Root(), shown);
    return shown;
}

void Sights::Look(const SceneObject& object, std::string& shown) {
    if (const std::string name = DialogName(object); !name.empty()) {
        See(name);
        See("UI" + object.Name());  // a part may be named after its template, as "battleMsgDlg" is
        shown += " " + name;
    }
    // An inactive child hides its whole branch, so a dialog under it does not count as shown.
    for (int i = 0; i < object.ChildCount(); ++i)
        if (object.Child(i)->IsActive()) Look(*object.Child(i), shown);
}

void Sights::SawTheEndOf(const StageRecord& stage) {
    See(EnumName(stage.stageType));
}

void Sights::SawRequestsOf(const standin::StandIn& standIn) {
    for (const auto& [id, count] : standIn.handled) See(EnumNameenumHeaderType(id));
}

void Sights::See(const std::string& name) {
    m_seen.insert(Resources::Fold(name));
}

void Sights::PrintMissed() const {
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, which keeps the whole path.
    for (const std::string& path : Resources::List("UI", ".json"))
        if (const std::string name = path.substr(path.rfind('/') + 1); name.find("Dlg") != name.npos)
            PrintIfMissed("dialog", name);
    for (standin::Id id : nsProtocol_HTTP::EnumValuesenumHeaderType())
        if (standin::Routes::Find(static_cast<uint16_t>(id)))
            PrintIfMissed("request", EnumNameenumHeaderType(id));
    // Many stages share a type; the set leaves one line for each.
    std::set<std::string> types;
    for (const StageRecord* stage : TableMgr::Instance()->stageTable->getRecordList())
        types.insert(EnumName(stage->stageType));
    for (const std::string& type : types) PrintIfMissed("battle", type);
}

void Sights::PrintIfMissed(const char* kind, const std::string& name) const {
    if (!m_seen.contains(Resources::Fold(name))) std::printf("missed %s %s\n", kind, name.c_str());
}
