#pragma once
#include "screens/collection/equipment/UIEquipSelectBase.h"

class UIShowTitle;
class UISkillInfoDlg;

/// Chooses what a tamer wears in one socket. Devices are compared by their skills, others by their options.
class UITamerEquipSelectDlg : public UIEquipSelectBase {
public:
    static constexpr const char* kPath = "UI/Dlg/UITamerEquipSelectDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    virtual void Open(const std::shared_ptr<TamerSaveData>& tamer, int socket);
    void OpenSample() override;
    /// Goes back to the screen before.
    void OnClick_Close() override;

    const std::shared_ptr<TamerSaveData>& getSaveData() const { return m_saveData; }

private:
    /// One side of the comparison.
    struct Side {
        Ref<UISkillInfoDlg> skill;
        Ref<UIShowTitle> options;
        Ref<SceneObject> none;
    };

    bool Fits(const ItemRecord& record) const override;
    bool IsWornByAnyone(int64_t serial) const override;
    void MarkWearer(UIItemSlot& slot, int64_t serial) const override;
    void ResetChangeInfo() override;
    void ShowSide(const Side& side, const std::shared_ptr<ItemSaveData>& item);
    void SendEquip(int64_t serial, ResultAction onResult) override;
    void OpenInfo(const std::shared_ptr<ItemSaveData>& item) override;
    void OnClick_Reroll();

    Side m_worn, m_chosen;
    Ref<Button> btnReroll;
    std::shared_ptr<TamerSaveData> m_saveData;
};
