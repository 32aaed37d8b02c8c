/*
 * Lends out floating panels by template path. Each opener goes through GetPanel, which takes a
 * panel from m_panelPool, sets its offset and casts it to the wanted class; the opener then fills
 * it in. The pool is made in OnCreate, so UpdateLogic and Clear must not run before that.
 */
#include "ui/panels/UIPanel.h"

#include "core/Manager.h"
#include "engine/res/Template.h"
#include "engine/ui/Rect.h"
#include "ui/base/UIScene.h"
#include "ui/panels/UIPanelHp.h"
#include "ui/panels/UIPanelText.h"
#include "ui/panels/UIPanel_TargetMove.h"

namespace {
const Registered<UIPanel> registered;
}  // namespace

UIPanel* UIPanel::Instance() {
    UIScene* scene = Manager::Ask(&Manager::getUI);
    return scene ? scene->panel.Get() : nullptr;
}

void UIPanel::Widgets(Binder& bind) {
    bind("m_textPanel", m_textPanel)("m_bubblePanel", m_bubblePanel);
}

void UIPanel::OnCreate() {
    canvas = Object()->GetRect();
    m_panelPool = std::make_unique<PoolObjectGroup<UIPanelBase>>(Object());
}

UIPanelHp* UIPanel::GetHpPanel(Vec3 localPos, const std::string& path) {
    // Asking for the base class tells the two failures apart: a panel of another class is logged
    // here, while a missing one just gives null.
    UIPanelBase* panel = GetPanel<UIPanelBase>(localPos, path);
    auto* bar = dynamic_cast<UIPanelHp*>(panel);
    if (panel && !bar) Log::Error("UIPanelHp == null : " + path);
    return bar;
}

UIPanelText* UIPanel::OpenText(const std::string& text, const std::string& path) {
    auto* panel = GetPanel<UIPanelText>({}, path);
    if (panel)
        panel->SetText(text);
    else
        Log::Error("UIPanelText == null");
    return panel;
}

UIPanelBubble* UIPanel::OpenBubble(const std::string& text, Color color) {
    auto* bubble = GetPanel<UIPanelBubble>({}, m_bubblePanel);
    if (bubble)
        bubble->SetText(text, color);
    else
        Log::Error("UIPanelBubble == null");
    return bubble;
}

UIPanelBubble* UIPanel::OpenBubble(Vec3 pos, const std::string& text, Color color) {
    UIPanelBubble* bubble = OpenBubble(text, color);
    if (bubble) bubble->SetPos(pos);
    return bubble;
}

UIPanel_TargetMove* UIPanel::OpenGoldMove(Vec3 startPos, Vec3 targetPos, std::function<void()> complete) {
    // The empty offset matters, because a reused panel would otherwise keep the one from its last
    // use.
    auto* coin = GetPanel<UIPanel_TargetMove>({}, "Qo/UI/Panel/UIGoldMove");
    if (coin)
        coin->Open(startPos, targetPos, std::move(complete));
    else
        Log::Error("UIPanel_TargetMove == null");
    return coin;
}

Vec3 UIPanel::ViewportToCanvas(Vec3 point) const {
    const Area area = canvas ? canvas->Local() : Area();
    // With x = -640 and width = 1280, a point at 0.75 lands on -640 + 960 = 320. The depth passes
    // through unchanged.
    return {area.x + point.x * area.width, area.y + point.y * area.height, point.z};
}
