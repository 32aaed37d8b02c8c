/*
 * Declares the banner of a single offer, which reads its texts, costs and purchases from one
 * stored shop record.
 */
#pragma once
#include "net/requests/GachaRequests.h"
#include "ui/base/UIBase.h"

class UIShowEntityRT;
struct EntityRecord;
struct GachaShopRecord;

/// The banner of one offer, with its buttons to draw.
class UIRenewGachaSlot : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    /// Closes without a record.
    void Open(const GachaShopRecord* record);
    void OpenSample() override;
    void ResetData() override;

    const GachaShopRecord* getShopRecord() const { return m_shopRecord; }
    bool isEnableGachaShop() const;

private:
    void ResetCosts();
    void Checkcost(int checkCount, Image* img, Text* text, int32_t cuponIdx);
    const EntityRecord* FeaturedCreature() const;
    void SetShowEntity();

    void Buy(int count);
    void OnClickChance();
    void OnClickZibbetInfo();
    void OnResult_Gacha(eRESULT result, const PacketData_Gacha& data);

    Ref<Image> m_image, m_centerImg, m_imgPercent, m_imgCost_1, m_imgCost_10;
    Ref<Text> m_textDest, m_textDate, m_textCost_1, m_textCost_10, textPickupCount;
    Ref<SceneObject> objDate, m_objPick;
    Ref<Button> m_btn1, m_btn10, m_btnChance, btnZibbetInfo;
    // Bound as optional, so it can be null and has to be tested before use.
    Ref<UIShowEntityRT> m_showEntity;
    std::string m_imgPercentPath = "Icon/Etc/commom_btn_%";
    // Bound from the layout and used to build the request. For an offer that does not take
    // tickets, Buy then sets the request to cash.
    eCOST_TYPE m_defaultCostType{};

    // Not owned by the banner. It is null until Open receives a record, and again after Open has
    // received null.
    const GachaShopRecord* m_shopRecord = nullptr;
};
