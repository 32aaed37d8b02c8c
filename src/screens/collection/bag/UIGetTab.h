#pragma once
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlotList.h"

class UIImgSelect;
class UIShowBuff;
class UIShowSetBuff;
struct GetRecord;
struct ItemRecord;

/// One way to get an item.
class UIGetSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const GetRecord* record);
    void OpenSample() override;

    const GetRecord* getRecord() const { return m_record; }

private:
    Ref<Text> textPath;
    const GetRecord* m_record = nullptr;
};

/// The ways to get an item, each of which leads to its screen. An item without any shows its description.
class UIGetTab_Default : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    virtual void Open(const ItemRecord* record, UIDialog* host);
    void ResetData() override;

protected:
    Ref<UIDialog> m_baseDlg;
    const ItemRecord* m_itemRecord = nullptr;

private:
    void OnClick_GetSlot(UIGetSlot* slot);

    Ref<SceneObject> attach_get;
    Ref<Text> textDest;
    UISlotList<UIGetSlot> m_getSlotList;
};

/// The ways to get a piece of equipment, with further tabs for its buff and its set, and the way to the book.
class UIGetTab_Equip : public UIGetTab_Default {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIGetTab_Default::Open;
    void Open(const ItemRecord* record, UIDialog* host) override;
    void ResetData() override;

private:
    void OnClick_Book();

    Ref<UITabGroup> tabGroup;
    Ref<UIImgSelect> tabPage;
    Ref<UIShowBuff> showBuff;
    Ref<UIShowSetBuff> showSetBuff;
    Ref<SceneObject> noBuff;
    Ref<Button> btnBook;
};
