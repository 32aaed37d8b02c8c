#pragma once
#include <string>

#include "engine/anim/Tween.h"

class Text;

/// Counts a large whole number, or a time in seconds, in the text of its object.
class TweenLongText : public Tween {
public:
    int64_t value() const { return mValue; }
    void SetValue(int64_t value);
    std::string GetTime() const;

    /// Reads the keys of every tween, and from, to, format and isTime.
    void Read(NodeReader& node) override;
    void CopyFrom(const Component& other) override;

    int64_t from = 0, to = 0;
    std::string format = "{0}";  ///< the text around a time
    bool isTime = false;

protected:
    void Step(float part) override;

private:
    int64_t mValue = 0;
    Ref<Text> mText;
};
