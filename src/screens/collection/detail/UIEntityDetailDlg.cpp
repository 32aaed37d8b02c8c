/*
 * Shows a creature's name and model in a pop-up. The variant for an owned creature takes the
 * record from the creature, reuses the record's Open and then adds the currencies. Closing the
 * dialog also deletes what showEntity displays.
 */
#include "screens/collection/detail/UIEntityDetailDlg.h"

#include "state/creature/EntitySaveData.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntity.h"

namespace {
const Registered<UIEntityDetailDlg> registered;
const Registered<UIEntityDetailDlg_book> registeredBook;
const Registered<UIEntityDetailDlg_normal> registeredNormal;
}  // namespace

void UIEntityDetailDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind.Maybe("textName", textName)("showEntity", showEntity);
}

void UIEntityDetailDlg::Open(const EntityRecord* record) {
    Open();
    m_entityRecord = record;
    // Without a record the dialog is open, but name and model are not updated.
    if (!record) return;
    SetText(textName, record->getName());
    showEntity->Open(record->index);
}

void UIEntityDetailDlg::OpenSample() {
    Open(Sample::Species());
}

void UIEntityDetailDlg::Close() {
    UIDialog::Close();
    showEntity->Delete();
}

void UIEntityDetailDlg_book::Widgets(Binder& bind) {
    UIEntityDetailDlg::Widgets(bind);
    bind.Maybe("btnShowEvolve", btnShowEvolve);
}

void UIEntityDetailDlg_book::OnCreate() {
    UIEntityDetailDlg::OnCreate();
    SetBtn(btnShowEvolve, [] {});
}

void UIEntityDetailDlg_normal::Open(const std::shared_ptr<EntitySaveData>& creature) {
    // The argument has the type of a record pointer even when the creature is null, so this calls
    // the inherited overload and does not recurse.
    Open(creature ? creature->getRecord() : nullptr);
    m_entityData = creature;
    ShowWealth(true);
}

void UIEntityDetailDlg_normal::OpenSample() {
    Open(Sample::Creature());
}
