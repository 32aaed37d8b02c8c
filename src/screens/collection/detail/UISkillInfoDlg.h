#pragma once
#include "ui/base/UIDialog.h"

struct SkillRecord;

/// The pictures "imgOnce", "imgLine", "imgRow" and "imgAll" of a template, which show whom a skill hits.
class SkillAreaPictures {
public:
    void Widgets(Binder& bind);
    /// Shows the skill's picture alone and returns the name of its area. Null has neither.
    std::string Show(const SkillRecord* skill);

private:
    std::vector<Ref<SceneObject>> m_pictures;
};

/// Tells what a skill does at a level. "UI/Collection/SkillCard" is its form for embedding.
class UISkillInfoDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UISkillInfoDlg";

    /// Opens it from the popup manager.
    static void Show(const SkillRecord* skill, int level);
    /// Closes it when something opens that would lie over it.
    static void Hide();

    void Widgets(Binder& bind) override;
    using UIDialog::Open;
    virtual void Open(const SkillRecord* skill, int level);
    void OpenSample() override;
    /// Empties the dialog.
    void ResetData() override;
    void OnShow() override { m_appears = true; }

private:
    Ref<Image> icon;
    Ref<Text> textDest, textLv, textName, textRangeDest, textSkillRange;
    /// The backgrounds for a skill with an area, and for one without.
    Ref<SceneObject> imhPopUpBack01, imhPopUpBack02;
    Ref<SceneObject> objSkillRange;
    SkillAreaPictures m_area;
    bool m_appears = false;  ///< it sounds once, however often its page is redrawn
};
