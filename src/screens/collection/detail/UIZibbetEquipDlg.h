#pragma once
#include "screens/lobby/UILobbyDlg.h"

class EntitySaveData;
class UIAlram_ZibbetInfo;
class UIImgSelect;
class UIItemSlot;
class UIShowEntityInfo;
class UIShowEntityRT;
class UITabBtn;
class UIZibbetEquipPage;
struct EntityRecord;
struct PacketData_EntityCreateByPiece;

/// The detail of a creature, with the pages on which the player raises it. A species that the player does not
/// own has only the info page. The roster embeds it; "UI/Collection/DetailInset" is a small form for others.
class UIZibbetEquipDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetEquipDlg";
    static constexpr int kKeepTab = -1;
    /// Is called at each change of page, with true if the owner should hide its list.
    using HideAction = std::function<void(bool)>;

    /// Returns true for the highest form that the lobby offers, and for the last form of a species.
    static bool IsFullyGrown(const EntityRecord& record);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UILobbyDlg::Open;
    /// With a tab group it always starts on the info page; `initTabIdx` counts only without one.
    virtual void Open(const std::shared_ptr<EntitySaveData>& saveData, int initTabIdx,
                      HideAction slotHideAction = {});
    virtual void Open(const EntityRecord* record, HideAction slotHideAction = {});
    void OpenSample() override;
    void ResetData() override;
    void Close() override;

    /// Returns null for a species that the player does not own.
    const std::shared_ptr<EntitySaveData>& getSaveData() const { return m_saveData; }
    /// The creature's present form, or the species.
    const EntityRecord* getRecord() const;
    bool IsGrowthPage() const;
    void SetInfoPage();

    // The pages call these while they draw themselves.
    void SetEntityInfo(bool active);
    void SetShowEntity();
    void SetShowEntity_Left();
    void SetTabActive(bool active);
    /// Shows the identity, the main model view and the tabs, and closes the item cells.
    void ShowTabbedPage();
    /// Shows the left model view and that button alone, and hides the tabs.
    void ShowGrowthPage(Button* button);
    void CloseItemList_Left();
    void CloseItemList_Right();

    /// Asks to raise the grade, unless it is the highest.
    void OnClick_GradeUp();

    Ref<Button> btnGradeUp, btnEvol, btnGetEntity;
    Ref<UIItemSlot> ItemList_Right;              ///< the pieces of a species
    std::vector<Ref<UIItemSlot>> ItemList_Left;  ///< what a growth page needs

private:
    void OpenPage(int tabIdx);
    void ResetPage();
    void SetAlram();
    void ShowModel(UIShowEntityRT* view, UIShowEntityRT* other);
    void SetGrowthTab(size_t tabIdx, bool canGrow, int32_t title, int32_t titleAtMax);

    void OnClick_Evolution();
    void OnClick_PieceCollect();
    void OnResult_Evole();
    void OnResult_Grade(eRESULT result);
    void OnResult_PieceCollect(eRESULT result, const PacketData_EntityCreateByPiece& request);
    void OnRevealClosed();

    Ref<UIShowEntityInfo> showEntityInfo;
    Ref<UIShowEntityRT> showEntity, showEntity_Left;
    Ref<UITabGroup> tabGroup;
    std::vector<Ref<UIZibbetEquipPage>> tabPage;
    Ref<Text> textName;
    Ref<UIImgSelect> grade;
    std::vector<Ref<UIAlram_ZibbetInfo>> alram;

    Ref<UIZibbetEquipPage> m_curPage;
    std::shared_ptr<EntitySaveData> m_saveData;
    const EntityRecord* m_record = nullptr;
    const EntityRecord* m_modelRecord = nullptr;  ///< what the open model view shows
    HideAction m_slotHideAction;
};
