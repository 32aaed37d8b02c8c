/*
 * Describes one skill at a given level and, for skill types that have an area, shows a picture and
 * a name for whom it hits. Open empties the dialog first and then fills it, so nothing of the
 * previous skill remains. The pictures are driven by one table, which SkillAreaPictures uses both
 * to bind and to choose them.
 */
#include "screens/collection/detail/UISkillInfoDlg.h"

#include "tables/creature/EntityTable.h"
#include "tables/creature/SkillTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextSkill = 12;
constexpr int32_t kTextArea = 110;

// The order matters: a row's position is also the index of its picture in m_pictures, and the
// first row serves targets that are not listed.
constexpr struct SkillArea {
    eSKILL_FIND_TARGET target;
    const char* picture;
    int32_t text;
} kAreas[] = {{eSKILL_FIND_TARGET::once, "imgOnce", 2000001},
              {eSKILL_FIND_TARGET::line, "imgLine", 2000002},
              {eSKILL_FIND_TARGET::row, "imgRow", 2000003},
              {eSKILL_FIND_TARGET::all, "imgAll", 2000004}};

const Registered<UISkillInfoDlg> registered;

bool HasArea(eSKILL_TYPE type) {
    return type == eSKILL_TYPE::normal || type == eSKILL_TYPE::active || type == eSKILL_TYPE::auto_;
}
}  // namespace

void SkillAreaPictures::Widgets(Binder& bind) {
    m_pictures.resize(std::size(kAreas));
    // Maybe lets a template leave out some of the pictures.
    for (size_t i = 0; i < m_pictures.size(); ++i) bind.Maybe(kAreas[i].picture, m_pictures[i]);
}

std::string SkillAreaPictures::Show(const SkillRecord* skill) {
    // Null gives a null area rather than the end of the table, so the fallback below is skipped,
    // no picture matches and the name is empty. For the target "row" the third entry is found:
    // only picture 2 is active, and text 2000003 is returned.
    const SkillArea* area =
        skill ? std::ranges::find(kAreas, skill->skillFindTarget, &SkillArea::target) : nullptr;
    if (area == std::end(kAreas)) area = kAreas;  // whatever else a creature aims at, it hits one
    for (size_t i = 0; i < m_pictures.size(); ++i) ResUtil::SetActive(m_pictures[i], area == &kAreas[i]);
    return area ? GetText(area->text) : "";
}

// UISkillInfoDlg

void UISkillInfoDlg::Show(const SkillRecord* skill, int level) {
    if (UIPopup* popup = UIPopup::Instance()) popup->OpenDlg<UISkillInfoDlg>(skill, level);
}

void UISkillInfoDlg::Hide() {
    const UIPopup* popup = UIPopup::Instance();
    if (auto* shown = popup ? popup->GetOpenDlg<UISkillInfoDlg>() : nullptr) shown->Close();
}

void UISkillInfoDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("icon", icon)("textDest", textDest)("textLv", textLv)("textName", textName);
    bind.Maybe("textRangeDest", textRangeDest).Maybe("textSkillRange", textSkillRange);
    bind.Maybe("imhPopUpBack01", imhPopUpBack01).Maybe("imhPopUpBack02", imhPopUpBack02);
    bind.Maybe("objSkillRange", objSkillRange);
    m_area.Widgets(bind);
}

void UISkillInfoDlg::Open(const SkillRecord* skill, int level) {
    Open();
    // Comes before the null test, so that a null skill shows an empty dialog instead of the
    // previous skill.
    ResetData();
    if (!skill) return;
    SetIcon(icon, skill->icon);
    SetText(textName, skill->getName());
    SetText(textLv, Format("Lv.{0}", level));
    SetText(textDest, skill->GetDest(level));
    SetText(textSkillRange, Format("{0} {1}", GetText(kTextSkill), GetText(kTextArea)));
    const bool hasArea = HasArea(skill->skillType);
    SetImgActive({objSkillRange, imhPopUpBack01}, hasArea);
    SetImgActive(imhPopUpBack02, !hasArea);
    if (hasArea) SetText(textRangeDest, m_area.Show(skill));
    // The exchange clears the flag that OnShow sets, so opening another skill while the dialog is
    // up stays silent. A null skill returns earlier and leaves the flag for the first real one.
    if (std::exchange(m_appears, false)) SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UISkillInfoDlg::OpenSample() {
    Open(Sample::Species()->GetSkill(eSKILL_TYPE::active), 12);
}

void UISkillInfoDlg::ResetData() {
    SetIcon(icon, "");
    // textSkillRange is left out, since its words are the same for every skill.
    SetText({textName, textLv, textDest, textRangeDest}, "");
    SetImgActive({imhPopUpBack01, imhPopUpBack02, objSkillRange}, false);
    m_area.Show(nullptr);
}
