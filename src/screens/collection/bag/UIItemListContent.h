#pragma once
#include "screens/collection/book/UIEquipBookDlg.h"
#include "ui/lists/UIListContentBase.h"

enum class eITEM_TYPE;

/// A page of the book: a row for each equipment set, or for each tamer's equipment.
class UIItemListContent : public UIListContentBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void Close() override;
    void ResetData() override;

private:
    std::string slotPath = UIEquipBookSlot::kPath;
    eITEM_TYPE showItemType{};
    UISlotList<UIEquipBookSlot> m_slotList;
};
