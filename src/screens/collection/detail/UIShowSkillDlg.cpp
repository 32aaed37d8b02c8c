/*
 * Presents a species by its model, name and icons, and hands its skills to an embedded skill tab,
 * which needs no host dialog for this. The callback given at opening runs once the base class has
 * closed the dialog.
 */
#include "screens/collection/detail/UIShowSkillDlg.h"

#include "screens/collection/detail/UISkillTab.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
const Registered<UIShowSkillDlg> registered;
}  // namespace

void UIShowSkillDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("skillTab", skillTab)("showEntity", showEntity)("imgAttri", imgAttri)("imgType", imgType);
    bind("btnType", btnType)("textName", textName);
}

void UIShowSkillDlg::OnCreate() {
    UIDialog::OnCreate();
    SetBtn(btnType, [this] { OnClick_Type(); });
}

void UIShowSkillDlg::Open(const EntityRecord* record, std::function<void()> closeEvent) {
    Open();
    // Null leaves the record, the content and the callback of the previous opening in place.
    if (!record) return;
    m_closeEvent = std::move(closeEvent);
    m_record = record;
    skillTab->Open(record);
    showEntity->Open(record);
    SetText(textName, record->getName());
    SetIcon(imgAttri, Define::GetAttiIconPath(record->attri));
    SetIcon(imgType, Define::GetZibbetFieldIconPath(record->setType));
}

void UIShowSkillDlg::OpenSample() {
    Open(Sample::Species());
}

void UIShowSkillDlg::Close() {
    UIDialog::Close();
    // Runs a copy, so that the callback may open this dialog again and replace m_closeEvent while
    // it is still running.
    if (auto action = m_closeEvent) action();
}

void UIShowSkillDlg::OnClick_Type() {
    if (!m_record) return;
    UIPopup::Instance()->OpenImgNotify(Define::GetZibbetFieldIconPath(m_record->setType),
                                       Define::GetDropField(m_record->setType));
}
