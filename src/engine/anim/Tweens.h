#pragma once
#include "engine/anim/Tween.h"

/// Returns the alpha of the object's canvas group, or of its graphic if it has no group.
float AlphaOf(const SceneObject& object);
void SetAlphaOf(SceneObject& object, float alpha);

/// Animates the position: the template's "pos" in the UI, otherwise the local position.
class TweenPosition : public ValueTween<Vec3> {
public:
    Vec3 Value() const override;
    void SetValue(Vec3 value) override;
    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;
    void OnCreate() override;

private:
    bool m_by = false;  ///< m_from tells how far from m_to the object begins
};

class TweenScale : public ValueTween<Vec3> {
public:
    TweenScale() { m_from = m_to = {1, 1, 1}; }
    Vec3 Value() const override { return Object()->LocalScale(); }
    void SetValue(Vec3 value) override { Object()->SetLocalScale(value); }
};

class TweenAlpha : public ValueTween<float> {
public:
    float Value() const override;
    void SetValue(float value) override;
};

class TweenColor : public ValueTween<Color> {
public:
    Color Value() const override;
    void SetValue(Color value) override;
};

/// Animates an image's fill amount.
class TweenFill : public ValueTween<float> {
public:
    float Value() const override;
    void SetValue(float value) override;
};

/// Animates the value of the object's slider.
class TweenSlider : public ValueTween<float> {
public:
    float Value() const override;
    void SetValue(float value) override;
};

/// Animates the number that the object's text shows.
class TweenNumber : public ValueTween<float> {
public:
    float Value() const override { return m_value; }
    void SetValue(float value) override;
    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;

private:
    std::string m_format = "{0:N0}";
    float m_value = 0;
};
