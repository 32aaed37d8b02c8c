/*
 * Shows one family's name and member count above a list with an entry for each given set.
 */
#include "screens/stage/team/UIFieldInfoDlg.h"

#include "screens/stage/team/UIFamilyBuffs.h"
#include "tables/creature/SetTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIFieldInfoDlg> registered;
}  // namespace

void UIFieldInfoDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textTitle", textFieldName)("buffList", buffList)("fieldSlot", fieldSlot);
}

void UIFieldInfoDlg::OnCreate() {
    UIDialog::OnCreate();
    m_destSlotList = {buffList, "UI/Slot/UIBuffDestSlot"};
}

void UIFieldInfoDlg::Open(const std::vector<const SetRecord*>& sets, const FieldSetCount* members) {
    Open();
    // Without members the dialog is open but keeps its previous contents, since the title, the
    // family slot and every entry of the list need them.
    if (!members) return;
    SetText(textFieldName, Define::GetDropField(members->setType));
    fieldSlot->Open(members);
    m_destSlotList.Fill(sets,
                        [&](UIBuffDestSlot& slot, const SetRecord* set) { slot.Open(*set, members, ""); });
}

void UIFieldInfoDlg::OpenSample() {
    // The sets are looked up by the sample's own family, so the list and the title agree.
    Open(TableMgr::Instance()->setTable->GetRecordList(UIFieldSlot::kSampleFamily.setType),
         &UIFieldSlot::kSampleFamily);
}
