#pragma once
#include "ui/base/UIBase.h"

class UICutSceneContentEvent;
class UICutScenePage;
struct CutScenePageContent;

/// A line of talk with its speaker, or a picture, on a page of a cut scene.
class UICutSceneContent : public UIBase {
public:
    UICutSceneContent();
    ~UICutSceneContent() override;

    void Widgets(Binder& bind) override;
    using UIBase::Open;
    virtual void Open(UICutScenePage* page, const CutScenePageContent& record);
    void UpdateLogic() override;
    /// Shakes add up; the last one says how quickly they end.
    void SetShake(Vec3 power, float speed);
    virtual void ShakeUpdate();

    Ref<Text> textDest, textName;
    Ref<SceneObject> shake;  ///< without it the whole widget shakes
    Ref<Image> imgIcon;
    Ref<SceneObject> Dest;  ///< the talk box

private:
    void SetUIData();

    Ref<UICutScenePage> m_page;
    const CutScenePageContent* m_content = nullptr;
    std::vector<std::unique_ptr<UICutSceneContentEvent>> m_eventList;  ///< not fired yet
    Vec3 m_shakePower;
    float m_shakeSpeed = 0;
};
