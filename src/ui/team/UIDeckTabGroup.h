#pragma once
#include "ui/lists/UISlotList.h"
#include "ui/team/UIDeckTabSlot.h"

class DeckSaveDataGroup;
struct StageRecord;

/// The tabs of the teams that a stage can be played with. It highlights none by itself: its owner calls
/// `SelectTeam` when it is told of a tab.
class UIDeckTabGroup : public UIBase {
public:
    using TabAction = std::function<void(UIDeckTabSlot*)>;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    /// Tells the owner of the selected team's tab at once, before the tabs behind it exist. Another team may
    /// be given in its place, such as the ladders' with changes that have not been sent.
    virtual void Open(const StageRecord* record, TabAction action,
                      std::shared_ptr<DeckSaveDataGroup> team = nullptr);
    void OpenSample() override;
    void ResetData() override;

    const StageRecord* getStageRecord() const { return stageRecord; }
    UIDeckTabSlot* getSelectTabSlot() const { return slotList_Tab.getSelect(); }
    void SetSelect(UIDeckTabSlot* tab) { slotList_Tab.SetSelect(tab); }
    /// Highlights the tab and returns its team. Returns null if there is no tab or it was highlighted before.
    std::shared_ptr<DeckSaveDataGroup> SelectTeam(UIDeckTabSlot* tab);

private:
    std::string GetTeamStr(int team) const;
    void OnClick_Tab(UIDeckTabSlot* tab);

    Ref<SceneObject> Attach_Tab;  ///< the widget itself, unless its template has one
    UISlotList<UIDeckTabSlot> slotList_Tab;
    const StageRecord* stageRecord = nullptr;
    TabAction clickAction;
    std::shared_ptr<DeckSaveDataGroup> m_team;  ///< the one that was given
};
