/*
 * Keeps a creature's timed buffs and sums them by stat when asked. Changes set the notify flag,
 * and UpdateLogic passes them on to the observers before it counts down in a lane battle, so a
 * buff that runs out there is reported one update later.
 */
#include "battle/creature/BuffStatGroup.h"

#include <algorithm>

#include "base/Stat.h"
#include "battle/lane/Def2D_SceneLogic.h"
#include "engine/core/Time.h"
#include "tables/creature/PotencyTable.h"

float BuffStat::getValue() const {
    return m_potencyType == ePOTENCY_TYPE::debuff ? -m_value : m_value;
}

float BuffStatGroup::GetStat(eSTAT stat) const {
    float sum = 0;
    for (const auto& buff : m_buffList)
        if (buff->getStat() == stat) sum += buff->getValue();
    return sum;
}

bool BuffStatGroup::IsHasStat(eSTAT stat) const {
    return std::ranges::find(m_buffList, stat, &BuffStat::getStat) != m_buffList.end();
}

void BuffStatGroup::AddBuff(const BuffStat& buff) {
    // Copied first, because the argument may refer to the very record that the erase below
    // destroys.
    auto added = std::make_shared<BuffStat>(buff);
    if (buff.getStat() == eSTAT::noHeal) {
        auto older = std::ranges::find(m_buffList, eSTAT::noHeal, &BuffStat::getStat);
        // With 3 left, a new 5 takes its place; with 5 left, a new 3 is added beside it.
        if (older != m_buffList.end() && (*older)->getDuration() <= buff.getDuration())
            m_buffList.erase(older);
    }
    m_buffList.push_back(std::move(added));
    SetNotify(true);
}

void BuffStatGroup::RemoveBuff(const BuffStat* buff) {
    std::erase_if(m_buffList, [buff](const auto& held) { return held.get() == buff; });
    SetNotify(true);
}

void BuffStatGroup::RemoveBuff(int index) {
    if (index < 0 || index >= getCount()) return;
    m_buffList.erase(m_buffList.begin() + index);
    SetNotify(true);
}

void BuffStatGroup::CountDown(float amount) {
    for (const auto& buff : m_buffList) buff->AddDuration(-amount);
    // AddDuration stops at 0, so 0.5 less 1 gives 0 and the buff goes.
    if (std::erase_if(m_buffList, [](const auto& buff) { return buff->getDuration() <= 0; })) SetNotify(true);
}

void BuffStatGroup::UpdateLogic() {
    Subject::UpdateLogic();
    if (!m_buffList.empty() && Def2D_SceneLogic::instance()) CountDown(Time::Delta());
}
