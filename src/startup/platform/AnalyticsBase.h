#pragma once
#include <cstdint>
#include <string>

#include "base/MonoBase.h"

enum class eCOST_TYPE : uint8_t;
enum class eLOGIN_KIND;
struct EntityRecord;
struct GachaShopRecord;
struct StageRecord;

/// The events that the game reports. A subclass sends those that it cares about; none blocks or fails.
class AnalyticsBase : public MonoBase {
public:
    /// The one that the platform services holder has made.
    static AnalyticsBase* Instance();

    virtual void Init() {}
    /// A character was created.
    virtual void Create(const std::string& /*nickname*/, eLOGIN_KIND) {}
    virtual void Login() {}
    /// A cut scene has shown its last page.
    virtual void SetTutorial(int32_t /*index*/) {}
    virtual void ClearStage(const StageRecord*) {}
    virtual void FailedStage(const StageRecord*) {}
    virtual void VictoryPvp() {}
    virtual void LosePvp() {}
    virtual void LevelUP_User(int32_t /*level*/) {}
    virtual void LevelUP_Zibbet(const EntityRecord*, int32_t /*level*/) {}
    virtual void LevelUP_Skill(const std::string& /*skillName*/, int32_t /*slot*/, int32_t /*level*/) {}
    virtual void MoveHomeScene() {}
    virtual void GachaReward(const GachaShopRecord*, int32_t /*count*/, eCOST_TYPE) {}
    virtual void WithdrawAccount() {}
    virtual void MappingAccount(const std::string& /*provider*/) {}
    virtual void GachaReward() {}
};
