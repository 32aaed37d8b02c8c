/*
 * Shows one reward through its own icon and count, through an item cell or through a creature
 * cell. The Open forms here start with OpenBlank, which closes both inner cells and drops the
 * stored reward, and then fill at most one of the three. The forms that take a RewardData also
 * store it, so that a long press still has something to show when neither inner cell is in use.
 */
#include "ui/cells/UIRewardSlot.h"

#include "screens/collection/bag/UIGetDlg.h"
#include "state/creature/SaveData_Entity.h"
#include "tables/creature/EntityTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/cells/UIItemSlot.h"

namespace {
const Registered<UIRewardSlot> registered;

/// A creature that the player already has appears in the form that it has reached.
const EntityRecord* ShownForm(int32_t tableIdx) {
    const EntityRecord* record = TableMgr::Instance()->entityTable->GetRecord(tableIdx);
    // An unknown index gives null here, and ShowThing reports that as false.
    const auto owned = record ? SaveData_Entity::Instance()->GetEntityData_Piece(record->zibbetidx) : nullptr;
    return owned ? owned->getRecord() : record;
}
}  // namespace

void UIRewardSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textCount", textCount)("itemSlot", itemSlot)("zibbetSlot", zibbetSlot);
    bind.Maybe("textRewardName", textRewardName);
}

void UIRewardSlot::OnCreate() {
    UISlot::OnCreate();
    SetHoldAction([this] { OnPressAction(); });
}

void UIRewardSlot::OpenBlank() {
    UISlot::Open();
    m_rewardData.reset();
    SetIcon(icon, "");
    SetText(textCount, "");
    // Closing also drops the item cell's save data. Its record forms would keep the old item, and
    // a long press would then show that one.
    itemSlot->Close();
    zibbetSlot->Close();
}

void UIRewardSlot::Open(const std::shared_ptr<EntitySaveData>& creature) {
    OpenBlank();
    zibbetSlot->Open(creature);
}

void UIRewardSlot::Open(const std::shared_ptr<ItemSaveData>& item) {
    OpenBlank();
    itemSlot->Open(item);
}

void UIRewardSlot::Open(const EntityRecord* record) {
    OpenBlank();
    zibbetSlot->Open(record);
}

void UIRewardSlot::Open(const ItemRecord* record) {
    OpenBlank();
    itemSlot->Open(record);
}

void UIRewardSlot::Open(const ItemRecord* record, int count) {
    OpenBlank();
    itemSlot->Open(record, count);
}

void UIRewardSlot::Open(const RewardData& data, int rarity, bool showText) {
    const RewardData reward = data;  // `data` may be the cell's own
    OpenBlank();
    m_rewardData = reward;
    rare = rarity;
    SetText(textRewardName, AssetDefine::GetName(&reward));
    if (AssetDefine::IsWealthType(reward.rewardKind))
        ShowCurrency(reward);
    else
        ShowThing(reward, showText);
    // ShownForm may have picked another form than the reward names, so the name is taken from the
    // creature on show. ShowThing opens zibbetSlot only with a record, so getRecord is not null
    // here.
    if (zibbetSlot->isOpen()) SetText(textRewardName, zibbetSlot->getRecord()->getName());
}

void UIRewardSlot::Open_LuckBox(const RewardData& data, int rarity) {
    // The copy is needed because OpenBlank resets m_rewardData, and `data` may refer to it through
    // getRewardData.
    const RewardData reward = data;
    OpenBlank();
    m_rewardData = reward;
    rare = rarity;
    if (AssetDefine::GetCostType(reward.rewardKind, reward.rewardValue) != eASSET_KIND::none)
        ShowCurrency(reward);
    else if (ShowThing(reward, true))
        SetText(textCount, Format(GetText(kTextTimes), reward.rewardCount));
}

void UIRewardSlot::OpenSample() {
    Open(Sample::Rewards().front());
}

void UIRewardSlot::ShowCurrency(const RewardData& data) {
    SetIcon(icon, AssetDefine::GetIconPath(&data));
    SetText(textCount, Util::GetGoldText_T1(data.rewardCount));
}

bool UIRewardSlot::ShowThing(const RewardData& data, bool showCount) {
    if (data.rewardKind == eASSET_KIND::item) {
        // Both branches open the item cell, but the form without a count leaves its count text
        // blank.
        showCount ? itemSlot->Open(data.getItemRecord(), data.rewardCount)
                  : itemSlot->Open(data.getItemRecord());
        return true;
    }
    const bool isCreature = data.rewardKind == eASSET_KIND::entity || data.rewardKind == eASSET_KIND::zibbet;
    const EntityRecord* record = isCreature ? ShownForm(data.rewardValue) : nullptr;
    if (record) zibbetSlot->Open(record);
    return record;
}

void UIRewardSlot::OnPressAction() {
    // The order and the tests matter. Closing the item cell nulls its record, so the record alone
    // shows that it is in use. The creature cell has no Close of its own that clears its fields,
    // so isOpen is tested too, or a creature from an earlier use could answer. Its save data comes
    // before the record, because getRecord also answers for an owned creature.
    if (itemSlot->getItemRecord())
        itemSlot->OnPressAction();
    else if (zibbetSlot->isOpen() && zibbetSlot->getSaveData())
        UIGetDlg::Show(zibbetSlot->getSaveData());
    else if (zibbetSlot->isOpen() && zibbetSlot->getRecord())
        UIGetDlg::Show(zibbetSlot->getRecord());
    else if (m_rewardData)
        UIGetDlg::Show(*m_rewardData);
}
