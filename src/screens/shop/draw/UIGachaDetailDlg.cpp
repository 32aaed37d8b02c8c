/*
 * Turns the weights of an offer's pool into percentages and shows them by category and by reward.
 * Open builds a Rates from the pool, which walks the pieces once, filters out placeholders, and
 * gathers the total, the sum per category and the rows to list. Percentages are computed after
 * that walk, because they divide by the finished total. The slots receive finished strings and do
 * no arithmetic.
 */
#include "screens/shop/draw/UIGachaDetailDlg.h"

#include "screens/shop/draw/GachaDraw.h"
#include "tables/creature/EntityTable.h"
#include "tables/item/ItemTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextPieces = 73;
constexpr int32_t kTextCreatures = 121;
constexpr int32_t kTextMaterials = 180;
constexpr int32_t kTextGear = 263;
constexpr int32_t kTextStars = 293;
constexpr int32_t kTextTamerGear = 392;
constexpr int32_t kPlaceholderRate = 1;  // a line with this weight or less is left out of the rates

const Registered<UIGachaRateSlot> registeredSlot;
const Registered<UIGachaDetailDlg> registered;

struct Row {
    std::string grade, type, name;
    int32_t weight = 0;
};

const ItemRecord* ItemOf(const GachaPieceRecord& piece) {
    return TableMgr::Instance()->itemTable->GetRecord(piece.rewardIdx);
}

/// A reward without a category is not listed, but counts in the total.
std::optional<UIGachaDetailDlg::Category> CategoryOf(const GachaPieceRecord& line) {
    if (line.rewardKind == eASSET_KIND::zibbet) return UIGachaDetailDlg::kZibbet;
    const ItemRecord* item = ItemOf(line);
    if (!item) {
        Log::Error(Format("no have itemrecord : {0}", line.rewardIdx));
        return std::nullopt;
    }
    switch (item->itemType) {
        case eITEM_TYPE::material:
        case eITEM_TYPE::expitem:
        case eITEM_TYPE::clearticket:
            return UIGachaDetailDlg::kEtc;
        case eITEM_TYPE::piece:
            return UIGachaDetailDlg::kPiece;
        case eITEM_TYPE::equip:
            return UIGachaDetailDlg::kEquip;
        case eITEM_TYPE::tamerEquip:
            return UIGachaDetailDlg::kTamerEquip;
        default:
            return std::nullopt;
    }
}

std::string GetItemType(eITEM_TYPE type) {
    switch (type) {
        case eITEM_TYPE::material:
        case eITEM_TYPE::expitem:
            return GetText(kTextMaterials);
        case eITEM_TYPE::piece:
            return GetText(kTextPieces);
        case eITEM_TYPE::equip:
            return GetText(kTextGear);
        case eITEM_TYPE::tamerEquip:
            return GetText(kTextTamerGear);
        default:
            return "";
    }
}

// A negative grade stands for none and gives an empty text, while 0 is still written out.
std::string GradeText(int32_t grade) {
    return grade < 0 ? "" : Format(GetText(kTextStars), grade);
}

/// The piece has a category, so its item exists.
std::optional<Row> RowOf(const GachaPieceRecord& piece) {
    if (piece.rewardKind == eASSET_KIND::item) {
        // CategoryOf has already looked up this index and returns no category when the item is
        // missing, so Add never gets here with a null.
        const ItemRecord& item = *ItemOf(piece);
        return Row{GradeText(item.grade), GetItemType(item.itemType), AssetDefine::GetName(item.index),
                   piece.succRate};
    }
    if (piece.rewardKind != eASSET_KIND::zibbet) return Row{"", "", "", piece.succRate};
    const EntityRecord* creature = GachaDraw::GetPieceZibbetRecord(piece.rewardIdx);
    // Without a creature record there is nothing to name, so the row is dropped, though Add has
    // already counted the weight.
    if (!creature) return std::nullopt;
    return Row{GradeText(static_cast<int32_t>(creature->grade)), GetText(kTextCreatures), creature->getName(),
               piece.succRate};
}

