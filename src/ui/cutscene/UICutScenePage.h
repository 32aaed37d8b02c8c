#pragma once
#include "tables/text/CutSceneTable.h"
#include "ui/base/UIBase.h"

class UICutSceneContent;
class UICutSceneDlg;
class UICutScenePageEvent;
enum class eTUTO_BATTLE_STATE;

/// One page of a cut scene. It shows its contents as their time comes, and ends itself when what it waits for
/// has happened. Ending a page destroys it, also inside its own update.
class UICutScenePage : public UIBase {
public:
    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(UICutSceneDlg* dialog, const CutScenePage& page);
    void OpenSample() override;
    /// Builds the page, once the camera has arrived.
    void ResetData() override;
    void UpdateLogic() override;
    /// Sets the page time and creates the contents that are due.
    virtual void UpdateCreateContent(float time);
    void Event_CutScenePage(eTUTO_BATTLE_STATE state);

    float getTime() const { return m_time; }
    void SetTime(float time) { m_time = time; }
    const CutScenePage& getPageData() const { return m_page; }

    Ref<SceneObject> attachContent;
    Ref<UICutSceneDlg> cutSceneDlg;

private:
    void CreateEvent(const CutScenePageEvent& record);
    void UpdateContent();
    bool IsOver() const;
    void CountAttack();

    CutScenePage m_page;  ///< a copy, since its camera move keeps a state
    float m_time = 0;
    std::vector<const CutScenePageContent*> m_contentList;  ///< not shown yet
    std::vector<Ref<UICutSceneContent>> m_uiContentList;
    std::vector<Ref<UICutScenePageEvent>> m_pageEventList;
    int32_t m_playTurnEndCnt = 0;
};
