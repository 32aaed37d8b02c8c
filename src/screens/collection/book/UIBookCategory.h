#pragma once
#include "base/CreatureEnums.h"
#include "ui/lists/UISlotList.h"

class UITabBtn;
struct EntityRecord;

/// The picture of one form in a UIBookCategory's list.
class UIBookSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const EntityRecord* record);
    void OpenSample() override;

    const EntityRecord* getEntityRecord() const { return m_entityRecord; }

private:
    Ref<Image> charIcon;
    const EntityRecord* m_entityRecord = nullptr;
};

/// Fills its owner's list with all forms of the players' creatures. Subclasses narrow it by a tab. The tab
/// group and the texts may be null; the list and the category must live as long as the tab group.
class UIBookCategory {
public:
    UIBookCategory(UISlotList<UIBookSlot>* slotList, UITabGroup* tapGroup, Text* textTitle,
                   Text* textSubTitle);
    UIBookCategory(const UIBookCategory&) = delete;
    virtual ~UIBookCategory() = default;

    void Open();
    void Close();
    void CategorizeSlotList();
    virtual void OnClickTab(const UITabBtn*) {}
    virtual bool IsCategoryEntity(const EntityRecord* record) const;
    virtual void SetTitle();

protected:
    /// An empty sub-title is hidden.
    void ShowTitles(int32_t title, const std::string& subTitle);

private:
    UISlotList<UIBookSlot>* slotList;
    Ref<UITabGroup> tapGroup;
    Ref<Text> textTitle, textSubTitle;
};

class UIBookCategory_attri : public UIBookCategory {
public:
    using UIBookCategory::UIBookCategory;
    void OnClickTab(const UITabBtn* tab) override;
    bool IsCategoryEntity(const EntityRecord* record) const override;
    void SetTitle() override;

private:
    eATTRI m_attri = eATTRI::ter;
};

class UIBookCategory_evolve : public UIBookCategory {
public:
    using UIBookCategory::UIBookCategory;
    void OnClickTab(const UITabBtn* tab) override;
    bool IsCategoryEntity(const EntityRecord* record) const override;
    void SetTitle() override;

private:
    int m_grade = 0;
};
