#pragma once
#include "ui/base/UIDialog.h"

class UIShowEntityRT;
struct EvoConditionRecord;

/// The show of a fusion. When it closes, the creatures on the field become the new one.
class UIEvolveDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIEvolveDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// `onFused` runs only if the fusion has taken place.
    void Open(const EvoConditionRecord* record, std::function<void()> onFused);
    void OpenSample() override;
    void UpdateLogic() override;
    void Close() override;

private:
    using Places = std::vector<Ref<UIShowEntityRT>>;

    void OnEffectEvent(const std::string& name);
    void ShowIngredients();
    void ClearIngredients();
    void ShowResult();
    static bool Fuse(const EvoConditionRecord& record);

    Ref<Skeleton> backEffect, frontEffect;
    Places m_places[3];  ///< for two, three and four creatures
    Ref<UIShowEntityRT> zibbet;
    Ref<Text> textName;
    int32_t m_index = 1;  ///< selects the clip: the number of fused creatures less one
    const EvoConditionRecord* m_record = nullptr;
    std::function<void()> m_finishEvent;
};
