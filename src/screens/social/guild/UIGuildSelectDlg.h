#pragma once
#include <optional>

#include "base/DateTime.h"
#include "screens/lobby/UILobbyDlg.h"
#include "ui/lists/UISlotList.h"

enum class GuildJoinType;
struct GuildData;

/// What the rows of all lists of guilds show: the name, the master and the level.
class UIGuildSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;

protected:
    void ShowGuild(const GuildData& guild);

private:
    Ref<Text> textName, textMaster, textLevel;
};

/// A guild that the player can join or apply to.
class UIGuildJoinSlot : public UIGuildSlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    virtual void Open(const std::shared_ptr<GuildData>& guild);
    void OpenSample() override;

    static std::string getStringType(GuildJoinType type);

private:
    void OnClickJoin();
    void OnResultJoin(eRESULT result);
    void OnResultInfo(eRESULT result);

    Ref<Text> textCount, textJoinType;
    Ref<Button> btnJoin;
    std::shared_ptr<GuildData> m_guild;
};

/// What a player without a guild sees: the recommended guilds, a search by name, and the way to found one.
class UIGuildSelectDlg : public UILobbyDlg {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void UpdateLogic() override;
    void ResetData() override;

private:
    void ResetSearchPageUI(bool show);
    /// The seconds until the list may be refreshed again; 0 or less if it may now.
    double GetCoolDown() const;
    void SendGuildPacket();
    void SendSerchGuildPacket(const std::string& keyword, int page);
    void OnClickReset();
    void OnClickSearch();
    void OnClickSearch_Page(int step);

    Ref<Text> textResetTime, textPage;
    Ref<Button> btnCreate, btnSearch, btnReset, btnNextPage, btnLastPage;
    Ref<InputField> inputSearch;
    Ref<ScrollView> list;
    Ref<SceneObject> pager;
    UISlotList<UIGuildJoinSlot> m_slotList;
    std::optional<std::string> m_keyword;  ///< The list shows what was found for it, if there is one.
    int m_page = 1;
    DateTime checkTime;  ///< when the player last refreshed the list
};
