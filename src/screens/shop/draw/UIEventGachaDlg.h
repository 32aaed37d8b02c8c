#pragma once
#include <array>

#include "net/requests/GachaRequests.h"
#include "screens/lobby/UILobbyDlg.h"
#include "ui/lists/UISlotList.h"

class UIShowEntityRT;
class UIZibbetInfo_Skill;
struct GachaPieceRecord;
struct GachaShopRecord;

/// The tab of an event offer. It shows the reward that the offer features.
class UIEventGachaTabSlot : public UISlot {
public:
    using UISlot::Open;
    void Open(const GachaShopRecord* record);
    void OpenSample() override;
    void ResetData() override;

    const GachaShopRecord* getGachaShopRecord() const { return gachaShopRecord; }
    /// Returns null if the offer's pool has no such reward.
    const GachaPieceRecord* getGachaPieceRecord() const { return gachaPieceRecord; }

private:
    const GachaShopRecord* gachaShopRecord = nullptr;
    const GachaPieceRecord* gachaPieceRecord = nullptr;
};

/// The event draws. Each features a creature, and ten draws can be paid with either of its two costs.
class UIEventGachaDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void Close() override;
    void ResetData() override;

private:
    struct PriceButton {
        Ref<Button> button;
        Ref<Image> image;
        Ref<Text> text;
    };

    const GachaShopRecord* SelectedOffer() const;
    /// The cost slot that the next draw is paid from.
    size_t CostSlot(const GachaShopRecord& offer) const;
    void ResetTabSlot();
    void ResetPrice(const PriceButton& price, const GachaShopRecord& offer, size_t costSlot, int count);

    void OnClick_Slot(UIEventGachaTabSlot* slot);
    void OnClick_Pickup_10(size_t costSlot);
    void OnClick_Deatil();
    void Buy(int count);
    void OnResult_Gacha(eRESULT result, const PacketData_Gacha& data);

    Ref<UIShowEntityRT> ShowEntityRT;
    Ref<UIZibbetInfo_Skill> ZibbetInfo_Skill;
    Ref<Text> TextRemainTime, TextPickCount;
    Ref<Image> imgName;
    Ref<Button> BtnDetail;
    Ref<SceneObject> objOffer, objEmpty;
    Ref<ScrollView> tabScroll;
    PriceButton m_pick_1;
    std::array<PriceButton, 2> m_pick_10;
    UISlotList<UIEventGachaTabSlot> slotList;
    size_t m_curIndx = 0;  ///< the cost slot of the last ten draws
};
