#pragma once
#include <optional>

#include "state/creature/DeckSaveDataGroup.h"
#include "ui/cells/UIBuffDestSlot.h"
#include "ui/lists/UISlotList.h"

/// A family with the number of its creatures in a team.
class UIFieldSlot : public UISlot {
public:
    static const FieldSetCount kSampleFamily;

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
