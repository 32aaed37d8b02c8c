#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

class TamerSaveData;
struct FieldSetCount;
struct SetRecord;
struct SetRecordGroup;

/// What a family gives to a team, a line for each tier ("textDest0", "textCount0", ...), or what the tamer's
/// item gives. A tier that the team has not reached is grey.
class UIBuffDestSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;

    using UISlot::Open;
    // `members` is null when the team has nobody of the family.
    virtual void Open(const SetRecordGroup& group, const FieldSetCount* members, const std::string& iconPath);
    virtual void Open(const SetRecord& record, const FieldSetCount* members, const std::string& iconPath);
    virtual void Open(const std::shared_ptr<TamerSaveData>& tamer);
    void OpenSample() override;

    Ref<Image> imgBuff, imgTamerFrame;
    Ref<SceneObject> iconPlace;  ///< holds both; without a picture the texts get its room
    Ref<Text> textName;
    std::vector<Ref<Text>> textDest, textCount;

private:
    void ShowTiers(const std::vector<const SetRecord*>& tiers, int count, const std::string& iconPath);
    void SetLine(size_t line, const std::string& dest, const std::string& count, bool isReached);
};
