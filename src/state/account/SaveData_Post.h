#pragma once
#include <string>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"

struct ItemRecord;
namespace nsProtocol_HTTP {
struct PostBoxCommon;
}

/// A mail. Most bring an item.
struct PostData {
    explicit PostData(const nsProtocol_HTTP::PostBoxCommon& mail) { SetData(mail); }
    void SetData(const nsProtocol_HTTP::PostBoxCommon& mail);

    const ItemRecord* getItemRecord() const;
    std::string getTitle() const;
    bool IsDeleteable() const { return itemID <= 0; }
    bool IsWeath() const;  ///< returns whether what it brings goes to the wallet

    int64_t slot = 0;  ///< the serial
    int32_t titleIdx = 0;
    bool isRead = false;
    bool isAutoDelete = false;
    int64_t recvTime = 0;  ///< Unix seconds
    int32_t itemID = 0;    ///< 0 or less: nothing attached
    int32_t itemCnt = 0;
};

/// The mailbox.
class SaveData_Post : public TSaveData<SaveData_Post> {
public:
    void SetData(MessageList<nsProtocol_HTTP::PostBoxCommon> mails);
    void SetUpdate(const nsProtocol_HTTP::PostBoxCommon& mail, bool isNotify);
    void SetUpdate(MessageList<nsProtocol_HTTP::PostBoxCommon> mails);
    void Delete(int64_t serial);

    std::shared_ptr<PostData> GetPostData(int64_t serial) const;
    const SaveList<PostData>& GetPostList() const { return dataList; }
    /// Returns the entries that the inventory would need for everything attached.
    int32_t GetItemCnt() const;

    SaveList<PostData> dataList;
};
