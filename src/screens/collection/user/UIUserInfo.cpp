/*
 * Binds the widgets of the account plate, each one as optional, so code that uses a member has to
 * check first that the template really has it.
 */
#include "screens/collection/user/UIUserInfo.h"

#include "screens/collection/detail/UISkillInfoDlg.h"
#include "ui/Screen.h"
#include "ui/cells/UIBuffDestSlot.h"
#include "ui/displays/UIShowExp.h"
#include "ui/displays/UIShowTamerBuff.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
const Registered<UIUserInfo> registered;
}  // namespace

void UIUserInfo::Widgets(Binder& bind) {
    bind.Maybe("icon", icon).Maybe("textName", textName).Maybe("textLevel", textLevel);
    bind.Maybe("imgExp", imgExp).Maybe("textExp", textExp).Maybe("btnDetail", btnDetail);
}
