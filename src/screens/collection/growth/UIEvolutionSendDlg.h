#pragma once
#include "screens/collection/growth/UIRevealDlg.h"

enum class eRESULT;
struct EntityRecord;

/// Asks the server to evolve a creature, and shows its form before and after. A refusal ends the show.
class UIEvolutionSendDlg : public UIRevealDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEvolutionSendDlg";

    UIEvolutionSendDlg();
    using UIRevealDlg::Open;
    virtual void Open(int64_t zsn, Action onClose);
    void OpenSample() override;

private:
    void BeginShow(Action onClose);
    void State_Event(const std::string& name) override;
    void OnEnd(const Action& onClose) override;
    void SetEffectSpeed(float speed);
    void ResultEvolution(eRESULT result);

    const EntityRecord* m_beforeEntity = nullptr;
    bool m_isWaiting = false;  ///< the server has not answered yet
};
