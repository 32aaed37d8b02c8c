/*
 * Passes the opening, closing and refreshing of the page on to SpeciesRows, and writes the title
 * again with each refresh.
 */
#include "screens/collection/book/UIEntityListContent.h"

#include "ui/Screen.h"

namespace {
constexpr int32_t kTextCreatureBook = 295;

const Registered<UIEntityListContent> registered;
}  // namespace

void UIEntityListContent::Open() {
    UIListContentBase::Open();
    ResetData();
}

void UIEntityListContent::Close() {
    UIListContentBase::Close();
    m_rows.Close();
}

void UIEntityListContent::ResetData() {
    SetText(textTitle, GetText(kTextCreatureBook));
    m_rows.Fill();
}
