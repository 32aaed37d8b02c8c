#pragma once
#include <cstdint>

#include "engine/core/Time.h"
#include "state/base/SaveData.h"

enum class eASSET_KIND;
enum class eITEM_TYPE;
namespace nsProtocol_HTTP {
struct Gold_Update;
struct Stamina_Update;
}  // namespace nsProtocol_HTTP

/// Currencies and stamina. The stamina grows by itself between two answers.
class SaveData_Wealth : public TSaveData<SaveData_Wealth> {
public:
    /// Does nothing if `update` is null.
    void SetGoldUpdate(const nsProtocol_HTTP::Gold_Update* update);
    void SetStaminaUpdate(const nsProtocol_HTTP::Stamina_Update* update);
    void SetHeartTime(float seconds);

    void SetWealth(eASSET_KIND kind, int64_t amount);
    void SetWealth(eITEM_TYPE type, int64_t amount);
    void AddWealth(eASSET_KIND kind, int64_t add) { SetWealth(kind, GetWealth(kind) + add); }
    void AddWealth(eITEM_TYPE type, int64_t add) { SetWealth(type, GetWealth(type) + add); }
    int64_t GetWealth(eASSET_KIND kind) const;
    int64_t GetWealth(eITEM_TYPE type) const;
    /// Returns the amount of a currency, or the count of that item in the inventory.
    int64_t GetWealth(int32_t itemId) const;
    /// Returns whether the player has less than the price. The currency is named as for `GetWealth`.
    template <class Currency>
    bool IsShort(Currency currency, int64_t price) const {
        return GetWealth(currency) < price;
    }
    static bool IsUseAssetKind(eASSET_KIND kind);  ///< returns true for currencies; all others are items

    /// Returns the seconds that have elapsed towards the next point of stamina.
    float GetRemainTime() const { return heartTime; }

    void UpdateLogic() override;

    int64_t cash = 0;  ///< diamonds
    int64_t gold = 0;
    int64_t heart = 0;  ///< stamina
    int64_t point = 0;
    int64_t mileage = 0;
    int64_t zibsoul = 0;
    float heartTime = 0;

private:
    template <class Kind>
    void Set(Kind kind, int64_t amount);
    template <class Kind>
    int64_t Get(Kind kind) const;

    double m_countedTime = Time::Now();  ///< the engine's time up to which the stamina has grown
};
