#pragma once
#include <cstdint>

enum class eSTAT;
struct CampBuffRecord;
struct CampBuffStatRecord;
namespace nsProtocol_HTTP {
struct CampBuffCommon;
}

/// A buff of a whole team, as an account has raised it.
class CampBuffData {
public:
    explicit CampBuffData(int32_t idx = 0) : idx(idx) {}
    explicit CampBuffData(const nsProtocol_HTTP::CampBuffCommon& buff) { SetData(buff); }

    void SetData(const nsProtocol_HTTP::CampBuffCommon& buff);
    const CampBuffRecord* getRecrod() const;
    /// Returns what training has added to the first stat (line 0) or the second.
    int32_t GetUpValue(int32_t line) const { return line == 0 ? value_1 : value_2; }
    float GetStatValue(int32_t line) const;
    eSTAT GetStatType(int32_t line) const;

    int32_t idx = 0;
    int32_t level = 0;
    int32_t value_1 = 0, value_2 = 0;

private:
    const CampBuffStatRecord* GetLine(int32_t line) const;
};
