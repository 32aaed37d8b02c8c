#pragma once
#include "screens/lobby/UILobbyDlg.h"

class UIButton;

/// The hub of the competitive modes. It only decides how their buttons look; the lobby's gates decide whether
/// a mode opens, and bring the player back here.
class UIPvpSelectDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;

    static bool IsEnable_Pvp();
    static bool IsEnable_EventPVP();
    static bool IsEnable_Race();
    static bool IsEnable_Cragmere();
    static bool IsEnable_TowerDefence();

private:
    void CloseIf(bool hasOpened);

    Ref<UIButton> btnPvp, btnEventPvp, btnRace, btnCragmere;
    Ref<Image> imgPvp, imgEventPvp, imgRace, imgTowerDefence, imgCragmere;
    Ref<UIButton>
        laneCard;  ///< It leads to the battle menu, and takes the event arena's place while that is hidden.
    std::string bannerPath_Pvp = "Icon/Etc/pvp_banner_01";
    std::string bannerPath_EventPvp = "Icon/Etc/pvp_banner_02";
    std::string bannerPath_Race = "Icon/Etc/pvp_banner_03";
    std::string bannerPath_Defence = "Icon/Etc/pvp_banner_04";
    std::string bannerPath_File = "Icon/Etc/pvp_banner_05";
};
