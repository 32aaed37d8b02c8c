#pragma once
#include <memory>

#include "screens/battle/result/BattleReport.h"
#include "screens/battle/result/UIDuelResultDlg.h"
#include "ui/base/UIDialog.h"

class UIImgSelect;
struct PacketData_CragmereEnd;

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
    Ref<SceneObject> noHolder;  ///< stands in place of the holder's team
    std::shared_ptr<PacketData_CragmereEnd> m_packet;
};
