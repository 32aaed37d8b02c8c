#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

class EntitySaveData;
class PvpZibbetInfo;
class UIImgSelect;
struct EntityRecord;

/// The cell of a creature: the player's own, a species or monster, or an opponent's. Opening clears the
/// marks, so set them afterwards. A template may leave out any widget.
class UIEntitySlot : public UISlot {
public:
    void Widgets(Binder& bind) override;

    using UISlot::Open;
    /// Shows the placeholder; the cell still remembers its creature.
    virtual void OpenEmpty();
    virtual void Open(const PvpZibbetInfo& pvpInfo);
    virtual void Open(const EntityRecord* record);
    virtual void Open(const std::shared_ptr<EntitySaveData>& saveData);
    void OpenSample() override;
    void ResetData() override;

    void SetEquip(bool show) { SetImgActive(imgEquip, show); }  ///< it is in the team
    void SetBookMark(bool show) { SetImgActive(imgBookMark, show); }
    void SetAlram(bool show) { SetImgActive(imgAlram, show); }  ///< the red dot
    void SetLock(bool show);
    bool isEquip() const { return imgEquip && imgEquip->IsActive(); }
    bool isBookMark() const { return imgBookMark && imgBookMark->IsActive(); }
    bool isLock() const { return imgLock && imgLock->IsActive(); }

    const EntityRecord* getRecord() const;
    const std::shared_ptr<EntitySaveData>& getSaveData() const { return m_saveData; }

    Ref<UIImgSelect> imgFrame, imgBack, attribute, grade;
    Ref<SceneObject> imgBookMark, imgBossMark, imgEquip, imgLock, imgAlram, imgEmpty;
    Ref<Image> iconLock;
    Ref<Text> textName, textLevel;

protected:
    std::shared_ptr<EntitySaveData> m_saveData;
    const EntityRecord* m_record = nullptr;

private:
    void OpenUnmarked(std::shared_ptr<EntitySaveData> saveData, const EntityRecord* record);
    void ShowLook(const EntityRecord& record, int gradeValue);
};

/// The same cell under the name that newer templates use.
class UIEntityRenewSlot : public UIEntitySlot {};
