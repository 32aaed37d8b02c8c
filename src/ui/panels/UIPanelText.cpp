/*
 * Holds four kinds of floating panel that differ in how they end. UIPanelText and
 * UIPanel_FieldEffect close once their animation has stopped, and UIPanelBubble closes after
 * lifeTime. UIPanelLobbyNpc has no end of its own here.
 */
#include "ui/panels/UIPanelText.h"

#include "core/GameText.h"
#include "core/Util.h"
#include "core/rules/Define.h"
#include "engine/anim/Animation.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/res/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "tables/base/TableEnums.h"

namespace {
const Registered<UIPanelText> registeredText;
const Registered<UIPanelBubble> registeredBubble;
const Registered<UIPanel_FieldEffect> registeredFieldEffect;
const Registered<UIPanelLobbyNpc> registeredLobbyNpc;

constexpr const char* kNoText = "UIPanelText::SetText()[ null == Text ]";
constexpr float kBubbleSpeed = 2;
}  // namespace

// UIPanelText

void UIPanelText::Widgets(Binder& bind) {
    UIPanelBase::Widgets(bind);
    bind.Maybe("textDest", textDest);
    ani = Get<Animation>();
}

void UIPanelText::OpenSample() {
    // The text comes first: SetText opens the panel, which moves it out of view, so a place set
    // earlier would be lost.
    SetText(Util::GetGoldText_T1(1280));
    SetPos({});
}

void UIPanelText::SetText(const std::string& text) {
    Open();
    if (!textDest) return Log::Error(kNoText);
    textDest->SetText(text);
    Object()->MoveToLast();  // above the bars, and above older numbers
    PlayAni(ani, 1);
}

void UIPanelText::SetText(const std::string& text, Color color, const std::string& font) {
    // That overload touches neither colour nor font, so what is set below stays until it is set
    // again.
    SetText(text);
    if (!textDest) return;
    textDest->SetColor(color);
    if (!font.empty()) textDest->SetFont(font);
}

void UIPanelText::UpdateLogic() {
    // Without an animation there is no end to wait for, and the panel stays open.
    if (ani && !ani->IsPlaying()) Close();
}

// UIPanelBubble

void UIPanelBubble::Widgets(Binder& bind) {
    UIPanelBase::Widgets(bind);
    bind.Maybe("textDest", textDest)("lifeTime", lifeTime);
    ani = Get<Animation>();
}

void UIPanelBubble::OpenSample() {
    // Unlike UIPanelText, the bubble's SetText does not open the panel, so that is done first.
    UIPanelBase::OpenSample();
    SetText(GetText(kTextOk), {0, 0, 0});
}

void UIPanelBubble::SetText(const std::string& text, Color color) {
    if (!textDest) return Log::Error(kNoText);
    PlayAni(ani, kBubbleSpeed);
    textDest->SetText(text);
    textDest->SetColor(color);
    // A new text in an open bubble gets the full time again.
    m_lifeTime = 0;
    Object()->MoveToLast();
}

void UIPanelBubble::UpdateLogic() {
    // With a lifeTime of 3 and steps of 0.5, six updates fill the time and the seventh closes the
    // bubble.
    if (m_lifeTime < lifeTime)
        m_lifeTime += Time::Delta();
    else
        Close();
}

// UIPanel_FieldEffect

void UIPanel_FieldEffect::Widgets(Binder& bind) {
    UIPanelBase::Widgets(bind);
    bind.Maybe("icon", icon);
    ani = Get<Animation>();
}

void UIPanel_FieldEffect::OpenSample() {
    SetText(Define::GetZibbetFieldIconPath(eSET_TYPE::ka));
}

void UIPanel_FieldEffect::SetText(const std::string& spritePath) {
    SetIcon(icon, spritePath);
    // Activating the object directly avoids Open, which would move the banner away from where it
    // stands.
    if (!IsShown()) Object()->SetActive(true);
    PlayAni(ani, 1);
}

void UIPanel_FieldEffect::UpdateLogic() {
    if (ani && !ani->IsPlaying()) Close();
}

// UIPanelLobbyNpc

void UIPanelLobbyNpc::Widgets(Binder& bind) {
    UIPanelBase::Widgets(bind);
    bind.Maybe("textLv", textLv).Maybe("textName", textName);
}

void UIPanelLobbyNpc::Open(int32_t level, const std::string& name) {
    // This parks the panel far away, so SetPos has to follow.
    Open();
    SetText(textLv, std::to_string(level));
    SetText(textName, name);
}
