#pragma once
#include "tables/base/RewardData.h"
#include "tables/base/TTableBase.h"

/// The screens that tutorials and guides belong to.
enum class eTUTO_OPEN_TYPE {
    IntroScene,
    LobbyScene,
    BattleScene,
    BattleSelect,
    BattleResut,
    StageReady,
    DefenceReady,
    Gacha,
    Zibbet,
    ZibbetEquip,
    ZibbetSkill,
    ZibbetEvolution,
    InvenEquip,
    InvenMaterial,
    InvenTamer,
    Tamer,
    Quest,
    Shop,
    Equip,
    Dictionary,
    Cragmere,
};
enum class eTUTO_CONDITION { none, stageClear, level };

/// A step of the tutorial. The cut scene of the same index belongs to it.
struct TutoRecord : RecordBase {
    eTUTO_OPEN_TYPE openType{};
    eTUTO_CONDITION condition{};
    int32_t conditionValue = 0;  ///< the stage to have cleared, or the account's level
    int32_t openIdx = 0;
    std::vector<RewardData> rewardList;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    /// Returns whether the step may open now.
    bool CheckCondition() const;
    /// Returns the rewards as a draw shows them.
    std::vector<GachaRewardData> GetGachaRecordList() const;
};

class TutoTable : public TTableBase<TutoRecord> {
public:
    using TTableBase::TTableBase;
};
