/*
 * Plays the show of a fusion and then carries it out on the field. Open starts the clips, and
 * named events in the back clip bring on the ingredients, clear them and reveal the result.
 * UpdateLogic closes the dialog once that clip has ended. The fusion itself hangs on Close and not
 * on the events, so closing early still fuses. Fuse replaces the ingredients on the player's side
 * and in the quick slots, and its result decides whether the callback runs.
 */
#include "screens/battle/fusion/UIEvolveDlg.h"

#include "battle/creature/EntityData.h"
#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "engine/anim/Skeleton.h"
#include "screens/battle/UITurnPlayScene.h"
#include "screens/battle/hud/UIQuickSlotGroup.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/EvoConditionTable.h"
#include "tables/creature/SkillTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"

namespace {
const Registered<UIEvolveDlg> registered;

const EntityRecord* RecordOf(int32_t index) {
    return TableMgr::Instance()->entityTable->GetRecord(index);
}

/// The new creature has the lowest level of those that it is made of, and all their equipment.
std::shared_ptr<EntityData> FusedData(const EntityRecord* record, const EntityList& ingredients) {
    // Starts at the maximum so that the first creature sets the level: 30, 12 and 25 give 12. An
    // empty list would leave the maximum in place, but Fuse returns before that.
    int32_t level = std::numeric_limits<int32_t>::max();
    for (Entity* entity : ingredients) level = std::min(level, entity->getData()->getLevel());
    auto data = std::make_shared<EntityData>(eTEAM::user, record, level);
    for (Entity* entity : ingredients) data->AddEquipItems(entity->getData()->getEquipItemList());
    return data;
}
}  // namespace

void UIEvolveDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("backEffect", backEffect)("frontEffect", frontEffect)("zibbet", zibbet)("textName", textName);
    bind("pos_2_", m_places[0])("pos_3_", m_places[1])("pos_4_", m_places[2]);
}

void UIEvolveDlg::OnCreate() {
    UIDialog::OnCreate();
    backEffect->events.Add([this](const auto&, const SkeletonEvent& event) { OnEffectEvent(event.name); });
}

void UIEvolveDlg::Open(const EvoConditionRecord* record, std::function<void()> onFused) {
    if (!record) return;
    UIDialog::Open();
    m_record = record;
    m_finishEvent = std::move(onFused);
    // Two, three and four creatures give 1, 2 and 3. The clamp keeps m_index - 1 a valid index
    // into m_places for any other size.
    m_index = std::clamp(static_cast<int32_t>(record->needZibbetList.size()) - 1, 1, 3);
    SetText(textName, "");
    backEffect->Play(Format("eff_vellor_back_{0}", m_index), false);
    frontEffect->Play(Format("eff_vellor_front_{0}", m_index), false);
    SoundMgr::Instance()->StopBgm();
    SoundMgr::Instance()->Play("Sound/fx/final_evolution");
}

void UIEvolveDlg::OpenSample() {
    Open(TableMgr::Instance()->evoConditionTable->GetRecord(1), {});
}

void UIEvolveDlg::UpdateLogic() {
    if (IsClosing()) return;
    // A missing clip counts as finished, otherwise the dialog would stay open with nothing to end
    // it.
    if (!backEffect->Current() || backEffect->Current()->IsCompleted()) Close();
}

// The show

void UIEvolveDlg::OnEffectEvent(const std::string& name) {
    // Close clears m_record, so an event that arrives afterwards does nothing.
    if (!m_record) return;
    if (name == "before") ShowIngredients();
    if (name == "fadeout") ClearIngredients();
    if (name == "fadein") ShowResult();
}

void UIEvolveDlg::ShowIngredients() {
    const Places& places = m_places[m_index - 1];
    for (size_t i = 0; i < std::min(places.size(), m_record->needZibbetList.size()); ++i)
        if (const EntityRecord* record = RecordOf(m_record->needZibbetList[i])) places[i]->Open(record);
}

void UIEvolveDlg::ClearIngredients() {
    for (UIShowEntityRT* place : m_places[m_index - 1]) place->Delete();
}

void UIEvolveDlg::ShowResult() {
    const EntityRecord* record = RecordOf(m_record->zibbetIdx);
    if (!record) return;
    zibbet->Open(record);
    SetText(textName, record->getName());
}

// The fusion itself

void UIEvolveDlg::Close() {
    UIDialog::Close();
    // Taking the record out makes the fusion happen once, even if Close is called again.
    const EvoConditionRecord* record = std::exchange(m_record, nullptr);
    if (!record) return;
    ClearIngredients();
    zibbet->Delete();
    // Fuse stands first in the condition so that it runs even without a callback.
    if (auto onFused = std::exchange(m_finishEvent, {}); Fuse(*record) && onFused) onFused();
    // Open stopped the music, so it comes back whether or not the fusion worked.
    SoundMgr::Instance()->PlayBgm("Sound/bgm/battle");
}

bool UIEvolveDlg::Fuse(const EvoConditionRecord& record) {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return false;
    PlayTurnPosGroup& side = *logic->playerGroup;
    EntityList ingredients = side.GetFindEntity(eSKILL_FIND_TARGET::all);
    std::erase_if(ingredients, [&](Entity* entity) {
        return std::ranges::count(record.needZibbetList, entity->getData()->getEntityRecord()->index) == 0;
    });
    if (ingredients.empty()) {
        Log::Error("null == _selectEntity");
        return false;
    }

    // The new creature takes over the position of the last ingredient. This refers to that
    // ingredient's own data, so the ingredient has to stay intact until CreateEvo is done.
    const EntityData& anchor = *ingredients.back()->getData();
    Entity* fused = side.CreateEvo(anchor.posSlotIdx - 1, anchor,
                                   FusedData(RecordOf(record.zibbetIdx), ingredients), true, 0);
    // Nothing has been removed yet, so a failure leaves the team as it was.
    if (!fused) return false;
    side.RemoveEntity(ingredients);
    if (UITurnPlayScene* hud = UITurnPlayScene::Instance()) {
        hud->quickSlotGroup->RemoveEntity(ingredients);
        hud->quickSlotGroup->ResetSlot(fused);
        hud->quickSlotGroup->ResetData();
    }
    // The ingredients are closed last, after the side and the quick slots have dropped them.
    for (Entity* entity : ingredients) entity->Close();
    return true;
}
