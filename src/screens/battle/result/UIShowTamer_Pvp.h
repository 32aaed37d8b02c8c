#pragma once
#include "ui/base/UIBase.h"

class UIImgSelect;
class UITweenText;
enum class ePVP_TYPE;
struct PvpCharInfo;
struct TamerRecord;

/// One of the two players of a ladder battle: tamer, tier, name, points, and whether they have won.
class UIShowTamer_Pvp : public UIBase {
public:
    void Widgets(Binder& bind) override;
    /// Shows the player.
    void Open() override;
    virtual void Open(ePVP_TYPE type);
    /// Shows the opponent.
    virtual void Open(ePVP_TYPE type, const PvpCharInfo& opponent, int32_t rank);
    void OpenSample() override { Open(); }
    void SetTier(bool show);
    void SetWinner(bool hasWon);

private:
    void Show(const TamerRecord* tamer, const std::string& name, int32_t points, int32_t rank);

    Ref<Image> imgTamer, imgTier;
    Ref<UIImgSelect> result;
    Ref<Text> textNickName;
    Ref<UITweenText> textPoint;
    ePVP_TYPE m_pvpType{};
};
