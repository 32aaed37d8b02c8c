#pragma once
#include <memory>

#include "ui/base/UIDialog.h"

class ItemSaveData;
class UIItemSlot;
struct ItemRecord;
struct StageRecord;

/// Asks how often a cleared stage is to be swept. Each sweep takes a ticket and the stage's hearts.
class UIStageClearDlg : public UIDialog {
public:
    using Action = std::function<void()>;
    static constexpr const char* kPath = "UI/Dlg/UIStageClearDlg";

    /// Opens it if the player has a ticket and the hearts for one sweep, and otherwise says what is short.
    static void OpenFor(const StageRecord* stage, Action resetAction = {});

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// `resetAction` runs when the sweeps have stopped.
    virtual void Open(const std::shared_ptr<ItemSaveData>& ticket, const StageRecord* stage,
                      Action resetAction = {});
    void OpenSample() override;

private:
    bool HasHeartsFor(int count) const;
    /// Returns true if that many sweeps are too many.
    bool CheckMaxCnt(int count) const;
    void SetCount(int count);

    void OnClick_Max();
    void OnClick_Clear();

    Ref<UIItemSlot> m_itemSlot;
    Ref<Text> textStemina, textCount;
    Ref<Button> btnLeft, btnRight, btnClear, btnMax;
    int m_count = 0;
    std::shared_ptr<ItemSaveData> m_saveData;
    const StageRecord* m_stageRecord = nullptr;
    Action m_resetAction;
    int MAXCNT = 0;
};
