#pragma once
#include "screens/collection/detail/UIZibbetEquipPage.h"
#include "ui/cells/UISkillSlot.h"
#include "ui/lists/UISlotList.h"

class UIShowEntityInfo;
class UIShowExp;
class UIShowStatSlot;
enum class eRESULT;
struct EntityRecord;
struct PacketData_EntityCreateByPiece;

/// The first page of a creature's detail: its level, stats and pieces. For a species that the player does not
/// own it shows the skills and the pieces that create it.
class UIInfoTab : public UIZibbetEquipPage {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnHide() override;
    void ResetData() override;

private:
    void ResetData_Save(const std::shared_ptr<EntitySaveData>& creature);
    void ResetData_Record(const EntityRecord& record);
    void ResetPieces(const EntitySaveData& creature);
    void ResetSkills(const EntityRecord& record);
    void ShowStats(bool isAdventure);
    void ShowHeld(Image* icon, Text* text, int32_t count);
    void CelebrateLevel(const EntitySaveData& creature);

    void OnClick_LvUp();
    void OnClick_PieceGet();
    void OnClick_CommonPieceGet();
    void OnClick_PieceCollect();
    void OnResult_PieceCollect(eRESULT result, const PacketData_EntityCreateByPiece& request);

    Ref<SceneObject> attach_skillList, statList_Adventure, statList_defence, btnOn, btnOff, levelUpShow;
    std::vector<Ref<SceneObject>> skillList;  ///< what only a species shows
    Ref<UITabGroup> statTabGroup;
    std::vector<Ref<UIShowStatSlot>> showStatList, showStatList_Defence;
    Ref<UIShowExp> showExp, showEvolution;
    Ref<Button> btnLvUp, btnUpgrade, btnPieceOpen, btnPieceGet, btnCommonPieceGet;
    Ref<UIShowEntityInfo> showEntityInfo;
    Ref<Image> iconPiece, iconCommonPiece;
    Ref<Text> textPieceCnt, textCommonPieceCnt;

    UISlotList<UISkillSlot> m_skillSlotList;
    /// The creature and the level that the page drew last.
    int64_t m_shownSerial = 0;
    int32_t m_shownLevel = 0;
};
