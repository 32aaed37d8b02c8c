/*
 * Shows a level with its experience as a bar and a text, and can count up from an earlier level.
 * Open first sets the final state; if there is a tween and a last level, StartExpAni then runs the
 * bar once per level, and OnFinishAni starts the next run until the displayed level reaches the
 * real one. SetSubExp instead draws progress on the second bar.
 */
#include "ui/displays/UIShowExp.h"

#include "engine/anim/Animation.h"
#include "engine/anim/Tweens.h"
#include "state/creature/EntitySaveData.h"
#include "state/item/ItemSaveData.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowExp> registered;

// 30 of 120 gives 0.25, and more than the maximum is cut to 1. A maximum of 0 counts as full,
// which also avoids the division.
float FillOf(int exp, int maxExp) {
    return maxExp > 0 ? Clamp01(static_cast<float>(exp) / static_cast<float>(maxExp)) : 1;
}

std::string ExpText(int exp, int maxExp, bool isFull) {
    return isFull ? GetText(kTextMax) : Format(GetText(kTextCountOfMax), exp, maxExp);
}
}  // namespace

void UIShowExp::Widgets(Binder& bind) {
    bind.Maybe("textLv", textLv).Maybe("textExp", textExp).Maybe("imgExp", imgExp);
    bind.Maybe("imgSubExp", imgSubExp).Maybe("lvUpAni", lvUpAni)("isShowLvStr", isShowLvStr);
    tween = imgExp ? imgExp->Get<TweenFill>() : nullptr;
}

void UIShowExp::OnCreate() {
    if (tween) tween->finished.Add(Guard([this] { OnFinishAni(); }));
}

void UIShowExp::Open(int lv, int maxLv, int exp, int maxExp, int lastLv, float startSlider) {
    Open();
    SetText(textLv, isShowLvStr ? Format(GetText(kTextLevel), lv) : std::to_string(lv));
    SetImgActive(lvUpAni, false);
    SetImgActive(imgSubExp, false);
    // The text says full if there is no maximum, or if the experience is reached at the highest
    // level. Below that level, 120 of 100 fills the bar but still shows the numbers.
    ShowBar(FillOf(exp, maxExp), ExpText(exp, maxExp, maxExp == 0 || (exp >= maxExp && lv >= maxLv)));
    if (!tween || lastLv == kNoCountUp) return;

    m_displayLv = lastLv;
    m_curLv = lv;
    m_endSliderVal = FillOf(exp, maxExp);
    // The numbers belong to the final level, so they stay hidden until the last run ends.
    SetImgActive(textExp, false);
    StartExpAni(startSlider);
}

void UIShowExp::Open(const std::shared_ptr<ItemSaveData>& item) {
    const ItemRecord* record = item ? item->getRecord() : nullptr;
    if (!record) return;
    // For this type the experience is the raw saved value against the record's maximum; other
    // items work out both themselves.
    if (record->itemType == eITEM_TYPE::tamerEquip)
        Open(item->GetLevel(), item->GetMaxLv(), item->exp, record->maxExp);
    else
        Open(item->GetLevel(), item->GetMaxLv(), item->GetCurExp(), item->GetNeedMaxExp());
}

void UIShowExp::Open(const std::shared_ptr<EntitySaveData>& creature) {
    if (creature)
        Open(creature->GetLevel(), EntitySaveData::GetMaxLevel(), creature->GetCurExp(),
             creature->GetMaxExp());
}

void UIShowExp::Open(const EntityRecord*) {
    Open();
    SetText({textLv, textExp}, "");
    SetImgActive(imgExp, false);
}

void UIShowExp::OpenSample() {
    Open(Sample::Creature());
}

// The main bar is either empty or full here, and the second one carries the fraction: 50 of 200
// gives 0 and 0.25, while 200 of 200 fills both. With no experience the second bar is hidden.
void UIShowExp::SetSubExp(int exp, int maxExp) {
    const bool isFull = exp > 0 && exp >= maxExp;
    ShowBar(isFull ? 1 : 0, ExpText(exp, maxExp, isFull));
    SetFillAmount(imgSubExp, FillOf(exp, maxExp));
    SetImgActive(imgSubExp, exp > 0);
}

bool UIShowExp::getIsTweenStop() const {
    return !tween || !tween->IsPlaying();
}

void UIShowExp::ShowBar(float fill, const std::string& text) {
    if (tween) tween->SetEnabled(false);  // an earlier count-up must not move the new bar
    SetFillAmount(imgExp, fill);
    SetText(textExp, text);
}

// Needs a tween, which Open checks before the first run. Each level below the real one fills the
// bar completely; the last run stops at the real fraction.
void UIShowExp::StartExpAni(float start) {
    SetText(textLv, Format("Lv.{0}", m_displayLv));
    tween->SetFrom(start);
    tween->SetTo(m_displayLv < m_curLv ? 1 : m_endSliderVal);
    tween->Restart();
}

void UIShowExp::OnFinishAni() {
    // Counting from level 3 to 5 with 30 of 120 and a start of 0.5, the bar runs 0.5 to 1, 0 to 1
    // and 0 to 0.25. The first two ends raise the level; the third shows the numbers.
    const bool levelsUp = m_displayLv < m_curLv;
    SetImgActive(lvUpAni, levelsUp);
    if (!levelsUp) return SetImgActive(textExp, true);
    if (lvUpAni) lvUpAni->Play("LevelUp");
    ++m_displayLv;
    StartExpAni(0);
}
