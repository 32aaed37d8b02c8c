#pragma once
#include "base/Subject.h"
#include "screens/lobby/alarms/AlarmRule.h"
#include "ui/base/UIBase.h"

/// A red dot whose class chooses its rule: `{ "from": "UI/Kit/Alarm", "class": "UIAlram_Post" }`. The base
/// itself is always lit.
class UIAlramBase : public UIBase, public Observer {
public:
    void Widgets(Binder& bind) override;
    void OnShow() override;
    void OnHide() override { Detach(); }
    void Notify(Subject*) override { ShowAlram(); }
    virtual void Attach() {}
    virtual void Detach() {}
    virtual bool IsShowAlram() const { return true; }
    void ShowAlram() { SetImgActive(Alram, IsShowAlram()); }

    Ref<SceneObject> Alram;
};

template <const AlarmRule& rule>
class TUIAlram : public UIAlramBase {
public:
    void Attach() override { rule.Attach(this); }
    void Detach() override { DetachAll(); }
    bool IsShowAlram() const override { return rule.isLit(); }
};

class UIAlram_CostEvent : public TUIAlram<AlarmRule::kCostEvent> {};
class UIAlram_Zibbet : public TUIAlram<AlarmRule::kZibbet> {};
class UIAlram_Guild : public TUIAlram<AlarmRule::kGuild> {};
class UIAlram_Inven : public TUIAlram<AlarmRule::kInven> {};
class UIAlram_Post : public TUIAlram<AlarmRule::kPost> {};
class UIAlram_Quest : public TUIAlram<AlarmRule::kQuest> {};
/// The shop's dot tells of the rewards for spending.
class UIAlram_Shop : public TUIAlram<AlarmRule::kCostEvent> {};
class UIAlram_Stamp : public TUIAlram<AlarmRule::kStamp> {};
/// Boxes get ready, and run out, by themselves.
class UIAlram_Zero : public TUIAlram<AlarmRule::kZero> {
public:
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override { ShowAlram(); }
};
