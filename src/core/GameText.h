#pragma once
#include <cstdint>
#include <string>

/// The text of an id in the player's language.
std::string GetText(int32_t index);

// Texts that many files use. A text that one file uses gets its constant in that file.
constexpr int32_t kTextOk = 1;
constexpr int32_t kTextCancel = 2;
constexpr int32_t kTextNotice = 38;
constexpr int32_t kTextCountOfMax = 39;  ///< {0} / {1}
constexpr int32_t kTextMax = 41;
constexpr int32_t kTextOpenBag = 96;
constexpr int32_t kTextTimes = 194;  ///< x{0}
constexpr int32_t kTextReceived = 282;
constexpr int32_t kTextYourRewards = 289;
constexpr int32_t kTextPower = 300;   ///< {0} is the combat power
constexpr int32_t kTextLevel = 301;   ///< Lv.{0}
constexpr int32_t kTextRank = 306;    ///< {0} is a place in a ranking
constexpr int32_t kTextPoints = 310;  ///< {0} is a score
constexpr int32_t kTextTeam = 741;    ///< {0} is the number or the name of a team
constexpr int32_t kTextAskRetry = 1010;
constexpr int32_t kTextHours = 1046;
constexpr int32_t kTextMinutes = 1047;
constexpr int32_t kTextSeconds = 1048;
constexpr int32_t kTextNoDiamonds = 1225;
constexpr int32_t kTextNoHearts = 1227;
constexpr int32_t kTextShortOf = 1233;       ///< {0} names what is short
constexpr int32_t kTextAskCharge = 1234;     ///< {0} names what is short
constexpr int32_t kTextOpensAtLevel = 1240;  ///< {0} is the level
constexpr int32_t kTextNotReady = 1245;
constexpr int32_t kTextBagFull = 1247;
constexpr int32_t kTextPlaysLeft = 1272;  ///< {0} is the number of plays
constexpr int32_t kTextWithinAMinute = 1345;
constexpr int32_t kTextEmptySocket = 1368;
constexpr int32_t kTextSessionLost = 995108;
constexpr int32_t kTextBackToIntro = 995109;
constexpr int32_t kTextTerritory = 5100000;  ///< {0} is its number

/// A number as texts show it, with six digits at the most: 8 instead of 8.000001.
double ShownNumber(double value);
