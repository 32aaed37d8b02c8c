#pragma once
#include "ui/lists/UISlot.h"

class UIShowEntityRT;
struct EntityRecord;

/// A living creature with its name, as the cell of a list.
class UIEntityShowSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const EntityRecord* record);
    void OpenSample() override;
    void Close() override;

    void SetSpacing(int value);
    const EntityRecord* getRecord() const { return m_record; }

    Ref<UIShowEntityRT> showEntity;
    Ref<Text> textName;

private:
    const EntityRecord* m_record = nullptr;
};
