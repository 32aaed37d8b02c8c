/*
 * Shows one mail with its title, date and item, and labels the button by whether there is
 * something to take. It sends nothing itself; the owner of the list reads the mail through
 * getPostData.
 */
#include "screens/shop/mail/UIPostSlot.h"

#include "core/TimeUtil.h"
#include "state/account/SaveData_Post.h"
#include "ui/Screen.h"
#include "ui/cells/UIItemSlot.h"

namespace {
constexpr int32_t kTextDelete = 114;
constexpr int32_t kTextTake = 175;

const Registered<UIPostSlot> registered;
}  // namespace

void UIPostSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textTitle", textTitle)("textDate", textDate)("textRemainTime", textRemainTime);
    bind("itemSlot", itemSlot)("imgText", imgText);
}

void UIPostSlot::Open(const std::shared_ptr<PostData>& mail) {
    UISlot::Open();
    // Sharing ownership keeps the mail alive while the slot shows it. The mail must not be null,
    // as the next lines read it unchecked.
    m_postData = mail;
    const std::string date = TimeUtil::GetTime_Unix(mail->recvTime).ShortDate();
    SetText(textTitle, mail->getTitle());
    SetText(textDate, date);
    // The template hides these words and says "Limited time" in their place. An empty text hides both.
    SetText(textRemainTime, mail->isAutoDelete ? date : "");

    const bool hasItem = !mail->IsDeleteable();
    // The item cell and imgText are switched in opposite ways, so a reused slot never shows both.
    hasItem ? itemSlot->Open(mail->getItemRecord(), mail->itemCnt) : itemSlot->Close();
    SetImgActive(imgText, !hasItem);
    SetText(LabelOf(btnClick), GetText(hasItem ? kTextTake : kTextDelete));
}

void UIPostSlot::OpenSample() {
    if (const auto& mails = SaveData_Post::Instance()->GetPostList(); !mails.empty()) Open(mails.front());
}
