/*
 * Looks up a game tip on a click and opens the popup that suits its type. The lookup waits for the
 * click, so SetIdx also works after the button is wired.
 */
#include "ui/displays/UIShowTip.h"

#include "tables/text/GameTipTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowTip> registered;
}  // namespace

void UIShowTip::Widgets(Binder& bind) {
    bind("idx", idx).Maybe("btnClick", btnClick);
    if (!btnClick) btnClick = Get<Button>();
}

void UIShowTip::OnCreate() {
    SetBtn(btnClick, [this] { OnClick_Tip(); });
}

void UIShowTip::SetIdx(int tipIdx) {
    // A number below 1 is logged, and the former one stays.
    if (tipIdx <= 0) return Log::Error("_idx <= 0");
    idx = tipIdx;
}

void UIShowTip::OnClick_Tip() {
    const GameTipRecord* tip = TableMgr::Instance()->gameTipTable->GetRecord(idx);
    UIPopup* popup = UIPopup::Instance();
    if (!tip || !popup) return;
    if (tip->tipType == eGAME_TIP_TYPE::image)
        popup->OpenImgNotify(tip->imgPath);
    else if (tip->tipType == eGAME_TIP_TYPE::imageDest)
        popup->OpenImgDestNotify(tip->imgPath, tip->getTitle(), tip->getDest());
    else
        popup->OpenMsg_notifytip(tip->getDest(), tip->getTitle());
}
