/*
 * Declares the reveal dialog, which overrides its base's skip, event and end hooks.
 */
#pragma once
#include "screens/collection/growth/UIRevealDlg.h"

class EntitySaveData;
struct EntityRecord;

/// Presents a creature that was just made from pieces.
class UIZibbetGetDlg : public UIRevealDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetGetDlg";

    UIZibbetGetDlg();
    using UIRevealDlg::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& zibbet, Action onClose = {});
    void OpenSample() override;

private:
    void OnClick_skip() override;
    void State_Event(const std::string& name) override;
    void OnEnd(const Action& onClose) override;

    // Set by Open and read at the "after" event; stays null if Open got no creature.
    const EntityRecord* m_entity = nullptr;
};
