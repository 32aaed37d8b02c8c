#pragma once
#include <optional>

#include "state/creature/DeckSaveDataGroup.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIBuffDestSlot.h"
#include "ui/lists/UISlotList.h"

/// A family with the number of its creatures in a team.
class UIFieldSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    /// Null keeps the family and shows a count of 0.
    virtual void Open(const FieldSetCount* members);
    void OpenSample() override;
    void ResetData() override;

    const FieldSetCount* getFieldSetData() const { return m_setData ? &*m_setData : nullptr; }

private:
    Ref<Text> textCount;
    eSET_TYPE setType{};
    std::optional<FieldSetCount> m_setData;
};

/// The families of a team ("fieldSlot0", ...) and below them their bonuses, the largest family first.
class UIFamilyBuffs : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    void Open(const DeckSaveDataGroup& team);
    void OpenSample() override;

private:
    std::vector<Ref<UIFieldSlot>> fieldSlots;
    Ref<ScrollView> buffList;
    UISlotList<UIBuffDestSlot> m_slotList;
};

/// One family with the bonus of each of its sets. No screen opens it.
class UIFieldInfoDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIFieldInfoDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::vector<const SetRecord*>& sets, const FieldSetCount* members);
    void OpenSample() override;

private:
    Ref<Text> textFieldName;
    Ref<ScrollView> buffList;
    Ref<UIFieldSlot> fieldSlot;
    UISlotList<UIBuffDestSlot> m_destSlotList;
};
