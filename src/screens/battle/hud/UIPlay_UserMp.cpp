/*
 * Shows the MP and level of the player's side and lets the player buy the next level with MP.
 * UpdateLogic compares both values with the pair last shown and redraws only on a change, while a
 * click pays, raises the level and redraws the button part at once. The MP bar follows in the next
 * UpdateLogic, when the pair differs.
 */
#include "screens/battle/hud/UIPlay_UserMp.h"

#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "core/Util.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/fusion/UIEvolve.h"
#include "ui/Screen.h"

namespace {
const Registered<UIPlay_UserMp> registered;
}  // namespace

constexpr int32_t kTextMpLevel = 40251;

void UIPlay_UserMp::Widgets(Binder& bind) {
    bind("imgMp", imgMp)("textMp", textMp)("btnMpLvUp", btnMpLvUp)("textMpLvUp", textMpLvUp);
    bind("textNeedMpLvUp", textNeedMpLvUp)("effect_loop", effect_loop)("effect_click", effect_click);
}

void UIPlay_UserMp::OnCreate() {
    SetBtn(btnMpLvUp, [this] { OnClick_MpLvUp(); });
    SetImgActive(effect_loop, false);
    SetImgActive(effect_click, false);
}

void UIPlay_UserMp::UpdateLogic() {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return;
    if (logic->getFsm()->curState == ePLAY_STATE::result) return SetImgActive(effect_loop, false);

    const PlayTurnPosGroup& side = *logic->playerGroup;
    if (const std::pair now{side.getMp(), side.getLv()}; std::exchange(m_shown, now) != now) {
        SetMp(side.getMp(), side.getMaxMp());
        ResetMpLvUp(side);
    }
    // Runs in every frame outside the result state, even when MP and level are unchanged.
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) hud->evolve->ResetData();
}

void UIPlay_UserMp::SetMp(float mp, float maxMp) {
    SetFillAmount(imgMp, maxMp > 0 ? mp / maxMp : 0);
    // The casts cut off the fraction: 39.9 of 100 reads 39/100, while the bar is filled to 0.399.
    SetText(textMp, Format("{0}/{1}", static_cast<int32_t>(mp), static_cast<int32_t>(maxMp)));
}

void UIPlay_UserMp::SetLevel(int32_t level) {
    SetText(textMpLvUp, Format(GetText(kTextMpLevel), level));
}

// Needs a redraw after a change of either value, as both the price and the button's state come
// from the side.
void UIPlay_UserMp::ResetMpLvUp(const PlayTurnPosGroup& side) {
    SetLevel(side.getLv());
    SetText(textNeedMpLvUp,
            side.getLv() < side.getMaxLv() ? Util::GetGoldText_T1(side.getNeedLvMp()) : GetText(kTextMax));
    SetBtnEnable(btnMpLvUp, side.IsEnableLvUp());
    SetImgActive(effect_loop, side.IsEnableLvUp());
}

void UIPlay_UserMp::OnClick_MpLvUp() {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    // Asked again here, because the button's state dates from the last redraw.
    if (!logic || !logic->playerGroup->IsEnableLvUp()) return;
    PlayTurnPosGroup& side = *logic->playerGroup;
    // The price is read before the level goes up, so the side pays for the level it is leaving.
    side.AddMp(-side.getNeedLvMp());
    side.AddLv(1);
    ResetMpLvUp(side);
    SetImgActive(effect_click, false);  // hiding and showing the effect restarts it
    SetImgActive(effect_click, true);
}
