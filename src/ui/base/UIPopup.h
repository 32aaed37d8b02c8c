#pragma once
#include "base/AssetKind.h"
#include "base/Command.h"
#include "ui/base/PoolObjectGroup_UI.h"
#include "ui/dialogs/UIMsgBoxDlg.h"

class EntitySaveData;
class ItemSaveData;
class UIRewardListDlg;
struct RewardData;

/// A scene's dialogs and message boxes. Dialogs are known by the path of their template.
class UIPopup : public Component {
public:
    using Action = UIMsgBoxDlg::Action;
    using Label = UIMsgBoxDlg::Label;

    /// Returns the current scene's popup manager, or null.
    static UIPopup* Instance();

    void OnCreate() override;
    void UpdateLogic();
    /// Handles the back key. Scene roots that support the key call this every frame.
    void EscapeUpdate();

    PoolObjectGroup_UI* getDlgPool() const { return m_dlgPool.get(); }
    /// Returns the queue that shows pop-ups one after another.
    QueueCommand& getCommand() { return m_command; }

    /// Returns the dialog closed, for the caller to open. Returns null if it is not a T.
    template <class T>
    T* GetDlg(const std::string& path) {
        return PoolObjectGroup_UI::As<T>(m_dlgPool->Get(path));
    }
    UIDialog* OpenDlg(const std::string& path);
    /// Opens the T of `T::kPath` with its `Open(args...)`. Returns null if its template is missing.
    template <class T, class... Args>
    T* OpenDlg(Args&&... args) {
        T* dialog = GetDlg<T>(T::kPath);
        if (dialog) dialog->Open(std::forward<Args>(args)...);
        return dialog;
    }
    /// Returns the first dialog of that path that is open, or was open at the last update.
    UIDialog* GetOpenedDlg(const std::string& path) const { return m_dlgPool->FindActive(path); }
    /// Returns the first open dialog whose class is exactly T.
    template <class T>
    T* GetOpenDlg() const {
        return m_dlgPool->FindActive<T>();
    }
    /// Closes all dialogs as if the player had closed each.
    void AllClose();

    // These open message boxes. An empty path selects the default template below. They return null if the box
    // cannot be made. Wrap an action that uses a widget in its Guard.

    UIMsgBoxDlg* OpenMsgBox(const std::string& title, const std::string& dest, const std::string& icon,
                            const std::string& iconDest, const Label& okbtn, const Label& cancelBtn,
                            Action ok, Action cancel, const std::string& path);
    /// Runs `ok` however the box is closed.
    UIMsgBoxDlg* OpenMsg_Ok(const std::string& dest, Action ok = {}, const std::string& title = {},
                            const Label& textOk = {}, const Label& textCancel = {},
                            const std::string& path = {});
    UIMsgBoxDlg* OpenMsg_OkCancel(const std::string& dest, Action ok, const std::string& title = {},
                                  const Label& textOk = {}, const Label& textCancel = {}, Action cancel = {},
                                  const std::string& path = {});
    UIMsgBoxDlg* OpenMsg_notify(const std::string& dest, const std::string& title = {}, Action cancel = {},
                                const std::string& path = {});
    UIMsgBoxDlg* OpenMsg_notifytip(const std::string& dest, const std::string& title = {}, Action cancel = {},
                                   const std::string& path = {});
    UIMsgBoxDlg* OpenImgNotify(const std::string& icon, const std::string& title = {},
                               const std::string& path = {});
    UIMsgBoxDlg* OpenImgDestNotify(const std::string& icon, const std::string& title, const std::string& dest,
                                   const std::string& path = {});
    UIMsgBoxDlg* OpenMsg_icon(const std::string& dest, const std::string& icon, const std::string& iconDest,
                              const std::string& title = {}, const Label& textOk = {},
                              const Label& textCancel = {}, Action ok = {}, const std::string& path = {});
    /// Asks the player to confirm a price: `costValue` of the currency that `costIcon` shows.
    UIMsgBoxDlg* OpenMsg_purchase(const std::string& dest, const std::string& costIcon,
                                  const std::string& rewardName, const std::string& costValue,
                                  const std::string& title = {}, const Label& textOk = {},
                                  const Label& textCancel = {}, Action ok = {}, const std::string& path = {});
    /// Takes its texts from its template.
    UIMsgBoxDlg* OpenMsg_Withdrawal(Action ok, const std::string& title = {}, Action cancel = {},
                                    const std::string& path = {});

