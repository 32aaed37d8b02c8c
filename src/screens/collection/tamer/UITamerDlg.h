#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/cells/UITamerSlot.h"
#include "ui/lists/UISlotList.h"

class TamerSaveData;
class UIItemSlot;
class UIShowTamerBuff;
struct PacketData_TamerBuy;

/// Lists all tamers. The player buys one, puts one in use, and sees the device that it carries.
class UITamerDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    /// Selects the tamer in use.
    void ResetData() override;

private:
    /// Returns null if the selected tamer is not owned.
    std::shared_ptr<TamerSaveData> GetSelectTamer() const;
    void ResetTamerItem();
    void ResetButtons();

    void OnClick_Slot(UITamerSlot* slot);
    void OnClick_ItemSlot();
    void OnClick_Buy();
    void OkEventBuy();
    void OnClick_Select();
    void OnResult_Buy(eRESULT result, const PacketData_TamerBuy& request);
    void OnResult_Select(eRESULT result);

    Ref<ScrollView> list;
    Ref<Button> btnBuy, btnSelect;
    Ref<Text> textCost, textHaveCount, textTamerName, textItemTitle, textItemDest;
    Ref<Image> imgCost, imgTamer;
    Ref<SceneObject> inUse, noDevice, cheer;
    Ref<UIItemSlot> m_Device;
    Ref<UIShowTamerBuff> tamerBuff;
    UISlotList<UITamerSlot> m_slotList;
};
