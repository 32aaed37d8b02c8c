#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "screens/social/island/UIFileDriveSlot.h"
#include "ui/lists/UISlotList.h"

class UICragmereSlot;
class UIDragObj;

/// The island's map with all territories, and beside it the player's own ones and the storage of souls.
/// The markers "posList0", "posList1", ... of its template place the territories, in the table's order.
class UICragmereMainDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = DlgPath::kCragmereMain;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Opens at the usual zoom, and fetches the map again.
    void Open() override;
    /// Opens from afar and comes closer, or else at the zoom that it had.
    virtual void Open(bool isEffect);
    void OpenSample() override;
    void OnHide() override;
    void ResetData() override;
    void UpdateLogic() override;

    // The chat connection tells of new holders.
    void NotifyMapInfo(int32_t mapId);
    void NotifyMyInfo() { SetMyDrive(); }

    void OnClick_Close() override;
    /// Brings the territory to the middle of the view.
    void OnClickMoveDrive(int32_t mapId);

private:
    void MakeSlot();
    /// Returns null for a territory without a cell.
    UICragmereSlot* GetCell(int32_t mapId) const;
    void BeginVisit();
    /// Begins at the territory whose details were open last. Later redraws leave the view where it is.
    void ShowMap();
    void SetMyDrive();
    void ShowNextClosing();
    void SetOut(bool out);

    void OnClickSlot(UICragmereSlot* cell);
    void OnUpgrade();
    void OnClickRank();
    void OnResult_Detail(eRESULT result);

    Ref<SceneObject> attach, m_arrowSign, m_closing, m_resting;
    std::vector<Ref<SceneObject>> posList;
    std::vector<Ref<UICragmereSlot>> infoList;
    Ref<UIDragObj> m_drag;
    Ref<Button> m_btnArrow, m_btnUpgrade, m_btnRank;
    Ref<Tween> m_rightTween;  ///< brings the side panel in
    Ref<Text> m_textCurCnt, m_textValue, m_textUnplug, m_textDriveCnt;
    Ref<Image> m_barGuage;
    Ref<ScrollView> m_driveAttach;
    UISlotList<UIFileDriveSlot> m_DriveList;
    bool isOut = false;  ///< the side panel is folded away
};
