#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/cells/UIRewardSlot.h"
#include "ui/lists/UISlotList.h"

struct GachaPieceRecord;
struct GachaShopRecord;

/// Describes an offer and all that it can give. It leads to the rates and to the history.
class UIGachaInfoDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Shop/UIGachaInfoDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    /// A screen that has left for this one sets `isGoingBack`. Otherwise closing only uncovers what lies
    /// below.
    void Open(const GachaShopRecord* record, bool isGoingBack = false);
    void OpenSample() override;
    void ResetData() override;
    void OnClick_Close() override;

private:
    void OnClickRate();
    void OnClickTrace();

    Ref<Text> textTitle, textDest, textDetail, textRare, textAllList;
    Ref<Button> btnDetailRate, btnTraceRate;
    Ref<SceneObject> attachIcon;
    std::vector<Ref<SceneObject>> objRare;  ///< hidden for a pool without rare rewards
    Ref<ScrollView> list;
    UISlotList<UIRewardSlot> m_iconSlotList;

    const GachaShopRecord* m_gachaShopRecord = nullptr;
    bool m_isGoingBack = false;
};
