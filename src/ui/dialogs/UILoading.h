#pragma once
#include "base/MonoBase.h"

class Image;
class Text;
class UIImgSelect;

/// The picture and the bar that cover a change of scenes. It stays until the game manager takes it away.
class UILoading : public MonoBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Shows one of its pictures and an empty bar.
    void Open() override;
    void UpdateLogic() override;

    float getTime() const { return m_time; }
    /// Returns whether the bar is full.
    bool IsEndLoading() const { return m_time >= m_maxTime; }
    void SetMaxTime(float time);
    void SetProgress(float value);
    void SetGauage(float value, float max);

    float speed = 1;  ///< how fast the bar fills
    Ref<Image> barImg;
    Ref<Text> barText;
    Ref<UIImgSelect> select;

private:
    float m_time = 0;
    float m_maxTime = 2;  ///< what the bar takes to fill
};
