#pragma once
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "ui/lists/UISlotList.h"

/// A grid for long lists: it has as many cells as are seen, and the row that leaves the view at one end comes
/// back at the other with the next entries. Its owner draws it anew with CloseSlotList() and init(), and
/// calls UpdateLogic() in each frame. In a view that scrolls sideways the cells stay where they are.
template <class TSlot>
class RecycleScrollList : public UISlotList<TSlot> {
public:
    /// Fills a cell with an entry, or closes it where the entries have ended.
    using ChangeAction = std::function<void(int index, TSlot* slot)>;

    RecycleScrollList() = default;
    RecycleScrollList(SceneObject* content, SceneObject* attachSlot, std::string slotPath,
                      typename UISlotList<TSlot>::SlotAction clickSlotAction, ScrollView* scrollRect,
                      ChangeAction changeSlotAction, Vec2 spacing = {})
        : UISlotList<TSlot>(content, attachSlot, std::move(slotPath), std::move(clickSlotAction), scrollRect),
          m_changeValueAction(std::move(changeSlotAction)) {
        if (!(spacing == Vec2())) m_spacing = spacing;
    }

    using UISlotList<TSlot>::GetSlot;
    /// Returns a cell without setting its index, which changes with each entry that it shows.
    TSlot* GetSlot(int idx) override { return GetSlot(idx, m_attachSlot); }

    void CloseSlotList() override {
        UISlotList<TSlot>::CloseSlotList();
        m_entries = m_maxCnt = showCol = showRow = 0;
        if (m_scrollRect && Grid()) Grid()->SetSize(View());
    }

    /// Lays the grid out for so many entries and shows the first ones.
    void init(int maxCnt) {
        TSlot* first = GetSlot(0);
        if (!first || !Grid() || !m_scrollRect || !m_scrollRect->Content()) return;
        Layout::Now(m_scrollRect->Object());
        m_itemSize = first->getRectTr()->Size();
        Vec2 view = View(), pitch = m_itemSize + m_spacing;
        m_view = view;
        m_entries = maxCnt;
        m_isVertical = m_scrollRect->IsVertical();
        showCol = static_cast<int>(view.x / pitch.x);
        showRow = static_cast<int>(view.y / pitch.y);
        int across = m_isVertical ? showCol : showRow;
        m_maxCnt = across > 0 ? maxCnt : 0;
        if (across <= 0) return first->Close();

        // The room that is left over goes between the cells.
        float lines = static_cast<float>(maxCnt / across + 1), gaps = static_cast<float>(across + 1);
        if (m_isVertical) {
            m_fixed = {(view.x - m_spacing.x - pitch.x * static_cast<float>(across)) / gaps, 0};
            showRow += kSpareRows;
            Grid()->SetSize({view.x, m_spacing.y + lines * pitch.y});
            m_scrollRect->SetVerticalPosition(1);
        } else {
            m_fixed = {0, (view.y - m_spacing.y - pitch.y * static_cast<float>(across)) / gaps};
            showCol += 1;
            Grid()->SetSize({m_spacing.x + lines * pitch.x, view.y});
            m_scrollRect->SetHorizontalPosition(0);
        }
        m_first = 0;
        m_preContentY = ContentY() + pitch.y;
        allItemReset();
    }

    /// Refills all cells with the entries that they currently show.
    virtual void allItemReset() { Fill(0, showCol * showRow); }

