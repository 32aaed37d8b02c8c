/*
 * Checks whether a camp buff can be raised or reset, sends the request and reports the success.
 * LevelUp tests the level and the price itself before it sends. A reset takes two calls:
 * CheckReset tests and SendReset sends without testing, so the caller has to ask CheckReset first.
 * Both requests meet in SendCampBuff.
 */
#include "screens/stage/team/CampBuffTraining.h"

#include "screens/stage/team/UICampStrenDlg.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "tables/base/Etc.h"
#include "tables/creature/CampBuffTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"

namespace {
// The titles of the lines have consecutive ids: the buff with idx 2 reads text 358.
constexpr int32_t kTextFirstLineTitle = 356;

bool CanPay(eASSET_KIND kind, int32_t etcCost) {
    return !SaveData_Wealth::Instance()->IsShort(kind, EtcInt(etcCost));
}

bool CheckCost(eASSET_KIND kind, int32_t etcCost) {
    if (CanPay(kind, etcCost)) return true;
    const std::string name = AssetDefine::GetName(kind, 0);
    // Missing gold leads to an offer to open the gold charge; another asset only gets a message.
    if (kind == eASSET_KIND::gold)
        UIPopup::Instance()->OpenMsg_Charge(name, [] { UIPopup::Instance()->OpenChargeGold(); });
    else
        UIPopup::Instance()->OpenMsg_Ok(Format(GetText(kTextAskCharge), name));
    return false;
}

void ShowCost(Button& button, eASSET_KIND kind, int32_t etcCost) {
    SceneObject* label = button.Object()->FindNearest("textCost");
    Text* text = label ? label->Get<Text>() : nullptr;
    // A button without a usable label is left as it is.
    if (!text) return;
    text->SetText(Util::GetGoldText(EtcInt(etcCost)));
    text->SetColor(GetCostColor(!CanPay(kind, etcCost)));
}

void SendCampBuff(PacketData_CampBuff request, CampBuffTraining::Action changed) {
    SendRequest(std::move(request), [changed](eRESULT result, const PacketData_CampBuff& sent) {
        UIPopup* popup = UIPopup::Instance();
        // The popup may be gone when the answer arrives; then neither the callback nor the dialog
        // runs.
        if (result != eRESULT::succ || !popup) return;
        // The caller is told first, so it has redrawn before the dialog opens. A reset ends here,
        // since it has no gain to show.
        changed();
        if (sent.reset) return;
        popup->OpenDlg<UICampStrenDlg>(SaveData_User::Instance()->GetCampBuffData(sent.idx), sent);
    });
}
}  // namespace

namespace CampBuffTraining {
bool IsMaxLevel(const CampBuffData& buff) {
    return buff.level >= EtcInt(kEtcCampBuffMaxLevel);
}

std::string GetTitle(const CampBuffData& buff) {
    // The range test also keeps a foreign idx from reading an unrelated text.
    if (buff.idx < 0 || buff.idx >= kCount) return "";
    return Format(GetText(kTextFirstLineTitle + buff.idx), buff.level);
}

std::string GetDest(const CampBuffData& buff) {
    const CampBuffRecord* record = buff.getRecrod();
    if (!record) return "";
    return Format(record->getDest(), ShownNumber(buff.GetStatValue(0)), ShownNumber(buff.GetStatValue(1)));
}

void ShowCosts(Button& reset, Button& gold, Button& diamonds) {
    ShowCost(reset, eASSET_KIND::gold, kEtcCampBuffResetGold);
    ShowCost(gold, eASSET_KIND::gold, kEtcCampBuffGold);
    ShowCost(diamonds, eASSET_KIND::cash, kEtcCampBuffCash);
}

void LevelUp(const CampBuffData& buff, eCOST_TYPE costType, Action changed) {
    if (IsMaxLevel(buff)) return;
    const bool canPay = costType == eCOST_TYPE::gold ? CheckCost(eASSET_KIND::gold, kEtcCampBuffGold)
                                                     : CheckCost(eASSET_KIND::cash, kEtcCampBuffCash);
    if (canPay) SendCampBuff({false, buff.idx, costType}, std::move(changed));
}

bool CheckReset(const CampBuffData& buff) {
    // At level 0 the price is not tested, so no message appears.
    return buff.level > 0 && CheckCost(eASSET_KIND::gold, kEtcCampBuffResetGold);
}

void SendReset(int32_t idx, Action changed) {
    SendCampBuff({true, idx, eCOST_TYPE::gold}, std::move(changed));
}
}  // namespace CampBuffTraining
