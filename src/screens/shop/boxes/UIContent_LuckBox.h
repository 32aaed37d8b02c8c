#pragma once
#include "screens/shop/store/UIItemShopDlg.h"

class UIRewardSlot;
struct LuckyBoxRecord;

/// The page of the lucky box, which fills as the player spends hearts. A full box must be opened in time, for
/// a price.
class UIContent_LuckBox : public UIContentShop {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIContentShop::Open;
    void Open(UIItemShopDlg* dialog) override;
    void UpdateLogic() override;
    void ResetData() override;

private:
    void OnClick_Open();
    void OnClick_OpenLuckBox();
    void OnResult(eRESULT result, const LuckyBoxRecord& box);

    Ref<Button> btnOpen;
    Ref<Image> imgExpBar, imgCostType;
    Ref<Text> textTitle, textExpBar, textOpenEnableTime, textCostValue, textRemainTime;
    Ref<Skeleton> fxBox;
    Ref<SceneObject> haveLuckyBoxParent;
    Ref<ScrollView> prizes;
    UISlotList<UIRewardSlot> m_itemSlotList;
    const LuckyBoxRecord* m_luckBoxRecord = nullptr;
    bool m_isRemainTime = false;  ///< the time to open it is running
};
