#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class ItemSaveData;
class UIShowBuff;
class UIShowSetBuff;
class UIShowTitle;
struct ItemRecord;

/// What a piece of equipment adds, on three tabs: its buff, the bonuses of its set and its options.
class UIEquipEffects : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Shows the first tab.
    void Open() override;
    void OpenSample() override;
    void ResetData() override;

    // These keep the selected tab.
    void Show(const std::shared_ptr<ItemSaveData>& item);
    /// Shows the record at its highest level, without the tab of options.
    void Show(const ItemRecord* record);

private:
    Ref<UITabGroup> tabGroup;
    Ref<SceneObject> tabOptions;
    Ref<UIShowBuff> showBuff;
    Ref<UIShowSetBuff> showSetBuff;
    Ref<UIShowTitle> showTitle;
    Ref<Text> textNone;
    std::shared_ptr<ItemSaveData> m_item;
    const ItemRecord* m_record = nullptr;  ///< only in place of an item
};
