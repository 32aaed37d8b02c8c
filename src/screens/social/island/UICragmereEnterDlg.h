#pragma once
#include "screens/lobby/UILobbyDlg.h"

class Effect;

/// The crossing to the island. Once its effect has ended it fetches the map and gives way to it.
class UICragmereEnterDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void Open() override;
    void OpenSample() override;
    void Close() override;
    void UpdateLogic() override;

private:
    void OnResult(eRESULT result);

    Ref<Effect> m_effect;
    bool isfinish = false;  ///< the map has been asked for
};
