#pragma once
#include "ui/lists/RecycleScrollList.h"

/// A list for the gallery, in a scroll view. A press selects a cell.
class UISampleList : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;
    void UpdateLogic() override { m_grid.UpdateLogic(); }

private:
    void Fill(int index, UISlot* slot);

    Ref<SceneObject> attach;
    std::string SlotPath;
    int count = 0;
    bool recycles = false;  ///< for long lists
    UISlotList<UISlot> m_slotList;
    RecycleScrollList<UISlot> m_grid;
    int m_selected = 0;
};