    /// Follows the scroll view, however far it has moved, and the size of the window.
    void UpdateLogic() override {
        if (m_entries == 0 || !m_scrollRect) return;
        if ((View() - m_view).Length() > 0.5f) Resize();
        if (m_maxCnt == 0 || !m_isVertical) return;
        const float pitch = m_itemSize.y + m_spacing.y;
        int rows = 0;
        auto way = [&] { return ContentY() - m_preContentY - static_cast<float>(rows) * pitch; };
        while (way() > 0.8f * m_itemSize.y && m_first + (rows + showRow) * showCol < m_maxCnt) ++rows;
        // The threshold for moving back is further out, or a row that has just moved would return at once.
        while (way() < -0.2f * m_itemSize.y - m_spacing.y && m_first + rows * showCol > 0) --rows;
        m_preContentY += static_cast<float>(rows) * pitch;
        if (rows != 0) Recycle(rows);
    }

protected:
    using UISlotList<TSlot>::m_attachSlot;
    using UISlotList<TSlot>::m_scrollRect;
    using UISlotList<TSlot>::m_slotList;

    virtual void itemSetting(TSlot* slot, int index) {
        itemSetPosition(slot, index);
        if (m_changeValueAction) m_changeValueAction(index, slot);
    }

private:
    /// One spare row lies above the view and two below, so that rows are recycled out of sight.
    static constexpr int kSpareRows = 3;

    float ContentY() const { return m_scrollRect->Content()->AnchoredPosition().y; }
    Rect* Grid() const { return m_attachSlot ? m_attachSlot->GetRect() : nullptr; }
    Vec2 View() const { return m_scrollRect->Object()->GetRect()->Size(); }

    void itemSetPosition(TSlot* slot, int index) {
        int column = m_isVertical ? index % showCol : index / showRow;
        int row = m_isVertical ? index / showCol : index % showRow;
        Vec2 gap = m_spacing + m_fixed, pitch = gap + m_itemSize;
        Rect* rect = slot->getRectTr();
        Vec2 corner{gap.x + static_cast<float>(column) * pitch.x, -gap.y - static_cast<float>(row) * pitch.y};
        rect->SetAnchors({0, 1}, {0, 1});
        rect->SetAnchoredPosition(corner + (rect->Pivot() - Vec2{0, 1}) * m_itemSize);
    }

    void Fill(int from, int to) {
        for (int i = from; i < to; ++i)
            if (TSlot* slot = GetSlot(i)) itemSetting(slot, m_first + i);
    }

    /// Takes `rows` rows from the head to the tail, or back if negative, and fills only those anew.
    void Recycle(int rows) {
        const int count = showCol * showRow, moved = std::min(std::abs(rows) * showCol, count);
        const auto begin = m_slotList.begin();
        std::rotate(begin, begin + (rows > 0 ? moved : count - moved), begin + count);
        m_first += rows * showCol;
        rows > 0 ? Fill(count - moved, count) : Fill(0, moved);
    }

    /// Lays the grid out for a view of another size. The entry at the top stays there.
    void Resize() {
        const float pitch = m_itemSize.y + m_spacing.y, across = m_scrollRect->HorizontalPosition();
        const int top = std::max(0, static_cast<int>(ContentY() / pitch)) * showCol, entries = m_entries;
        CloseSlotList();
        init(entries);
        if (m_maxCnt == 0) return;
        if (!m_isVertical) return m_scrollRect->SetHorizontalPosition(across);
        const float hidden = m_scrollRect->Content()->Height() - View().y;
        if (hidden > 0)
            m_scrollRect->SetVerticalPosition(
                Clamp01(1 - static_cast<float>(top / showCol) * pitch / hidden));
    }

    Vec2 m_spacing{15, 15};  ///< between the cells and at the edges
    Vec2 m_fixed;            ///< extra spacing that makes the grid fill the width
    Vec2 m_itemSize;
    Vec2 m_view;        ///< The size of the view that the grid was laid out for.
    int m_entries = 0;  ///< What `init` was given, even if the view is too small to show any.
    bool m_isVertical = true;
    int m_maxCnt = 0;              ///< the number of entries
    int showCol = 0, showRow = 0;  ///< the columns and rows of cells
    int m_first = 0;               ///< the entry in the first cell; the others follow it
    float m_preContentY = 0;       ///< where the content stood when a row last moved, and one row on
    ChangeAction m_changeValueAction;
};
