#pragma once
#include "state/item/ItemSaveData.h"
#include "ui/lists/UISlot.h"

/// An option that a piece of equipment has rolled. An empty one shows a lock.
class UITitleSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const ItemTitleData* title);
    void OpenSample() override;

    bool IsLock() const { return m_isLock; }

    Ref<Text> textName, TextDest, TextSimpleDest;
    Ref<Image> imgBar;  ///< how near the roll came to the best one
    Ref<SceneObject> imgLock;

private:
    ItemTitleData m_titleData;
    bool m_isLock = false;
};
