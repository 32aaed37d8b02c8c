#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class EntitySaveData;
class ItemSaveData;
class TweenFill;
struct EntityRecord;

/// A level with its experience bar. When "imgExp" has a fill tween, the bar can count up level by level.
class UIShowExp : public UIBase {
public:
    static constexpr int kNoCountUp = -1;

    void Widgets(Binder& bind) override;
    void OnCreate() override;

    using UIBase::Open;
    /// Counts up from `lastLv` and the fill `startSlider`.
    virtual void Open(int lv, int maxLv, int exp, int maxExp, int lastLv = kNoCountUp, float startSlider = 0);
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature);
    /// A species has no level: the bar stays blank.
    virtual void Open(const EntityRecord* record);
    void OpenSample() override;

    /// Previews the experience that the player is about to add.
    void SetSubExp(int exp, int maxExp);
    /// No count-up is running.
    bool getIsTweenStop() const;

    Ref<Text> textLv, textExp;
    Ref<Image> imgExp, imgSubExp;
    Ref<Animation> lvUpAni;
    Ref<TweenFill> tween;
    bool isShowLvStr = true;  ///< "Lv.7" in place of "7"

private:
    void ShowBar(float fill, const std::string& text);
    void StartExpAni(float start);
    void OnFinishAni();

    int m_displayLv = 0, m_curLv = 0;  ///< where the count-up stands, and where it ends
    float m_endSliderVal = 0;
};
