#pragma once
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"
#include "state/creature/EntitySaveData.h"

namespace nsProtocol_HTTP {
struct IDnValue;
struct SNnValue;
}  // namespace nsProtocol_HTTP

/// Marks a creature that the player has not looked at yet.
struct NewEntity {
    int64_t entitySlot = 0;
};

/// The player's creatures.
class SaveData_Entity : public TSaveData<SaveData_Entity> {
public:
    // These apply server answers. In a pair, the serial identifies the creature.
    void SetData_Zibbet(MessageList<nsProtocol_HTTP::ZibbetCommon> zibbets);
    void SetUpdate_Zibbet(MessageList<nsProtocol_HTTP::ZibbetCommon> zibbets);
    /// Adds a bought creature. It is always marked as new, even if its serial is known.
    std::shared_ptr<EntitySaveData> SetUpdate_Zibbet(const nsProtocol_HTTP::ZibbetCommon& zibbet, bool isNew);
    void SetUpdateExp(MessageList<nsProtocol_HTTP::SNnValue> exps);
    void SetUpdateExp(const nsProtocol_HTTP::SNnValue& exp);
    void SetUpdateGrade(const nsProtocol_HTTP::SNnValue& grade);
    void SetUpdateEquip(int64_t serial, const nsProtocol_HTTP::SNnValue& itemAndSlot);
    void SetUpdateSkill(int64_t serial, const nsProtocol_HTTP::IDnValue& slotAndLevel);
    void SetUpdateEntity(const nsProtocol_HTTP::SNnValue& form);

    std::shared_ptr<EntitySaveData> GetEntityData(int64_t serial) const;
    std::shared_ptr<EntitySaveData> GetEntityData_TableIdx(int32_t tableIdx) const;
    /// Returns the first owned creature of that species, in any form.
    std::shared_ptr<EntitySaveData> GetEntityData_Piece(int32_t lineId) const;
    std::shared_ptr<EntitySaveData> IsEquipItem(int64_t itemSerial) const;  ///< returns who wears the item
    int32_t GetHaveCount() const { return static_cast<int32_t>(GetHaveEntityList().size()); }
    SaveList<EntitySaveData> GetHaveEntityList() const;

    /// Returns whether any creature is new or can be improved now.
    bool CheckNewEntity() const;
    bool CheckNewEntity(int64_t serial) const;
    void RemoveNewEntity(int64_t serial);

    SaveList<EntitySaveData> dataList;
    std::vector<NewEntity> newEntityList;
};
