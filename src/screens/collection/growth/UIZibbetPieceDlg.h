#pragma once
#include "ui/base/UIDialog.h"

class EntitySaveData;
enum class eRESULT;
struct UpgradeRecord;

/// Asks before a creature's grade is raised, and shows the pieces and the gold that it takes.
class UIZibbetPieceDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetPieceDlg";

    /// Returns what the creature's next grade costs, or null if there is none.
    static const UpgradeRecord* GetNextUpgrade(const EntitySaveData* creature);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& zibbet, std::function<void(eRESULT)> onResult);
    void OpenSample() override;
    void ResetData() override;

private:
    void SendGradeUp();
    void OnResult(eRESULT result);

    Ref<Button> BtnOk;
    Ref<Text> TextDest, TextCost, TextSubTitle, textPieceCnt, textCommonPieceCnt;
    Ref<Image> imgPiece, imgCommonPiece;
    std::shared_ptr<EntitySaveData> entitySaveData;
    std::function<void(eRESULT)> resultAction;
};
