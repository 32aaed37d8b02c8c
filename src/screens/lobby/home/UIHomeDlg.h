#pragma once
#include "screens/lobby/UILobbyDlg.h"

class UIButton;
class UIDeckSlot;
class UIShowEntityInfo;
class UIShowExp;
class UISlot;
class UISwipeBanner;

/// The lobby's main menu: the player, the main team, the banners and the ways to all other screens.
class UIHomeDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    /// Also leaves the command that reopens it at the bottom of the back stack.
    void Close() override;
    void ResetData() override;
    void UpdateLogic() override;

    static bool IsEnablePvpEvent();
    static bool IsEnableCostEvent();
    static bool IsEnableGachaShop();
    static bool IsEnable_NestStage();

    void OnClick_Zibbet() { LeaveFor(DlgPath::kZibbet); }
    void OnClick_Pvp() { LeaveFor(DlgPath::kPvpSelect); }
    void OnClick_Adventure() { LeaveFor(DlgPath::kBattleSelect); }
    void OnClick_Bonus() { LeaveFor(DlgPath::kAttendance); }
    void OnClick_ZibbetInfo() { LeaveFor(DlgPath::kUserInfo); }
    void OnClick_EventGacha() { LeaveForDraws(DlgPath::kEventGacha); }
    void OnClick_Gacha() { LeaveForDraws(DlgPath::kGacha); }
    void OnClick_Infinity();
    void OnClick_Notice();
    void OnClick_TypicalChange();
    void OnClick_Shop();
    void OnClick_ZeroShop();
    void OnClick_EventShop();
    void OnClick_CostEvent();
    void OnClick_NestStage();
    void OnClick_Deck(UISlot* slot);
    void OnClick_Banner(UISlot* slot);

    std::vector<Ref<UIDeckSlot>> deckSlotList;
    Ref<Text> textUserName, eventCostRemainTime;
    Ref<UIShowExp> showUserExp;
    Ref<UIShowEntityInfo> showEntityInfo;  ///< the representative creature
    Ref<Image> imgTypical;
    Ref<UISwipeBanner> bannerSwipe;
    Ref<Button> btnTypicalChange, btnZibbetInfo, btnZibbet, btnGacha, btnPvp, btnAdventure, btnBonus,
        btnNotice;
    Ref<UIButton> btnCostEvent, btnShop, btnEventShop, btnEventGacha, btnNestStage, btnZeroShop, btnInfinity;

protected:
    // Returns null, because `Close` puts the home page's command on the back stack itself.
    std::shared_ptr<Command> ReopenCommand() override { return nullptr; }

private:
    /// A button's picture, which each language may have in a form of its own.
    struct Picture {
        const char *name, *pathName;
        std::string path;
        Ref<Image> image = nullptr;
    };

    void LeaveForDraws(const char* path);
    void EnableBtn();
    void ResetTypical();
    void ResetUser();
    void ResetDeck();
    void ResetEvolved();

    Ref<SceneObject> m_noTeam;  ///< a button that stands in for an empty team
    std::vector<Picture> m_pictures = {
        {"imgZibbet", "imgPath_Zibbet", "Icon/Etc/btn_zibbet"},
        {"imgGacha", "imgPath_Summons", "Icon/Etc/btn_summons"},
        {"imgPvp", "imgPath_Duel", "Icon/Etc/btn_duel"},
        {"imgAdventure", "imgPath_Adventrue", "Icon/Etc/btn_adventure"},
        {"imgCostEvent", "imgPath_PeriodMission", "Icon/Etc/btn_period mission"},
        {"imgShop", "imgPath_Package", "Icon/Etc/btn_package"},
        {"imgEventShop", "imgPath_Shop", "Icon/Etc/btn_shop"},
        {"imgNestStage", "imgPath_NestStage", "Icon/Etc/btn_royal"},
    };
};
