/*
 * Supplies the method bodies for tables whose asset is a JSON text with its records under "items".
 * Load replaces the records with those of the asset, LoadJson checks a given text strictly and
 * adds to them, and Write turns them back into text and saves it.
 */
#pragma once
#include "engine/core/Log.h"
#include "engine/data/JsonArchive.h"
#include "tables/base/TJsonTable.h"
#include "tables/base/TableBody.h"

template <class T>
struct WrapperList : Record {
    std::vector<T> items;
    void Fields(Archive& a) override { a("items", items); }
};

/// Returns the first member of `source` that `written`, the same in full, doesn't have; empty when there is
/// none.
std::string FindUnread(const Json& source, const Json& written);

// OnLoad runs even when reading or parsing failed; the records then stay as they were.
template <class T>
void TJsonTable<T>::Load() {
    std::string text, error;
    WrapperList<T> list;
    if (this->m_fileSave.LoadRes(this->m_path, text)) {
        if (FromJson(text, list, &error))
            this->m_recordList.SetRecordList(std::move(list.items));
        else
            Log::Error("TableBase:Load() : " + this->m_path + " : " + error);
    }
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

// Returns an empty string on success and otherwise the error's text.
template <class T>
std::string TJsonTable<T>::LoadJson(const std::string& text) {
    std::string error;
    const std::optional<Json> json = Json::Parse(text, &error);
    if (!json) return error;
    WrapperList<T> list;
    JsonReader reader(*json, true);
    if (!reader.Root(list)) return reader.Place() + " : " + reader.Error();
    // Writes the parsed records out again and compares: a member that no field took up is absent
    // from the second text.
    const std::string unread = FindUnread(*json, *Json::Parse(ToJson(list)));
    if (!unread.empty()) return "nobody reads the member " + unread;
    // The checks below need the merged and sorted list, so the records stay added even when one of
    // them fails.
    this->m_recordList.AddRecordList(std::move(list.items));
    // The list ascends by index, so the first record reveals whether one is 0 or below.
    if (!this->getRecordList().empty() && this->getRecordList()[0]->index <= 0)
        return "a record has no index";
    const std::vector<int32_t> repeated = this->m_recordList.Repeated();
    return repeated.empty() ? "" : "[index] stands twice : " + std::to_string(repeated[0]);
}
