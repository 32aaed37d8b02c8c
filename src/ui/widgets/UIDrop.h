#pragma once
#include "ui/widgets/UIDropItem.h"

/// A choice that folds up: a press on its head opens the entries "item", "item0", "item1", ..., and the
/// chosen one is shown in the head.
class UIDrop : public UIComponent {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OpenSample() override;

    int getSelect() const { return m_select; }
    /// Selects an entry; an invalid index is ignored. With `changeAction`, the owner's handler is called.
    void SetSelect(int index, bool changeAction);
    void ShowDropItem(bool open);
    bool IsOpenDropItem() const;

    Ref<Button> btnClick;
    Ref<Image> image;
    Ref<Text> text;
    std::vector<Ref<UIDropItem>> dropItemList;
    Ref<SceneObject> list;  ///< what the entries lie in; may be missing
    std::function<void(int)> chagneEvent;

private:
    int m_select = 0;
};
