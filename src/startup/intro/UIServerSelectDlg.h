#pragma once
#include "base/Result.h"
#include "state/account/SaveData_ServerData.h"
#include "ui/base/UIDialog.h"
#include "ui/lists/UISlot.h"

/// Shows the player's world and enters it. It closes only when the whole account has arrived.
class UIServerSelectDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Intro/UIServerSelectDlg";

    /// Tells the player that the session is lost, and starts the intro anew.
    static void OpenRestartBox();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void OpenSample() override;

    /// Returns whether the welcome cut scene opened when the name was asked for.
    bool IsTuto() const { return isTuto; }

    Ref<Button> btnStart;
    Ref<Text> textServer;

private:
    void OnClick_Start();
    void Result(eRESULT result);
    void AskNickname();
    void FinishEntering();

    std::optional<ServerChannelSaveData> _channel;
    bool isClick = false;  ///< Start was pressed and has not failed
    bool isTuto = false;
};

/// A world in a list of worlds.
class UIServerSelectSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const ServerChannelSaveData& world);

    Ref<Text> textName;
    ServerChannelSaveData saveData;
};
