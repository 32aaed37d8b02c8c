#pragma once
#include <memory>

#include "base/Result.h"
#include "ui/lists/UISlot.h"

enum class GUserGrade;
struct GuildJoinInfo;
struct GuildMemberInfo;

/// A member or an applicant, with the decisions that the player's own grade allows.
class UIGuildMemberSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    virtual void Open(const std::shared_ptr<GuildMemberInfo>& member);
    virtual void Open(const std::shared_ptr<GuildJoinInfo>& applicant);
    void OpenSample() override;
    void ResetData() override;

    /// The player's own grade; that of a plain member while the guild is not known.
    static GUserGrade OwnGrade();

    std::function<void()> removedAction;  ///< runs once the row's player has left the list

private:
    void SetData(int32_t tamerId, const std::string& name, const std::string& grade, const std::string& time);
    void SetBtnActive();
    /// Asks the player about this row, and then sends the request.
    template <class Request, class Callback>
    void Decide(int32_t question, Request request, Callback callback);
    void Answer(int32_t question, bool accepts);
    void ChangeGrade(int32_t question, GUserGrade grade);
    void OnClickKickOut();
    void OnClickGradeUp();
    void OnClickSetMaster();
    void OnResult(eRESULT result);
    void OnMasterChangeResult(eRESULT result);

    Ref<Button> btnKickOut, btnGradeUp;  ///< An applicant is refused and accepted with these.
    Ref<Button> btnGradeDown, btnSetMaster;
    Ref<Text> textName, textGrade, textContribution, textTime;
    Ref<SceneObject> imgGrade;
    std::shared_ptr<GuildMemberInfo> m_member;  ///< The row holds either a member or an applicant.
    std::shared_ptr<GuildJoinInfo> m_applicant;
};
