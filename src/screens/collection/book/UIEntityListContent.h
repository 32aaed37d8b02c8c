#pragma once
#include "screens/collection/book/SpeciesRows.h"
#include "ui/lists/UIListContentBase.h"

/// The creature book as a page of UIBookDlg.
class UIEntityListContent : public UIListContentBase {
public:
    void OnCreate() override { m_rows.Init(attach); }
    void Open() override;
    void Close() override;
    void ResetData() override;

private:
    SpeciesRows m_rows;
};
