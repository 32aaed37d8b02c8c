/*
 * Holds the bodies of TJsonTable, which carry records between JSON text and the table by way of a
 * wrapper object. Code that instantiates the template needs this header.
 */
#pragma once
#include "engine/core/Log.h"
#include "engine/data/JsonArchive.h"
#include "tables/TJsonTable.h"
#include "tables/TableBody.h"

template <class T>
struct WrapperList : Record {
    std::vector<T> items;
    void Fields(Archive& a) override { a("items", items); }
};

/// The first member of `source` that `written`, the same in full, doesn't have; empty when there is none.
std::string FindUnread(const Json& source, const Json& written);

template <class T>
void TJsonTable<T>::Load() {
    std::string text, error;
    WrapperList<T> list;
    if (this->m_fileSave.LoadRes(this->m_path, text)) {
        // The records are replaced only after the whole text was read; on an error they stay as
        // they were.
        if (FromJson(text, list, &error))
            this->m_recordList.SetRecordList(std::move(list.items));
        else
            Log::Error("TableBase:Load() : " + this->m_path + " : " + error);
    }
    // Runs even when the file was missing or faulty, so an override can't count on new records.
    this->OnLoad();
}

template <class T>
bool TJsonTable<T>::Write() {
    this->CheckSameIndex();
    WrapperList<T> list;
    list.items = this->CopyRecords();
    std::string text = ToJson(list);
    return this->m_fileSave.Save(this->m_fileSave.GetResPath(this->m_path), text);
}

template <class T>
std::string TJsonTable<T>::LoadJson(const std::string& text) {
    std::string error;
    WrapperList<T> list;
    if (!FromJson(text, list, &error)) return error;
    // Must come before the move below, which takes the items out of the list.
    std::string unread = FindUnread(*Json::Parse(text), *Json::Parse(ToJson(list)));
    this->m_recordList.SetRecordList(std::move(list.items));
    // By now the new records are in place, so this message, unlike the parse error above, doesn't
    // mean that the text was refused.
    return unread.empty() ? "" : "nobody reads the member " + unread;
}
