/*
 * Shows one template at a time in a lobby scene and fills it with sample values. Show gets the
 * tables and the scene ready, then Open clears what the last template left and has the popup pool
 * make the new one. A dialog goes through Place, which sets the bars and may make it again as a
 * lobby page; in other templates Fill looks for widgets. UpdateLogic runs those widgets, and opens
 * the template again after it has been closed for a while.
 */
#include "dev/UISampleScene.h"

#include "core/Manager.h"
#include "dev/Gallery.h"
#include "engine/core/Time.h"
#include "engine/res/Template.h"
#include "engine/ui/Canvas.h"
#include "screens/lobby/UILobbyDlg.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIPopup.h"
#include "ui/lists/UITabGroup.h"

namespace {
const Registered<UISampleScene> registered;
// The comma expression sets the opener before main starts, and its value true only gives the
// constant something to hold.
const bool opens = (Gallery::Opener() = UISampleScene::Show, true);
}  // namespace

void UISampleScene::OnCreate() {
    UILobbyScene::OnCreate();
    if (fade) fade->Close();
}

SceneObject* UISampleScene::Show(const std::string& path) {
    Manager* manager = Manager::Instance();
    Scene::RunStarts();  // loads the tables, whose texts the template may want
    Gallery::Prepare();
    if (!manager->GetUI<UISampleScene>())
        if (auto scene = Resources::Load<Template>("Scene/SampleScene")) scene->CreateScene();
    auto* scene = manager->GetUI<UISampleScene>();
    if (!scene) return nullptr;
    scene->Open(path);
    return scene->m_shown;
}

void UISampleScene::Open(const std::string& path) {
    popup->getDlgPool()->Clear();
    for (const PoolObject<UIDialog>& entry : getDlgPool()->getActiveList())
        if (entry.model) entry.model->Object()->Destroy();
    getCommand().Clear();
    if (m_shown) m_shown->Destroy();
    m_path = path;
    m_shown = nullptr;
    m_closed = 0;
    m_widgets.clear();

    // Get returns null both for a missing template and for one without a dialog. The callback's
    // m_shown tells them apart.
    UIDialog* dialog = popup->getDlgPool()->Get(path, [this](SceneObject* object) -> UIDialog* {
        m_shown = object;
        return nullptr;  // it is no dialog
    });
    if ((dialog = Place(dialog))) {
        m_shown = dialog->Object();
        dialog->OpenSample();
    } else if (m_shown) {
        if (m_shown->Get<Canvas>()) m_shown->SetParent(nullptr);
        Fill(*m_shown);
    }
}

/// Sets the bars for the dialog. A screen of the lobby is made anew in the lobby's own pool.
UIDialog* UISampleScene::Place(UIDialog* dialog) {
    using enum UIDialog::eLOBBY_BARS;
    const auto bars = dialog && !m_path.starts_with("UI/Gallery/") ? dialog->lobbyBars : none;
    SetActiveTopMenu(bars != none);
    SetActiveNaviBar(bars == both);
    SetCustomWealth(false, 0);
    // A null dialog leaves here too: its bars are none, and the cast of null gives null.
    if (bars == none && !dynamic_cast<UILobbyDlg*>(dialog)) return dialog;

    int tab = kTabHome;
    const std::pair<const char*, int> pages[] = {{DlgPath::kPost, kTabPost},
                                                 {DlgPath::kQuest, kTabQuest},
                                                 {DlgPath::kInven, kTabInven},
                                                 {DlgPath::kGuildMain, kTabGuild},
                                                 {DlgPath::kGuildSelect, kTabGuild}};
    for (const auto& [path, index] : pages)
        if (Resources::Fold(path) == Resources::Fold(m_path)) tab = index;
    tabGroup->SetSelect(tab, false);
    // The first copy only served to tell which bars it wants. It goes before the lobby's pool
    // makes the page.
    popup->getDlgPool()->Clear();
    return TakeDlg(m_path);
}

/// A widget fills those below it itself.
void UISampleScene::Fill(SceneObject& object) {
    if (auto* widget = object.Get<MonoBase>()) {
        m_widgets.push_back(widget);
        return widget->OpenSample();
    }
    for (int i = 0; i < object.ChildCount(); ++i) Fill(*object.Child(i));
}

void UISampleScene::UpdateLogic() {
    UILobbyScene::UpdateLogic();
    for (MonoBase* widget : m_widgets)
        if (widget && widget->isOpen()) widget->UpdateLogic();
    bool isEmpty = m_shown && !m_shown->IsActive() && popup->getDlgPool()->getActiveList().empty() &&
                   getDlgPool()->getActiveList().empty();
    // One frame with something open sets the count back to 0. At 0.2 seconds a frame, the template
    // opens again in the third closed frame, at 0.6.
    m_closed = isEmpty ? m_closed + Time::Delta() : 0;
    if (m_closed > 0.5f) Open(std::string(m_path));
}
