#pragma once
#include "base/Subject.h"
#include "ui/base/UIBase.h"

struct AlarmRule;

/// A red dot whose template chooses its rule with "alarmType".
class UIShowAlarm : public UIBase, public Observer {
public:
    enum class eALARM_TYPE {
        shop,
        notice,
        post,
        zibbet,
        inven,
        quest,
        gacha,
        skill,
        evole,
        zero,
        guild,
        costEvent
    };

    /// Returns null for the types that leave the dot as the template shows it.
    static const AlarmRule* GetRule(eALARM_TYPE type);

    void Widgets(Binder& bind) override;
    void OnShow() override;
    void OnStart() override;
    void OnHide() override { Detach(); }
    void ResetData() override;
    void Notify(Subject* subject) override;
    bool IsNeedReset(const Subject* subject) const;
    void Attach();
    void Detach() { DetachAll(); }

    Ref<SceneObject> imgAlarm;
    eALARM_TYPE alarmType = eALARM_TYPE::shop;

private:
    bool m_isStartInit = false;  ///< the dot has been set once
};
