/*
 * Holds what lists need whatever their cell type: the objects they stand in and the control of an
 * optional scroll view. Without a scroll view the scrolling methods do nothing.
 */
#include "ui/lists/UISlotList.h"

#include "engine/ui/ScrollView.h"

UISlotListBase::UISlotListBase(SceneObject* content, SceneObject* attachSlot, std::string slotPath,
                               ScrollView* scrollRect)
    : m_content(content),
      m_attachSlot(attachSlot),
      m_slotPath(std::move(slotPath)),
      m_scrollRect(scrollRect) {}

// The cells go under the view's content object; there is no separate object for the whole list, so
// isOpen stays true.
UISlotListBase::UISlotListBase(ScrollView* scrollRect, std::string slotPath)
    : UISlotListBase(nullptr, scrollRect && scrollRect->Content() ? scrollRect->Content()->Object() : nullptr,
                     std::move(slotPath), scrollRect) {}

void UISlotListBase::ShowEmpty(bool show) {
    if (m_scrollRect) ResUtil::SetActive(m_scrollRect->Object()->FindPath("empty"), show);
}

void UISlotListBase::SetScrollValue(float value, eSCROLL_TYPE scrollType) {
    if (!m_scrollRect) return;
    value = Clamp01(value);
    if (scrollType != eSCROLL_TYPE::vertical && m_scrollRect->IsHorizontal())
        m_scrollRect->SetHorizontalPosition(value);
    if (scrollType != eSCROLL_TYPE::horizon && m_scrollRect->IsVertical())
        m_scrollRect->SetVerticalPosition(value);
}

void UISlotListBase::CentorOnSlot(UISlot* slot) {
    const Rect* cell = slot ? slot->getRectTr() : nullptr;
    const Rect* content = m_scrollRect ? m_scrollRect->Content() : nullptr;
    if (!cell || !content) return;
    m_scrollRect->CenterOn(*cell);
    // CenterOn has already settled a sideways list; a vertical one goes on to put the cell's top
    // edge at the view's top.
    if (!m_scrollRect->IsVertical()) return;
    Vec2 top;
    float hidden = content->Height() - m_scrollRect->Object()->GetRect()->Height();
    if (hidden <= 0 || !content->FromWorld({0, cell->WorldBounds().Top()}, top)) return;
    // Position 1 is the top. With content 1000 high in a view of 400, 600 are hidden: a cell 150
    // down gives 1 - 150/600 = 0.75, and one 700 down clamps to 0, the bottom.
    m_scrollRect->SetVerticalPosition(Clamp01(1 - (content->Local().Top() - top.y) / hidden));
}
