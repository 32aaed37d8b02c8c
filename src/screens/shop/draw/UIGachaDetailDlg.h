#pragma once
#include <array>

#include "ui/base/UIDialog.h"
#include "ui/lists/UISlotList.h"

struct GachaPieceRecord;
struct GachaShopRecord;

/// The chance of one reward.
class UIGachaRateSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    void Open(const std::string& grade, const std::string& type, const std::string& name,
              const std::string& percent);
    void OpenSample() override;

private:
    Ref<Text> textGrade, textType, textName, textPercent;
};

/// The rates of an offer: the chance of each category of rewards, and of each reward.
class UIGachaDetailDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIGachaDetailDlg";
    enum Category { kZibbet, kPiece, kEquip, kTamerEquip, kEtc, kCategories };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    void Open(const GachaShopRecord* record);
    void OpenSample() override;

    /// "1.250" becomes "1.25", and "3.000" becomes "3".
    static std::string CutPointZero(std::string number);

private:
    Ref<Text> textTitle;
    std::array<Ref<Text>, kCategories> m_categoryTexts;
    Ref<ScrollView> list;
    UISlotList<UIGachaRateSlot> m_slotList;
};