// Sums weights in 64 bits and keeps the rows in pool order. A null pool leaves the sums at zero,
// which Percent turns into 0 without dividing.
struct Rates {
    explicit Rates(const GachaRecord* pool) {
        if (!pool) return;
        for (const GachaPieceRecord& piece : pool->dataList) Add(piece);
    }

    // The order matters: the total grows before the category is checked, and the category sum
    // before isShowRate is, so an unlisted reward still lowers the other percentages. Weights of
    // 50, 30 and 1 give a total of 80, as the 1 is skipped, and so 62.5% and 37.5%.
    void Add(const GachaPieceRecord& piece) {
        if (piece.succRate <= kPlaceholderRate) return;
        total += piece.succRate;
        const auto category = CategoryOf(piece);
        if (!category) return;
        sums[*category] += piece.succRate;
        if (auto row = piece.isShowRate ? RowOf(piece) : std::nullopt) rows.push_back(std::move(*row));
    }

    float Percent(int64_t weight) const {
        return total > 0 ? static_cast<float>(weight) / static_cast<float>(total) * 100 : 0;
    }

    int64_t total = 0;
    std::array<int64_t, UIGachaDetailDlg::kCategories> sums{};
    std::vector<Row> rows;
};
}  // namespace

// UIGachaRateSlot

void UIGachaRateSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textGrade", textGrade)("textType", textType)("textName", textName)("textPercent", textPercent);
}

void UIGachaRateSlot::Open(const std::string& grade, const std::string& type, const std::string& name,
                           const std::string& percent) {
    UISlot::Open();
    SetText(textGrade, grade);
    SetText(textType, type);
    SetText(textName, name);
    SetText(textPercent, percent + "%");
}

void UIGachaRateSlot::OpenSample() {
    Open(GradeText(3), GetText(kTextTamerGear), GetText(kTextCreatures), "12.345");
}

// UIGachaDetailDlg

void UIGachaDetailDlg::Widgets(Binder& bind) {
    UIDialog::Widgets(bind);
    bind("textTitle", textTitle)("list", list)("textZibbet", m_categoryTexts[kZibbet]);
    bind("textItemPiece", m_categoryTexts[kPiece])("textItemEquip", m_categoryTexts[kEquip]);
    bind("textItemTamerEquip", m_categoryTexts[kTamerEquip])("textItemEtc", m_categoryTexts[kEtc]);
}

void UIGachaDetailDlg::OnCreate() {
    UIDialog::OnCreate();
    m_slotList = {list, "UI/Slot/UIGachaRateSlot"};
}

void UIGachaDetailDlg::Open(const GachaShopRecord* record) {
    UIDialog::Open();
    const Rates rates(record ? record->getGachaRecord() : nullptr);
    for (size_t i = 0; i < kCategories; ++i)
        SetText(m_categoryTexts[i], Format("{0:N2}%", rates.Percent(rates.sums[i])));
    SetText(textTitle, record ? record->getTitle() : "");
    // A weight of 1 in a total of 8 becomes "12.500" at three decimals, and the slot shows
    // "12.5%". The category texts keep both of their decimals.
    m_slotList.Fill(rates.rows, [&](UIGachaRateSlot& slot, const Row& row) {
        slot.Open(row.grade, row.type, row.name, CutPointZero(Format("{0:N3}", rates.Percent(row.weight))));
    });
    list->SetVerticalPosition(1);
    SoundMgr::Instance()->Play("Sound/fx/pop_up");
}

void UIGachaDetailDlg::OpenSample() {
    Open(GachaDraw::SampleOffer());
}

std::string UIGachaDetailDlg::CutPointZero(std::string number) {
    // Whole numbers must leave here, as the trimming below would turn "100" into "1".
    if (number.find('.') == std::string::npos) return number;
    // For "0.000" the last character that is not '0' is the point, so "0." remains and the next
    // line removes the point. For "1.250" it is the 5, and no point is left to remove.
    number.erase(number.find_last_not_of('0') + 1);
    if (number.back() == '.') number.pop_back();
    return number;
}
