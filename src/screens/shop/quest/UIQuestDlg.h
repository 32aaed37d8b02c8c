#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/shop/quest/UIQuestSlot.h"

/// The daily quests, and the milestones that their points reach.
class UIQuestDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override;

private:
    /// Redraws the gauge and its milestones.
    void ResetArchivement();
    void ResetAllReciveBtn();

    void OnClick_Slot(UIQuestSlot* slot);
    void OnClick_Receive(UIAchiQuestSlot* slot);
    void OnClick_AllReceive();
    void OnClick_Movement(UIQuestSlot* slot);
    void Claim(const QuestSaveData& quest);

    Ref<ScrollView> list;
    Ref<Button> btnAllReceive;
    Ref<UIImgSelect> allReceiveSelect;  ///< picture 0: a reward waits; picture 1: all are claimed
    Ref<Image> imgExp;
    Ref<Text> textExp;
    Ref<SceneObject> attachAchi;  ///< as wide as the gauge
    UISlotList<UIQuestSlot> m_slotList;
    UISlotList<UIAchiQuestSlot> m_achiSlotList;
    bool m_isReceivingAll = false;  ///< the queue still holds claims, which must not be sent twice
};
