/*
 * Lets a creature's socket be filled from the inventory, and compares the worn item with the
 * chosen one. Open stores the creature before OpenSocket builds the list, because Fits reads
 * m_saveData while the items are filtered. Each selection in the base class then comes back
 * through ResetChangeInfo, which redraws icons, stats and effects from getEquipedItem and
 * GetChosen. SendEquip supplies the request, and the base handles its answer.
 */
#include "screens/collection/equipment/UIEquipItemSelectDlg.h"

#include "net/requests/CreatureRequests.h"
#include "screens/collection/equipment/Equipment.h"
#include "screens/collection/equipment/UIEquipEffects.h"
#include "screens/collection/equipment/UIEquipItemInfoDlg.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/ItemSaveData.h"
#include "tables/item/ItemTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowStatSlot.h"

namespace {
const Registered<UIEquipItemSelectDlg> registered;
}  // namespace

void UIEquipItemSelectDlg::Widgets(Binder& bind) {
    UIEquipSelectBase::Widgets(bind);
    bind("curStat", curStat)("newStat", newStat)("effects", effects);
    bind("imgWorn", imgWorn)("imgChosen", imgChosen);
}

void UIEquipItemSelectDlg::Open(const std::shared_ptr<EntitySaveData>& creature, int socket) {
    m_saveData = creature;
    effects->Open();
    OpenSocket(socket, creature ? creature->GetItemSaveData(socket) : nullptr);
}

void UIEquipItemSelectDlg::OpenSample() {
    Open(Sample::Creature(), 0);
}

bool UIEquipItemSelectDlg::Fits(const ItemRecord& record) const {
    // Without a creature nothing fits, so the list stays empty and no item can be chosen for
    // SendEquip, which dereferences m_saveData.
    return m_saveData && record.itemType == eITEM_TYPE::equip;
}

bool UIEquipItemSelectDlg::IsWornByAnyone(int64_t serial) const {
    return SaveData_Entity::Instance()->IsEquipItem(serial) != nullptr;
}

void UIEquipItemSelectDlg::MarkWearer(UIItemSlot& slot, int64_t serial) const {
    slot.SetEquip(SaveData_Entity::Instance()->IsEquipItem(serial));
}

void UIEquipItemSelectDlg::ResetChangeInfo() {
    const auto iconOf = [](const std::shared_ptr<ItemSaveData>& item) {
        return item && item->getRecord() ? item->getRecord()->icon : "";
    };
    SetIcon(imgWorn, iconOf(getEquipedItem()));
    SetIcon(imgChosen, iconOf(GetChosen()));
    ResetStat();
    effects->Show(GetChosen() ? GetChosen() : getEquipedItem());
}

void UIEquipItemSelectDlg::ResetStat() {
    const std::shared_ptr<ItemSaveData> worn = getEquipedItem(), chosen = GetChosen();
    // The chosen item decides which stats both columns list, so line i on either side is about the
    // same stat. The worn item decides only while nothing is chosen.
    const ItemRecord* record = chosen ? chosen->getRecord() : worn ? worn->getRecord() : nullptr;
    // With neither item, each line of curStat still gets an entry, so the lines stay visible and
    // are initialised with eSTAT::none.
    const auto stats = record ? Equipment::StatKinds(*record) : std::vector(curStat.size(), eSTAT::none);

    const auto show = [&](UIShowStatSlot* line, const std::shared_ptr<ItemSaveData>& item, size_t i) {
        SetImgActive(line, i < stats.size());
        if (i < stats.size()) item ? line->Open(item, stats[i]) : line->Init(stats[i]);
    };
    for (size_t i = 0; i < curStat.size(); ++i) show(curStat[i], worn, i);
    for (size_t i = 0; i < newStat.size(); ++i) {
        show(newStat[i], chosen, i);
        // The colour comes from the worn and the chosen value, for example 20 against 30. An empty
        // socket counts as 0.
        if (chosen && i < stats.size())
            newStat[i]->ApplyColor(worn ? worn->GetStat(stats[i]) : 0, chosen->GetStat(stats[i]));
        else
            newStat[i]->InitColor();
    }
}

void UIEquipItemSelectDlg::SendEquip(int64_t serial, ResultAction onResult) {
    Send(PacketData_EntityItemEquip{m_saveData->slotIdx, serial, m_socket}, std::move(onResult));
}

void UIEquipItemSelectDlg::OpenInfo(const std::shared_ptr<ItemSaveData>& item) {
    UILobbyScene::Instance()->OpenDlg<UIEquipItemInfoDlg>(m_saveData, item);
}
