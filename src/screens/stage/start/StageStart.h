#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

#include "base/Result.h"

enum class eSTAGE_TYPE;
struct PvpCharInfo;
struct StageRecord;

/// How the stages of some types are entered: the checks, the paid entry, the request and the fade into the
/// battle. A check that refuses tells the player why. Boxes and requests keep their strategy alive.
class StageStart : public std::enable_shared_from_this<StageStart> {
public:
    using ResultAction = std::function<void(eRESULT)>;

    virtual ~StageStart() = default;

    /// Starts the stage if `CheckEntry` passes. Returns whether the request is under way.
    bool OnClick_Start();
    virtual bool CheckStageType(eSTAGE_TYPE type) const;
    /// Pays an extra play with diamonds. The confirmation's OK calls it.
    virtual void OnStartStage_UseDia() {}
    /// Returns true if the stage can be entered without diamonds. Otherwise it shows the refusal or offers
    /// the paid entry.
    virtual bool CheckEntry() = 0;

    /// Returns whether the player has so many hearts. If not, it offers the exchange.
    static bool CheckHearts(int32_t cost);
    /// Covers the scene and opens the battle, without any check or request.
    static void FadeIntoStage(const StageRecord* stage);

    void SetStageRecord(const StageRecord* record) { stageRecord = record; }
    void OnStartStage(eRESULT result);

    /// Hears the outcome of each request; after `succ` the screen is already fading.
    ResultAction resultAction;

protected:
    /// Returns false if the request was dropped.
    virtual bool SendStart(bool isUseCashDia) = 0;
    /// The callback for the request.
    virtual ResultAction Answer();

    bool IsOverLimit() const;
    static bool CheckDiamonds(int32_t cost);
    void OfferPaidEntry(int32_t cost);

    const StageRecord* stageRecord = nullptr;
};

/// Every type that has no strategy of its own.
class StageStart_Adventure : public StageStart {
public:
    bool CheckStageType(eSTAGE_TYPE type) const override;
    bool CheckEntry() override;
    void OnStartStage_UseDia() override;

protected:
    virtual bool HasPaidEntry() const;
    bool SendStart(bool isUseCashDia) override;
};

/// The arena and the event arena. Only the paid entry checks hearts.
class StageStart_Pvp : public StageStart {
public:
    void SetPvpInfo(std::shared_ptr<PvpCharInfo> opponent, bool isHistory);
    bool CheckStageType(eSTAGE_TYPE type) const override;
    bool CheckEntry() override;
    void OnStartStage_UseDia() override;
    void OnResult(eRESULT result);

protected:
    bool SendStart(bool isUseCashDia) override;
    ResultAction Answer() override;

private:
    int32_t GetExtraPlayCost() const;

    std::shared_ptr<PvpCharInfo> pvpCharInfo;
    bool isPvpHistory = false;  ///< a revenge
};

/// The tower never checks hearts.
class StageStart_Tower : public StageStart {
public:
    bool CheckStageType(eSTAGE_TYPE type) const override;
    bool CheckEntry() override;
    void OnStartStage_UseDia() override;

protected:
    bool SendStart(bool isUseCashDia) override;
};

/// A guild raid is checked like any stage, but has no paid entry.
class StageStart_GuildRaid : public StageStart_Adventure {
public:
    bool CheckStageType(eSTAGE_TYPE type) const override;

protected:
    bool HasPaidEntry() const override { return false; }
    bool SendStart(bool isUseCashDia) override;
};

/// Attacks the island territory whose detail was fetched last.
class StageStart_Cragmere : public StageStart {
public:
    bool CheckStageType(eSTAGE_TYPE type) const override;
    bool CheckEntry() override;

protected:
    bool SendStart(bool isUseCashDia) override;
};

/// One strategy for each family of stage types. A screen that starts battles keeps a group.
class StageStartGroup {
public:
    StageStartGroup();

    void SetStageRecord(const StageRecord* record);
    /// The first strategy that serves the record's type, or null.
    StageStart* GetStageStart() const;

    // Retry, next stage and auto-repeat of the result screens. They check the start modes (the tower has
    // none), and then what the strategy checks. `action` is the strategy's `resultAction`, also for a paid
    // entry that the player confirms later; pass it through `Guard`.

    /// Returns true if `Retry` would send its request at once.
    bool CheckRetry(const StageRecord* record, StageStart::ResultAction action = {});
    /// Returns whether the request is under way.
    bool Retry(const StageRecord* record, StageStart::ResultAction action = {});

    std::vector<std::shared_ptr<StageStart>> startList;

private:
    StageStart* PrepareRetry(const StageRecord* record, StageStart::ResultAction action);

    const StageRecord* stageRecord = nullptr;
};
