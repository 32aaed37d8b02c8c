#pragma once
#include <functional>

#include "net/requests/StageRequests.h"
#include "ui/base/UIDialog.h"

class CampBuffData;

/// The rules of raising and resetting a camp buff. A refusal tells the player why, or is silent where there
/// is nothing to raise or reset. `changed` runs after a success; pass it through `Guard`.
namespace CampBuffTraining {
using eCOST_TYPE = PacketData_CampBuff::eCOST_TYPE;
using Action = std::function<void()>;

constexpr int kCount = 3;  ///< one for each line of the board

bool IsMaxLevel(const CampBuffData& buff);
/// The line's name with the buff's level; empty for an unknown buff.
std::string GetTitle(const CampBuffData& buff);
/// What the buff gives now.
std::string GetDest(const CampBuffData& buff);
/// Writes the prices on the three buttons, in red if the player is short.
void ShowCosts(Button& reset, Button& gold, Button& diamonds);

/// Raises it by one level and shows the gain.
void LevelUp(const CampBuffData& buff, eCOST_TYPE costType, Action changed);
bool CheckReset(const CampBuffData& buff);
void SendReset(int32_t idx, Action changed);
}  // namespace CampBuffTraining

/// Shows a camp buff before and after a level-up.
class UICampStrenDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UICampStrenDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<CampBuffData>& buff, const PacketData_CampBuff& request);
    void OpenSample() override;
    void ResetData() override;

private:
    Ref<Text> textCampBuffName, textLv, textUpLv;
    Ref<Text> textStatName_1, textStat_1, textUpStat_1;
    Ref<Text> textStatName_2, textStat_2, textUpStat_2;
    std::shared_ptr<CampBuffData> m_campBuffData;
    float m_beforeStat_1 = 0, m_beforeStat_2 = 0;
};
