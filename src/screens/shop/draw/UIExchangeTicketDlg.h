#pragma once
#include <array>

#include "base/AssetKind.h"
#include "base/Result.h"
#include "ui/base/UIDialog.h"

struct ItemRecord;
struct ShopListRecord;

/// Sells the tickets that a draw still needs, for diamonds or for points, and then resumes the draw.
class UIExchangeTicketDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIExchangeTicketDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// `checkCnt` is the number of tickets that the draw takes.
    void Open(const ItemRecord* record, int checkCnt, std::function<void()> callBack);
    void OpenSample() override;
    void ResetData() override;

private:
    /// One way to pay.
    struct Payment {
        eASSET_KIND currency;
        Ref<Button> button;
        Ref<Image> image;
        Ref<Text> text;
    };

    /// Returns null if the ticket is not sold for that currency.
    const ShopListRecord* RowOf(const Payment& payment) const;
    int64_t PriceOf(const Payment& payment) const;
    bool IsShort(const Payment& payment) const;
    void ResetPayment(const Payment& payment);
    void OnClickCost(const Payment& payment);
    void OnResult(eRESULT result);

    Ref<Text> textDesc, textDesc2, textCnt, textNeedCnt;
    Ref<Image> imgIcon;
    std::array<Payment, 2> m_payments{{{eASSET_KIND::cash}, {eASSET_KIND::point}}};

    const ItemRecord* m_itemRecord = nullptr;
    int m_targetCnt = 0, m_needCnt = 0;
    std::function<void()> m_callBack;
};
