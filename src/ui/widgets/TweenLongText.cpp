/*
 * Runs a whole number from one end to the other and writes it into a text, either with thousands
 * separators or as a clock time. Step computes the value and SetValue stores and shows it.
 */
#include "ui/widgets/TweenLongText.h"

#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/res/Template.h"
#include "engine/ui/Text.h"

namespace {
const Registered<TweenLongText> registered;
}  // namespace

void TweenLongText::SetValue(int64_t value) {
    mValue = value;
    if (!mText) mText = Get<Text>();
    if (mText) mText->SetText(isTime ? Format(format, GetTime()) : Format("{0:#,#0}", value));
}

std::string TweenLongText::GetTime() const {
    // Hours wrap after a day: 3725 gives 01:02:05, but 90000, which is 25 hours, gives 01:00:00.
    int64_t hours = mValue / 3600 % 24, minutes = mValue / 60 % 60, seconds = mValue % 60;
    return hours == 0 ? Format("{0:00}:{1:00}", minutes, seconds)
                      : Format("{0:00}:{1:00}:{2:00}", hours, minutes, seconds);
}

void TweenLongText::Step(float part) {
    // Doubles, because a float can't tell large whole numbers apart.
    double way = (static_cast<double>(to) - static_cast<double>(from)) * part;
    // The end is taken as it is, so rounding can't miss it. Before that, fractions are dropped: a
    // quarter of the way from 0 to 10 shows 2.
    SetValue(part == 1 ? to : from + static_cast<int64_t>(way));
}

void TweenLongText::Read(NodeReader& node) {
    Tween::Read(node);
    for (auto [key, end] : {std::pair{"from", &from}, std::pair{"to", &to}})
        if (const Json* number = node.Raw(key)) *end = number->AsInteger();
    node("format", format)("isTime", isTime);
}

void TweenLongText::CopyFrom(const Component& other) {
    Tween::CopyFrom(other);
    auto& tween = static_cast<const TweenLongText&>(other);
    from = tween.from;
    to = tween.to;
    format = tween.format;
    isTime = tween.isTime;
}
