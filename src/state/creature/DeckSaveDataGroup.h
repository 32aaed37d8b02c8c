#pragma once
#include <array>
#include <memory>

#include "base/SaveList.h"
#include "engine/data/Archive.h"
#include "tables/creature/ZibbetCampBuff.h"

class EntitySaveData;
enum class eATTRI;
enum class eSET_TYPE;
struct BuffRecord;

/// A place of a team, on a field of three by three.
struct DeckSaveData : Record {
    DeckSaveData() = default;
    explicit DeckSaveData(int32_t slot, int64_t entitySlot = 0) : slot(slot), entitySlot(entitySlot) {}
    void Fields(Archive& a) override { a("slot", slot)("entitySlot", entitySlot); }

    /// Returns the player's creature in this place, or null if there is none or it is no longer owned.
    std::shared_ptr<EntitySaveData> GetEntityData() const;

    int32_t slot = 0;        ///< 1 to 9
    int64_t entitySlot = 0;  ///< the creature's serial, 0 without one
};

/// How many creatures of a team belong to a family.
struct FieldSetCount {
    eSET_TYPE setType;
    int32_t count;
};
void AddSetCount(std::vector<FieldSetCount>& counts, eSET_TYPE setType);
/// Returns the buffs of all family sets whose condition the counts meet.
std::vector<const BuffRecord*> GetFieldSetBuff(const std::vector<FieldSetCount>& counts);

/// A team. Serials of creatures that the player no longer has count as empty places.
class DeckSaveDataGroup : public Record {
public:
    explicit DeckSaveDataGroup(int32_t index = 0) : index(index) {}
    void Fields(Archive& a) override { a("index", index)("dataList", dataList); }

    /// Returns a copy that shares the buffs with this team.
    std::shared_ptr<DeckSaveDataGroup> Copy() const;
    void Init();
    void SetData(const DeckSaveDataGroup& deck);

    std::shared_ptr<DeckSaveData> GetDeckData(int32_t slot);  ///< made when it is missing
    std::shared_ptr<EntitySaveData> GetEntityData(int32_t slot) { return GetDeckData(slot)->GetEntityData(); }
    std::shared_ptr<DeckSaveData> GetDeckData_EntitySlot(int64_t serial) const;
    bool IsHaveEntity(int64_t serial) const { return GetDeckData_EntitySlot(serial) != nullptr; }
    void Delete(const std::shared_ptr<DeckSaveData>& position);
    void Delete(int32_t slot);  ///< leaves its buffs

    // These compute the buffs that creatures give to their neighbours. The buffs are not saved.
    void SetInitApplyBuff();
    void ApplyBuff(const DeckSaveData& position);
    void RemoveBuff(const DeckSaveData& position);
    std::vector<const BuffRecord*> GetZibbetCampBuff(int32_t slot) const;

    std::vector<FieldSetCount> GetFieldSetCountList() const;
    std::vector<const BuffRecord*> GetBuff() const { return GetFieldSetBuff(GetFieldSetCountList()); }
    bool IsAllAtti(eATTRI attribute) const;
    bool IsAllEvolutionGrade(int32_t grade) const;

    SaveList<EntitySaveData> GetEntitySaveData() const;
    std::vector<int64_t> GetSlotList() const;  ///< their serials
    int32_t GetEntityCount() const;

    int32_t index = 0;  ///< among the decks of its family
    SaveList<DeckSaveData> dataList;
    std::shared_ptr<ZibbetCampBuffs> zibbetCampBuffs;  ///< null before they are computed

private:
    void ChangeBuff(const DeckSaveData& position, bool isApply);
};
