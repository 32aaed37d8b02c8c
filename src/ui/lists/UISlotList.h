#pragma once
#include "base/ResUtil.h"
#include "ui/lists/UISlot.h"

class ScrollView;

enum class eSCROLL_TYPE { both, horizon, vertical };

/// The part of a list that does not depend on the cell type.
class UISlotListBase {
public:
    UISlotListBase() = default;
    UISlotListBase(SceneObject* content, SceneObject* attachSlot, std::string slotPath,
                   ScrollView* scrollRect);
    UISlotListBase(ScrollView* scrollRect, std::string slotPath);
    virtual ~UISlotListBase() = default;

    virtual bool isOpen() const { return !m_content || m_content->IsActive(); }
    virtual void Open() { ResUtil::SetActive(m_content, true); }
    virtual void Close() { ResUtil::SetActive(m_content, false); }

    /// Sets the scroll position, from 0 to 1 as ScrollView defines it.
    void SetScrollValue(float value, eSCROLL_TYPE scrollType);
    /// Brings a cell to the top of a list that scrolls up and down, and to the middle of a row.
    void CentorOnSlot(UISlot* slot);

protected:
    /// Shows or hides the child "empty" of the scroll view, if it has one.
    void ShowEmpty(bool show);

    Ref<SceneObject> m_content;     ///< holds the whole list; may be missing
    Ref<SceneObject> m_attachSlot;  ///< holds the cells
    std::string m_slotPath;
    Ref<ScrollView> m_scrollRect;  ///< shows the list; may be missing
};

/// A row, column or grid of cells. They are made from a template when somebody asks for them, and are kept.
/// Its owner draws it anew with:
///
///     m_slotList.Fill(entries);
template <class TSlot>
class UISlotList : public UISlotListBase {
public:
    using SlotAction = std::function<void(TSlot*)>;

    UISlotList() = default;
    UISlotList(SceneObject* content, SceneObject* attachSlot, std::string slotPath,
               SlotAction clickSlotAction = {}, ScrollView* scrollRect = nullptr)
        : UISlotListBase(content, attachSlot, std::move(slotPath), scrollRect),
          m_clickSlotAction(std::move(clickSlotAction)) {}
    /// A list whose cells stand in the content of a scroll view.
    UISlotList(ScrollView* scrollRect, std::string slotPath, SlotAction clickSlotAction = {})
        : UISlotListBase(scrollRect, std::move(slotPath)), m_clickSlotAction(std::move(clickSlotAction)) {}

    /// Closes all cells, then calls `open(cell, entry)` for each entry. A cell that cannot be made is
    /// skipped.
    template <class Entries, class OpenSlot>
    void Fill(const Entries& entries, OpenSlot open) {
        FillCount(static_cast<int>(std::size(entries)), [&](TSlot& slot, int i) { open(slot, entries[i]); });
    }
    /// Calls `cell.Open(entry)` for each entry.
    template <class Entries>
    void Fill(const Entries& entries) {
        Fill(entries, [](TSlot& slot, const auto& entry) { slot.Open(entry); });
    }
    /// Calls `open(cell, index)` for `count` cells.
    template <class OpenSlot>
    void FillCount(int count, OpenSlot open) {
        CloseSlotList();
        ShowEmpty(count <= 0);
        for (int i = 0; i < count; ++i)
            if (TSlot* slot = GetSlot(i)) open(*slot, i);
    }

    /// Returns cell `idx`, or a new cell if `idx` is past the last one. Returns null if the cell cannot be
    /// made.
    virtual TSlot* GetSlot(int idx) {
        bool isNew = idx >= static_cast<int>(m_slotList.size());
        TSlot* slot = GetSlot(idx, m_attachSlot);
        if (slot && isNew) slot->IndexSlot = idx;
        return slot;
    }
    /// Like GetSlot(idx), but a new cell is created under `parent` and its index is not set.
    virtual TSlot* GetSlot(int idx, SceneObject* parent) {
        if (idx < 0) return nullptr;
        if (idx < static_cast<int>(m_slotList.size())) return m_slotList[idx];
        TSlot* slot = ResUtil::CreateUI<TSlot>(m_slotPath, parent);
        if (!slot) return nullptr;
        if (m_clickSlotAction)
            slot->clickSlotAction = [action = m_clickSlotAction](UISlot* clicked) {
                action(static_cast<TSlot*>(clicked));
            };
        m_slotList.push_back(slot);
        return slot;
    }

    /// Hides the cells and keeps them for reuse.
    virtual void CloseSlotList() {
        for (size_t i = 0; i < m_slotList.size(); ++i)
            if (TSlot* slot = m_slotList[i]) slot->Close();
    }
    virtual void ClearSlotList() {
        for (const Ref<TSlot>& slot : std::exchange(m_slotList, {}))
            if (slot) slot->Object()->Destroy();
    }

    const std::vector<Ref<TSlot>>& getSlotList() const { return m_slotList; }
    std::vector<TSlot*> getActiveSlotList() const {
        std::vector<TSlot*> active;
        for (TSlot* slot : m_slotList)
            if (slot && slot->IsShown()) active.push_back(slot);
        return active;
    }
    int GetOpenSlotCount() const {
        return static_cast<int>(std::count_if(m_slotList.begin(), m_slotList.end(), IsOpen));
    }

    TSlot* getSelect() const { return m_select; }
    /// Returns -1 if nothing is selected.
    int getSelectIdx() const { return m_select ? m_select->IndexSlot : -1; }
    virtual void SetSelect(TSlot* slot) {
        if (m_select) m_select->SetSelect(false);
        m_select = slot;
        if (slot) slot->SetSelect(true);
    }

    void ResetData() {
        for (size_t i = 0; i < m_slotList.size(); ++i)
            if (IsOpen(m_slotList[i])) m_slotList[i]->ResetData();
    }
    /// Updates the open cells. Owners of animated cells call it once per frame.
    virtual void UpdateLogic() {
        for (size_t i = 0; i < m_slotList.size(); ++i)
            if (IsOpen(m_slotList[i])) m_slotList[i]->UpdateLogic();
    }

protected:
    static bool IsOpen(const Ref<TSlot>& slot) { return slot && slot->isOpen(); }

    std::vector<Ref<TSlot>> m_slotList;
    SlotAction m_clickSlotAction;
    Ref<TSlot> m_select;
};
