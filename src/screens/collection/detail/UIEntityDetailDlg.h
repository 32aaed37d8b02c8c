#pragma once
#include "ui/base/UIDialog.h"

class EntitySaveData;
class UIShowEntity;
struct EntityRecord;

/// A pop-up with a creature's model.
class UIEntityDetailDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(const EntityRecord* record);
    void OpenSample() override;
    void Close() override;

private:
    Ref<Text> textName;
    Ref<UIShowEntity> showEntity;
    const EntityRecord* m_entityRecord = nullptr;
};

/// The pop-up of a book's entry. Its button "btnShowEvolve" only clicks.
class UIEntityDetailDlg_book : public UIEntityDetailDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

private:
    Ref<Button> btnShowEvolve;
};

/// The pop-up of an owned creature, with the player's currencies.
class UIEntityDetailDlg_normal : public UIEntityDetailDlg {
public:
    using UIEntityDetailDlg::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature);
    void OpenSample() override;

private:
    std::shared_ptr<EntitySaveData> m_entityData;
};
