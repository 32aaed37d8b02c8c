/*
 * Fills a scroll view with numbered sample cells in one of two ways. The bindings choose between
 * m_slotList, which gets one cell for each index at once, and m_grid, which calls Fill for the
 * cells it needs. OnCreate must run first, because it gives both lists their parent and the same
 * press handler. Both take the selection from m_selected.
 */
#include "dev/UISampleList.h"

#include "engine/res/Template.h"
#include "engine/ui/Text.h"

namespace {
constexpr const char* kIcons[] = {"Qo/UI/Icon/gold", "Qo/UI/Icon/jew", "Qo/UI/Icon/medal", "UI/Kit/Star"};

/// Shows its place in the list.
class UISampleSlot : public UISlot {
public:
    void Widgets(Binder& bind) override {
        UISlot::Widgets(bind);
        bind("textCount", textCount);
    }
    void OpenSample() override {
        Open();
        // The icons repeat after four cells: IndexSlot 5 gives 5 % 4 = 1, the second icon, above
        // the number 6.
        SetIcon(icon, kIcons[IndexSlot % std::size(kIcons)]);
        SetText(textCount, std::to_string(IndexSlot + 1));
    }
    Ref<Text> textCount;
};

const Registered<UISampleList> registered;
const Registered<UISampleSlot> registeredSlot("UISampleSlot");
}  // namespace

void UISampleList::Widgets(Binder& bind) {
    bind.Maybe("attach", attach)("SlotPath", SlotPath)("count", count)("recycles", recycles);
}

void UISampleList::OnCreate() {
    auto select = [this](UISlot* slot) {
        m_selected = slot->IndexSlot;
        recycles ? m_grid.allItemReset() : m_slotList.SetSelect(slot);
    };
    auto* scroll = Get<ScrollView>();
    if (!attach && scroll && scroll->Content()) attach = scroll->Content()->Object();
    if (!attach) return Log::Error("UISampleList has no ScrollView");
    m_slotList = {nullptr, attach, SlotPath, select, scroll};
    m_grid = {nullptr, attach, SlotPath,
              select,  scroll, [this](int index, UISlot* slot) { Fill(index, slot); }};
}

void UISampleList::OpenSample() {
    Open();
    if (recycles) {
        m_grid.CloseSlotList();
        return m_grid.init(count);
    }
    m_slotList.CloseSlotList();
    for (int i = 0; i < count; ++i)
        if (UISlot* slot = m_slotList.GetSlot(i)) slot->OpenSample();
    m_slotList.SetSelect(m_slotList.GetSlot(m_selected));
}

void UISampleList::Fill(int index, UISlot* slot) {
    // Indices run from 0 to count - 1, so with a count of 10 a cell for index 10 is closed.
    if (index >= count) return slot->Close();
    slot->IndexSlot = index;
    slot->OpenSample();
    slot->SetSelect(index == m_selected);
}
