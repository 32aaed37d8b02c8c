#pragma once
#include <memory>

#include "screens/battle/result/BattleReport.h"
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot_Result.h"
#include "ui/lists/UISlotList.h"

class UIImgSelect;
class UITweenText;
enum class ePVP_TYPE;
struct PacketData_CragmereEnd;
struct PacketData_PvpEnd;
struct PvpCharInfo;
struct TamerRecord;

/// Base of the results that set two players' teams side by side, each creature with its damage.
class UIDuelResultDlg : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    virtual void OnClick_Enter() = 0;

protected:
    /// Without an opponent the right list stays empty.
    void ShowTeams(const SaveList<EntitySaveData>& team, const PvpCharInfo* opponent);

    BattleReport m_report;

private:
    Ref<SceneObject> attach_L, attach_R;
    Ref<Button> btnEnter;
    UISlotList<UIEntitySlot_Result> m_slotList_L, m_slotList_R;
};

/// One of the two players of a ladder battle: tamer, tier, name, points, and whether they have won.
class UIShowTamer_Pvp : public UIBase {
public:
    void Widgets(Binder& bind) override;
    /// Shows the player.
    void Open() override;
    virtual void Open(ePVP_TYPE type);
    /// Shows the opponent.
    virtual void Open(ePVP_TYPE type, const PvpCharInfo& opponent, int32_t rank);
    void OpenSample() override { Open(); }
    void SetTier(bool show);
    void SetWinner(bool hasWon);

private:
    void Show(const TamerRecord* tamer, const std::string& name, int32_t points, int32_t rank);

    Ref<Image> imgTamer, imgTier;
    Ref<UIImgSelect> result;
    Ref<Text> textNickName;
    Ref<UITweenText> textPoint;
    ePVP_TYPE m_pvpType{};
};

/// The result of a battle in the arena or the event arena.
class UIPvpResultDlg : public UIDuelResultDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIPvpResultDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(std::shared_ptr<PacketData_PvpEnd> packet);
    void OpenSample() override;
    void ResetData() override;
    void OnClick_Enter() override { FadeToLobby(m_report.stage); }

private:
    void Show(const PvpCharInfo* opponent);

    Ref<UIShowTamer_Pvp> showTamer, showTamer_Enmemy;
    Ref<Text> textPvpWealth;
    Ref<SceneObject> objEvent;
    std::shared_ptr<PacketData_PvpEnd> m_packet;
};

/// The result of an attack on a territory of the island.
class UIResultCragmereDlg : public UIDuelResultDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIResultCragmereDlg";

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(std::shared_ptr<PacketData_CragmereEnd> packet);
    void OpenSample() override;
    void ResetData() override;
    void OnClick_Enter() override;
    /// Returns to the island.
    void Result() { FadeToLobby(m_report.stage); }

private:
    void ShowHolder();

    Ref<Image> imgUserTamer, imgEnermyTamer;
    Ref<Text> textUser, textEnemy, textRewardCnt;
    Ref<UIImgSelect> userSelect, enemySelect;
    std::shared_ptr<PacketData_CragmereEnd> m_packet;
};
