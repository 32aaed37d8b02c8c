/*
 * Holds the request data for the creature actions, one struct for each kind of request. The
 * constructors fix the packet type, so a caller supplies only the values to send. The senders read
 * these fields when they build the body, and the creation request also carries its result back.
 */
#pragma once
#include <cstdint>

#include "net/channel/PacketData.h"

// A declaration is enough, since a shared_ptr member may point to a type that is incomplete here.
// Code that uses the creature must include the full type.
class EntitySaveData;

// A field named "...Slot" holds the serial of a creature or an item.

struct PacketData_EntityCreateByPiece : PacketData {
    // Leaves rewardData null. The sender fills it when the answer brings a creature.
    explicit PacketData_EntityCreateByPiece(int32_t tableIdx)
        : PacketData(ePACKET_TYPE::entity_createByPiece), tableIdx(tableIdx) {}

    int32_t tableIdx;

    // From the answer.
    std::shared_ptr<EntitySaveData> rewardData;  ///< the new creature
};

struct PacketData_EntityLvUp : PacketData {
    PacketData_EntityLvUp(int64_t entitySlot, int64_t itemSlot, int32_t itemCnt)
        : PacketData(ePACKET_TYPE::entity_LvUp),
          entitySlot(entitySlot),
          itemSlot(itemSlot),
          itemCnt(itemCnt) {}

    int64_t entitySlot;
    int64_t itemSlot;
    // Sent together with itemSlot as one serial and value pair.
    int32_t itemCnt;
};

struct PacketData_EntityGradeUp : PacketData {
    PacketData_EntityGradeUp(int64_t entitySlot, int64_t commonPieceSlot)
        : PacketData(ePACKET_TYPE::entity_gradeUp),
          entitySlot(entitySlot),
          commonPieceSlot(commonPieceSlot) {}

    int64_t entitySlot;
    int64_t commonPieceSlot;  ///< 0 without common pieces
};

struct PacketData_EntitySkillUp : PacketData {
    PacketData_EntitySkillUp(int64_t entitySlot, int32_t skillIdx)
        : PacketData(ePACKET_TYPE::entity_skillUp), entitySlot(entitySlot), skillIdx(skillIdx) {}

    int64_t entitySlot;
    int32_t skillIdx;  ///< from 0 on
};

struct PacketData_EntityEvolution : PacketData {
    explicit PacketData_EntityEvolution(int64_t entitySlot)
        : PacketData(ePACKET_TYPE::entity_evolution), entitySlot(entitySlot) {}

    int64_t entitySlot;
};

struct PacketData_EntityItemEquip : PacketData {
    PacketData_EntityItemEquip(int64_t entitySlot, int64_t itemSlot, int32_t socket)
        : PacketData(ePACKET_TYPE::entity_itemEquip),
          entitySlot(entitySlot),
          itemSlot(itemSlot),
          socket(socket) {}

    int64_t entitySlot;
    int64_t itemSlot;  ///< 0 empties the socket
    int32_t socket;
};
