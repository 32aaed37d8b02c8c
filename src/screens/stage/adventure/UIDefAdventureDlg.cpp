/*
 * Shows the lane defence stages on a chapter map and leads from there to a stage or the shop. Both
 * ways of opening end in the overload that takes a record, which picks the difficulty and chapter
 * from it. Presses come back through clickStage, which OnCreate sets.
 */
#include "screens/stage/adventure/UIDefAdventureDlg.h"

#include "screens/shop/store/UIEventShopDlg.h"
#include "screens/stage/adventure/UIChapterMap.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"
#include "tables/text/TutoTable.h"
#include "ui/Screen.h"

namespace {
const Registered<UIDefAdventureDlg> registered;
}  // namespace

void UIDefAdventureDlg::Widgets(Binder& bind) {
    UIStagePickDlg::Widgets(bind);
    bind("chapterMap", StageSelectContent)("btnShop", m_btnShop);
}

void UIDefAdventureDlg::OnCreate() {
    UIStagePickDlg::OnCreate();
    StageSelectContent->clickStage = [this](const StageRecord* stage) { OnClick_Slot(stage); };
    SetBtn(m_btnShop, [this] { OnClickShop(); });
}

void UIDefAdventureDlg::Open() {
    Open(SaveData_Stage::Instance()->GetCurStage(eSTAGE_TYPE::defence));
}

void UIDefAdventureDlg::Open(const StageRecord* record) {
    UIStagePickDlg::Open();
    // Without a record the screen still opens and the tutorial check still runs, but the map is
    // not told to show a chapter.
    if (record) StageSelectContent->Show(record->stageType, record->chapter);
    Manager::Instance()->CheckTuto(eTUTO_OPEN_TYPE::StageReady);
}

void UIDefAdventureDlg::OnClick_Slot(const StageRecord* stage) {
    LeaveForStage(stage, Reopen<UIDefAdventureDlg>(stage));
}

void UIDefAdventureDlg::OnClickShop() {
    constexpr int kLaneMarket = 6;
    LeaveFor<UIEventShopDlg>(kLaneMarket);
}
