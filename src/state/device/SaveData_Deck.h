#pragma once
#include "engine/data/Archive.h"
#include "state/base/SaveData.h"
#include "state/creature/DeckSaveDataGroup.h"

enum class eSTAGE_TYPE;
struct EntityRecord;
struct StageRecord;

/// The decks that several stage types share, one of them selected.
class PresetDeckGroup : public Record {
public:
    explicit PresetDeckGroup(int32_t presetIdx = 0) : presetIdx(presetIdx) {}
    void Fields(Archive& a) override {
        a("presetIdx", presetIdx)("dataList", dataList)("selectIdx", selectIdx);
    }

    std::shared_ptr<DeckSaveDataGroup> GetDeckSaveDataGroup(int32_t index);  ///< made when it is missing
    std::shared_ptr<DeckSaveDataGroup> GetSelectGroup() { return GetDeckSaveDataGroup(selectIdx); }
    void SetSelectGroupIdx(int32_t index) { selectIdx = index; }

    int32_t presetIdx = 0;
    SaveList<DeckSaveDataGroup> dataList;
    int32_t selectIdx = 0;
};

/// The teams that the player has put together, kept on the device. The ladders' team is the one that the
/// server keeps: here it is made anew each time.
class SaveData_Deck : public TSaveData<SaveData_Deck>, public Record {
public:
    static bool IsPvpDeck(eSTAGE_TYPE type);
    /// Returns the index of the deck group that the stage type uses.
    static int32_t GetDeckIdx(eSTAGE_TYPE type);

    std::shared_ptr<PresetDeckGroup> GetPresetDeckGroup(eSTAGE_TYPE type);
    std::shared_ptr<DeckSaveDataGroup> GetDeckGroup(eSTAGE_TYPE type, int32_t index);
    std::shared_ptr<DeckSaveDataGroup> GetSelectDeckGroup(eSTAGE_TYPE type);
    std::shared_ptr<DeckSaveDataGroup> GetSelectDeckGroup(const StageRecord& stage);
    /// Returns the team for the stage that is being prepared or played, or null if there is no such stage.
    std::shared_ptr<DeckSaveDataGroup> GetStageDeckGroup();
    std::shared_ptr<DeckSaveDataGroup> GetSelectLocalGroup(eSTAGE_TYPE type);
    void SetSelectGroup(eSTAGE_TYPE type, const DeckSaveDataGroup* deck);
    void SetDeck(eSTAGE_TYPE type, const DeckSaveDataGroup& deck);

    void SetTypicalEntitiy(int32_t tableIdx);
    /// Returns the creature that represents the player; null only without any creature.
    const EntityRecord* GetTypicalEntity() const;

    void Fields(Archive& a) override { a("deckList", deckList)("typicalIdx", typicalIdx); }

    SaveList<PresetDeckGroup> deckList;
    int32_t typicalIdx = 0;  ///< the form that was picked to represent the player; 0 without one
};
