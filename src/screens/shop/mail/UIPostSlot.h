#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

class UIItemSlot;
struct PostData;

/// One mail. Its button takes the item, or deletes a mail that has none.
class UIPostSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const std::shared_ptr<PostData>& mail);
    void OpenSample() override;

    const std::shared_ptr<PostData>& getPostData() const { return m_postData; }

private:
    Ref<Text> textTitle, textDate, textRemainTime;
    Ref<UIItemSlot> itemSlot;
    Ref<SceneObject> imgText;  ///< stands in place of the item
    std::shared_ptr<PostData> m_postData;
};
