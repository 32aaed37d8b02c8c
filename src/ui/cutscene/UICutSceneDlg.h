#pragma once
#include <queue>

#include "ui/base/UIDialog.h"

class UICutScenePage;
class UIFade;
struct CutScenePage;
struct CutSceneRecord;

/// What a battle tells the tutorial.
enum class eTUTO_BATTLE_STATE { atkReady, atkEnd, turnEnd, evolEnd, battleEnd, battleEvolEnd, readyEnd_def };

/// Plays the script of a tutorial or a story, page after page, over whatever screen is open.
class UICutSceneDlg : public UIDialog {
public:
    enum class eSTATE { idle, fade };

    static constexpr const char* kPath = "UI/CutScene/UICutSceneDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// Starts the script; without one the dialog only opens.
    virtual void Open(const CutSceneRecord* record);
    void OpenSample() override;
    void UpdateLogic() override;

    /// Ends the current page. After the last one the dialog closes.
    void NextPage();
    virtual void SetPage(const CutScenePage& page);
    void Event_Tuto(eTUTO_BATTLE_STATE state);
    /// Shows the frame behind the pages. Without it the player reaches the screen below, unless the page
    /// waits for a click.
    void ShowContent(bool show);

    const CutSceneRecord* getRecord() const { return m_record; }
    eSTATE getState() const { return m_state; }

    Ref<SceneObject> attachPage;
    Ref<UICutScenePage> curPage;
    Ref<Button> btnNext;
    Ref<UIFade> fade;
    Ref<SceneObject> content;

private:
    void PopPage();
    void DestroyPage();
    bool WaitsForClick() const;
    void OnClick_Next();

    Ref<SceneObject> m_nextMark;  ///< shows that a click goes on
    eSTATE m_state = eSTATE::idle;
    std::queue<const CutScenePage*> m_pageList;
    const CutSceneRecord* m_record = nullptr;
};
