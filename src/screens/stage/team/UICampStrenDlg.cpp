/*
 * Shows a raised camp buff beside its former state. The new level and stats are read from the
 * buff, the old stats come from the request, and the old level is worked out as one less. The buff
 * must therefore already hold its new level when Open is called.
 */
#include "screens/stage/team/UICampStrenDlg.h"

#include "base/Stat.h"
#include "state/creature/CampBuffData.h"
#include "tables/creature/CampBuffTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UICampStrenDlg> registered;

std::string SecondStat(eSTAT stat, float value) {
    // These two rates are written in thousandths, so a value of 35 becomes "35.0‰", and "35.0" for
    // another stat.
    const bool isInThousandths = stat == eSTAT::criRate || stat == eSTAT::dodgeRate;
    return Format("{0:F1}", value) + (isInThousandths ? "‰" : "");
}
}  // namespace

void UICampStrenDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textCampBuffName", textCampBuffName)("textLv", textLv)("textUpLv", textUpLv);
    bind("textStatName_1", textStatName_1)("textStat_1", textStat_1)("textUpStat_1", textUpStat_1);
    bind("textStatName_2", textStatName_2)("textStat_2", textStat_2)("textUpStat_2", textUpStat_2);
}

void UICampStrenDlg::Open(const std::shared_ptr<CampBuffData>& buff, const PacketData_CampBuff& request) {
    Open();
    if (!buff) return;
    m_campBuffData = buff;
    // The buff holds only the new values by now, so the old ones are kept here for ResetData.
    m_beforeStat_1 = request.beforeStat_1;
    m_beforeStat_2 = request.beforeStat_2;
    ResetData();
}

void UICampStrenDlg::OpenSample() {
    auto buff = std::make_shared<CampBuffData>(0);
    buff->level = 1;
    buff->value_1 = 4;
    buff->value_2 = 35;
    Open(buff, {false, 0, PacketData_CampBuff::eCOST_TYPE::gold});
}

void UICampStrenDlg::ResetData() {
    // There is nothing to draw until Open has been given a buff.
    if (!m_campBuffData) return;
    const CampBuffData& buff = *m_campBuffData;
    SetText(textCampBuffName, buff.getRecrod() ? buff.getRecrod()->getName() : "");
    // A buff now at level 1 shows 0 here and 1 as its new level.
    SetText(textLv, Format(GetText(kTextLevel), buff.level - 1));
    SetText(textUpLv, Format(GetText(kTextLevel), buff.level));
    SetText(textStatName_1, Define::GetStatName(buff.GetStatType(0)));
    SetText(textStat_1, Format("{0}", ShownNumber(m_beforeStat_1)));
    SetText(textUpStat_1, Format("{0}", ShownNumber(buff.GetStatValue(0))));
    SetText(textStatName_2, Define::GetStatName(buff.GetStatType(1)));
    // The second stat has one decimal and perhaps a unit, unlike the first, which is printed as
    // ShownNumber gives it.
    SetText(textStat_2, SecondStat(buff.GetStatType(1), m_beforeStat_2));
    SetText(textUpStat_2, SecondStat(buff.GetStatType(1), buff.GetStatValue(1)));
}
