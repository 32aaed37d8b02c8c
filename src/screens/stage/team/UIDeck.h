#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class DeckSaveDataGroup;
class Effect;
class EntitySaveData;
class UIDeckSlot;
class UIDeckSlotGroup;
class UIEntityListSortDlg;
class UIEntitySlot;
class UIPanel_FieldEffect;

/// Edits a team: a board, the owned creatures, and the rules of placing. The player selects a creature and a
/// position, in either order. A second press on a selected one takes the creature out, and two positions
/// swap. Its owner calls `UpdateLogic`.
class UIDeck : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(const std::shared_ptr<DeckSaveDataGroup>& team);
    void OpenSample() override;
    void ResetData() override;
    void UpdateLogic() override;
    void ShowDeckBuffInfo(bool show) { SetImgActive(goBuffInfoDest, show); }

    void OnClick_EntitySlot(UIEntitySlot* cell);
    void OnClick_DeckSlot(UIDeckSlot* slot);

    /// Sends the team as the ladder team. Once it is accepted a box says so, which then runs `done`.
    static void SendPvpDeck(const DeckSaveDataGroup& team, std::function<void()> done);

    const std::shared_ptr<DeckSaveDataGroup>& getDeckSaveData() const { return m_deckSaveData; }

    int entityLimit = 5;
    bool isUseClickEntity = true;  ///< false shows the team read-only
    Ref<UIDeckSlotGroup> deckGroup;

private:
    void ResetCampBuffData();
    void SelectEntity(UIEntitySlot* cell);
    void SelectDeck(UIDeckSlot* slot);
    void ClearSelect();
    /// Ends an edit: the team is written to the device and shown anew.
    void OnChanged();
    void Refuse(int32_t text);
    /// Places the selected creature on the selected position, if there are both.
    void CheckChangeSlot();
    void PlaySetEffect(const EntitySaveData& placed);
    void CloseEffects();

    Ref<Effect> m_effect;
    std::vector<Ref<Effect>> m_fieldEffect;
    Ref<UIPanel_FieldEffect> m_fieldPanel;
    Ref<Text> textCount;
    Ref<UIEntityListSortDlg> entityList;
    Ref<SceneObject> goBuffInfoDest;
    std::vector<Ref<Text>> campBuffList;

    /// The creature and not its cell, which shows another one once the roster is sorted anew.
    std::shared_ptr<EntitySaveData> m_select_entity;
    Ref<UIDeckSlot> m_select_deck;
    std::shared_ptr<DeckSaveDataGroup> m_deckSaveData;
};
