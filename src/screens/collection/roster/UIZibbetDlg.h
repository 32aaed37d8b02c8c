#pragma once
#include "screens/lobby/UILobbyDlg.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/cells/UISkillSlot.h"
#include "ui/lists/UISlotList.h"

class UIDrop;
class UIShowEntityInfo;
class UIShowEntityRT;
struct EntityGroupData;
struct PacketData_EntityCreateByPiece;

/// The older roster: a list and a summary of the chosen creature, which leads to its detail. The way back
/// from there leads to UIEntityDlg.
class UIZibbetDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetDlg";

    /// `index` is an entry of the filter: all, five families, then the four attributes.
    static bool IsShowRecord(int index, const EntityRecord& record);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    virtual void Open(const std::shared_ptr<EntitySaveData>& saveData);
    void ResetData() override;

protected:
    std::shared_ptr<Command> ReopenCommand() override;

private:
    std::shared_ptr<EntitySaveData> getSaveData() const;
    /// Fills the cells from `startIdx` on and returns the index after the last one.
    int OpenSlotList(int startIdx, const std::vector<const EntityGroupData*>& groups, bool isLock);
    void ShowCreature(const std::shared_ptr<EntitySaveData>& creature);
    void ShowSpecies(const EntityRecord& record);
    void ResetEquipItem();
    void ResetPiece(const EntityRecord& record);
    void OpenDetail(int initTabIdx);

    void OnClick_EntitySlot(UIEntitySlot* cell);
    void OnClick_PieceAdd();
    void OnClick_PieceGet();
    void OnChangeBookMark();
    void OnChangeZibbet(int index);
    void OnResult(eRESULT result, const PacketData_EntityCreateByPiece& request);

    Ref<ScrollView> list;
    Ref<SceneObject> attachSkillSlot, attachItemSlot, parentItemSlot, parentPiece;
    Ref<Toggle> toggleBookMark;
    Ref<UIDrop> dropEntityFilter;
    Ref<UIShowEntityRT> showEntity;
    Ref<UIShowEntityInfo> showEntityInfo;
    Ref<Image> imgPiece;
    Ref<Text> textPiece;
    Ref<Button> btnPieceAdd, btnPieceGet;
    std::vector<Ref<Button>> btnInfoList;

    UISlotList<UIEntitySlot> m_entityslotList;
    UISlotList<UISkillSlot> m_skillSlotList;
    UISlotList<UIItemSlot> m_itemSlotList;
    int m_filter = 0;
};
