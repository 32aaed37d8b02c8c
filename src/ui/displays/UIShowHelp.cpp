/*
 * Turns a click into the guide dialog for the LocalTutoTable record whose number the template
 * gives.
 */
#include "ui/displays/UIShowHelp.h"

#include "core/rules/ErrorDefine.h"
#include "screens/shop/notice/UIHelpDlg.h"
#include "tables/text/LocalTutoTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIShowHelp> registered;
}  // namespace

void UIShowHelp::Widgets(Binder& bind) {
    bind("Index", Index).Maybe("btnClick", BtnClick);
    if (!BtnClick) BtnClick = Get<Button>();
}

void UIShowHelp::OnCreate() {
    SetBtn(BtnClick, [this] { OnClick_Help(); });
}

void UIShowHelp::OnClick_Help() {
    // 0 is what remains when the template sets no number, so it is only logged; a positive number
    // without a record goes to OpenClientError.
    if (Index <= 0) return Log::Error(Format("Index Not Found : {0}", Index));
    const LocalTutoRecord* guide = TableMgr::Instance()->localTutoTable->GetRecord(Index);
    if (!guide) return ErrorDefine::OpenClientError(ErrorDefine::C_LocalTuto, Index);
    UIHelpDlg::OpenDlg(guide);
}