    // Reward pop-ups. They return null when nothing was opened.

    /// Opens the detail pop-up for one reward, and the list, with the title only, for more.
    UIDialog* OpenDlg(const std::vector<RewardData>& rewards, const Label& title = {},
                      const Label& dest = {});
    UIDialog* OpenDlg(const RewardData& reward, const Label& title = {}, const Label& dest = {});
    UIDialog* OpenDlg(eASSET_KIND kind, int value, int count, const Label& title = {},
                      const Label& dest = {});
    UIDialog* OpenDetailDlg(const RewardData& reward, const Label& title = {}, const Label& dest = {});
    UIDialog* OpenDetailDlg(const std::shared_ptr<ItemSaveData>& item, const Label& title = {},
                            const Label& dest = {});
    UIDialog* OpenDetailDlg(const std::shared_ptr<EntitySaveData>& creature, const Label& title = {},
                            const Label& dest = {});
    /// The list with one button, which only closes it: `ok` does not run.
    UIRewardListDlg* OpenRewardListDlg(const std::vector<RewardData>& rewards, const std::string& title = {},
                                       Action ok = {}, const std::string& dest = {},
                                       const std::string& subTitle = {}, const std::string& path = {});
    UIRewardListDlg* OpenRewardListDlg(const RewardData& reward, const std::string& title = {},
                                       Action ok = {}, const std::string& dest = {},
                                       const std::string& subTitle = {}, const std::string& path = {});
    /// The list as a question, with cancel and OK.
    UIRewardListDlg* OpenRewardListDlg(const std::vector<RewardData>& rewards, const std::string& title,
                                       Action ok, Action cancel, const std::string& dest = {},
                                       const std::string& subTitle = {}, const std::string& path = {});

    /// Returns true when the inventory has no room for so many more items; the player is then asked to open
    /// it.
    bool OpenFullInvenDlg(int count);
    /// Says that the inventory is full and offers to open it.
    void OpenMsg_BagFull();
    /// Says that the currency of that name is short, and runs `charge` if the player wants to get more.
    void OpenMsg_Charge(const std::string& currencyName, Action charge = {});
    void OpenChargeGold() { OpenChargeDlg(eASSET_KIND::gold); }
    void OpenChargeHeart() { OpenChargeDlg(eASSET_KIND::heart); }
    void OpenChargeDlg(eASSET_KIND kind);

    std::string msgBoxPath_okCancel = "UI/Popup/UINormalDlg";
    std::string msgBoxPath_ok = "UI/Popup/UIConfirmDlg";
    std::string msgBoxPath_withdrawal = "UI/Popup/UIWithdrawalDlg";
    std::string msgBoxPath_notify = "UI/Popup/UINotifyDlg";
    std::string msgBoxPath_notifytip = "UI/Popup/UINotifyTipDlg";
    std::string msgBoxPath_imgNotify = "UI/Popup/UIImgNotifyDlg";
    std::string msgBoxPath_imgDestNotify = "UI/Popup/UIImgDestNotifyDlg";
    std::string msgBoxPath_icon = "UI/Popup/UIIconNotifyDlg";
    std::string detailList = "UI/Popup/UIRewardListDlg";
    std::string msgBoxPath_purchase = "UI/Popup/UIPurchaseDlg";
    std::string fxTouch = "UI/Popup/UITuochEffectDlg";
    std::string gachaRewardDlg = "UI/Dlg/UIGachaRewardDlg";

private:
    void OpenExitDlg();

    std::unique_ptr<PoolObjectGroup_UI> m_dlgPool;
    QueueCommand m_command;
    Ref<UIMsgBoxDlg> m_exitDlg;  ///< asks whether to leave the game
};
