/*
 * Places a creature's hp bar and floating numbers on the canvas, at the projected `hud` point of
 * its model. UpdateLogic first follows the head, then refreshes the bar, then lets at most one
 * waiting number out of the queue. m_isShow and m_position, set in Follow, are shared by the bar
 * and the numbers, so both vanish together when the point leaves the screen. Without a UIPanel
 * nothing is updated and the queue waits.
 */
#include "battle/creature/UIEntityPanel.h"

#include "battle/creature/Entity.h"
#include "core/rules/Define.h"
#include "engine/core/Time.h"
#include "engine/gfx/Camera.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIPanelHp.h"
#include "ui/panels/UIPanelText.h"

namespace {
constexpr Vec3 kTextLocalPos[] = {{0, 0}, {-20, 0}, {20, 0}, {-10, 0}, {10, 0}};
constexpr size_t kMostTexts = 4;  ///< over one creature
constexpr float kLineHeight = 32;

const char* TextPath(eFONT_TYPE fontType) {
    switch (fontType) {
        case eFONT_TYPE::heal:
            return "UI/Panel/UIText_Heal";
        case eFONT_TYPE::cri:
            return "UI/Panel/UIText_Cri";
        case eFONT_TYPE::dodge:
            return "UI/Panel/UIText_Dodge";
        case eFONT_TYPE::buffHeal:
            return "UI/Panel/UIText_buffHeal";
        case eFONT_TYPE::normalEnemy:
            return "UI/Panel/UIText_NormalEnemy";
        // `attri` and `buffDmg` have no case of their own and look like normal damage.
        default:
            return "UI/Panel/UIText_Normal";
    }
}
}  // namespace

void UIEntityPanel::Init() {
    m_damageTextList.clear();
    // The largest float counts as a wait long over, so the first number appears without delay.
    m_damageTime = std::numeric_limits<float>::max();
    m_isShowHp = true;
}

void UIEntityPanel::Close() {
    if (m_hpPanel) m_hpPanel->Close();
    m_hpPanel = nullptr;
    m_textList.clear();
}

void UIEntityPanel::Notify(Subject*) {
    if (m_hpPanel) m_hpPanel->SetBuffUI();
}

void UIEntityPanel::ShowHpPanel(Vec3 localPos, const std::string& path) {
    UIPanel* panels = UIPanel::Instance();
    // An existing bar is kept and opened again; a new position or path has no effect until Close
    // has dropped it.
    if (!m_hpPanel && panels) m_hpPanel = panels->GetHpPanel(localPos, path);
    if (m_hpPanel) m_hpPanel->Open(m_entity);
}

UIPanelHp* UIEntityPanel::getHpPanel() const {
    return m_hpPanel;
}

void UIEntityPanel::ShowText(const DamageText& text) {
    ShowText(text.dest, TextPath(text.fontType));
}

void UIEntityPanel::ShowText(const std::string& dest, const std::string& path) {
    UIPanel* panels = UIPanel::Instance();
    UIPanelText* text = panels ? panels->OpenText(dest, path) : nullptr;
    if (!text) return;
    text->SetLocalPos(kTextLocalPos[Random::Range(0, static_cast<int>(std::size(kTextLocalPos)))]);
    m_textList.push_back(text);
    // A fifth number closes the oldest one, whose reference may be empty by then.
    if (m_textList.size() <= kMostTexts) return;
    if (UIPanelText* oldest = m_textList.front()) oldest->Close();
    m_textList.erase(m_textList.begin());
}

void UIEntityPanel::UpdateLogic() {
    if (!UIPanel::Instance()) return;
    Follow();
    if (IsHpShown()) m_hpPanel->ShowHp();
    UpdateQueue();
}

void UIEntityPanel::Follow() {
    const UIPanel* panels = UIPanel::Instance();
    if (!panels) return;
    const bool wantsBar = m_hpPanel && (m_isShowHp || m_hpPanel->isFading());
    // Projects the point only when something needs it. Otherwise m_isShow keeps its last value,
    // which is renewed before a bar or number is next placed.
    if (wantsBar || !m_textList.empty()) m_isShow = UpdatePosition(*panels);
    if (m_hpPanel) m_hpPanel->ShowContent(IsHpShown());
    if (IsHpShown()) m_hpPanel->SetPos(m_position);
    UpdateTexts();
}

bool UIEntityPanel::UpdatePosition(const UIPanel& panels) {
    const SceneObject* hud = m_entity->getModel()->GetDummy(eDUMMY::hud);
    const Camera* camera = Camera::Main();
    if (!hud || !camera) return false;
    const Vec3 point = camera->WorldToViewport(hud->Position());
    // The viewport runs from 0 to 1 on both axes, and a point exactly on the edge counts as
    // outside.
    if (point.x <= 0 || point.x >= 1 || point.y <= 0 || point.y >= 1) return false;
    m_position = panels.ViewportToCanvas(point);
    return true;
}

bool UIEntityPanel::IsHpShown() const {
    return m_hpPanel && m_isShow && (m_isShowHp || m_hpPanel->isFading()) && Entity::IsLife(m_entity);
}

void UIEntityPanel::UpdateTexts() {
    std::erase_if(m_textList, [](const UIPanelText* text) { return !text || !text->isOpen(); });
    // The list runs from oldest to newest. With three numbers the oldest sits 64 above the point,
    // the next 32, and the newest right on it.
    auto line = static_cast<float>(m_textList.size());
    for (UIPanelText* text : m_textList) {
        text->ShowContent(m_isShow);
        if (m_isShow) text->SetPos(m_position + Vec3(0, --line * kLineHeight));
    }
}

void UIEntityPanel::UpdateQueue() {
    // The frame that reaches the limit only adds its time; the next number comes one frame later.
    // It gets its place over the head at the following Follow.
    if (m_damageTime < Define::damageMaxTime) {
        m_damageTime += Time::Delta();
    } else if (!m_damageTextList.empty()) {
        m_damageTime = 0;
        ShowText(m_damageTextList.front());
        m_damageTextList.pop_front();
    }
}
