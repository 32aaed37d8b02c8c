#pragma once
#include <functional>
#include <span>
#include <string>

#include "base/Command.h"
#include "net/channel/Server.h"

class UILoadingDlg;
class UIMsgBoxDlg;
struct HttpAnswer;

/// The server that is reached by HTTP, one request at a time.
class HttpServer : public Server {
public:
    using Handler = std::function<void(std::span<const uint8_t>)>;

    void Init() override;
    /// Also forgets every request of the old session, and closes the chat.
    void InitSaveData() override;
    void UpdateLogic() override;
    void AddCommnad(std::shared_ptr<Command> command) override { m_sendCommand.Add(std::move(command)); }
    bool IsBusy() const override { return m_isConnecting || m_isResendDue; }

    /// Posts a finished packet, again and again if the player wishes, until the handler gets an answer.
    void SendPacket(std::span<const uint8_t> bytes, Handler handler, std::string url, bool isShowLoading);
    /// Posts the failed packet again, byte for byte.
    void OnReSend();
    /// The two sides no longer agree on the session: nothing more is posted until the next login.
    void LoseSession() { m_isSessionLost = true; }
    bool IsSessionLost() const { return m_isSessionLost; }

    std::string getFirstUrl() const;  ///< the address for `first` and `login`
    std::string getGameServerUrl() const;

private:
    struct Post {
        std::string bytes;
        Handler handler;
        std::string url;
        bool isShowLoading = true;
    };

    void ArmLobbyTimer();
    void StartPost();
    void OnAnswer(const HttpAnswer& answer);
    void AskToResend();
    void OpenLoading();
    void CloseLoading();

    Command_TimeCheck m_sendQuetTime{0};
    QueueCommand m_sendCommand;
    Post m_post;  ///< the post that was started last
    bool m_isResendDue = false, m_isSessionLost = false;
    uint32_t m_sessionCount = 0;  ///< tells the answers of this session from those of an earlier one
    Ref<UILoadingDlg> m_loadingDlg;
    Ref<UIMsgBoxDlg> m_resendBox;
};
