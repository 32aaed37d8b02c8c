#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

struct CragmereMapInfo;
struct CragmereSoulUpgradeRecord;

/// One of the player's territories with its souls and its shield; or a free place for one; or a place that
/// is still to be bought.
class UIFileDriveSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    /// Null shows a free place.
    virtual void Open(const std::shared_ptr<CragmereMapInfo>& info);
    void OpenSample() override;
    void ResetData() override;
    void UpdateLogic() override;
    void SetActiveLock(bool isLocked);

    std::function<void(int32_t mapId)> OnClickGoto;

private:
    void OnClickRecive();
    void SendPacket(const CragmereMapInfo& map);
    void OnClickDefence();
    void OnClickLock();
    void OnBuySlot(const CragmereSoulUpgradeRecord& step);

    Ref<SceneObject> m_objContent, m_objEmpty, m_objSheild, m_objUnplug, m_objShieldUse;
    Ref<Button> m_btnGoFileDrive, m_btnDefence, m_btnRecive, m_btnLock;
    Ref<Text> m_nowCnt, m_MakeCnt, m_driveName, m_shieldCnt;
    std::shared_ptr<CragmereMapInfo> m_mapInfo;
};
