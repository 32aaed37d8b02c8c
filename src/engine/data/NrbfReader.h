#pragma once
#include <string_view>

#include "engine/data/Archive.h"

struct NrbfObject;
struct NrbfSlot;
struct NrbfStream;

/// Reads records from the MS-NRBF binary format, matching members by name. A list may be stored as an array,
/// or as a generic list whose array is longer than the list.
///
/// The names of classes in the stream choose nothing, and no stream makes us take more memory or time than
/// its own length is worth.
class NrbfReader : public Archive {
public:
    /// The bytes must outlive the reader. Error() reports a malformed stream.
    explicit NrbfReader(std::string_view bytes);
    ~NrbfReader() override;
    bool IsReading() const override { return true; }

protected:
    bool Enter(const char* name) override;
    void Leave() override {}
    void Value(bool& v) override;
    void Value(int32_t& v) override;
    void Value(int64_t& v) override;
    void Value(float& v) override;
    void Value(double& v) override;
    void Value(std::string& v) override;
    void Value(Vec2& v) override;
    void Value(Vec3& v) override;
    void Value(Record& v) override;
    bool Null(bool isNull) override;
    bool BeginList(size_t& size) override;
    void Item(size_t index) override;
    void EndList() override;
    bool BeginMap(size_t& size) override;

private:
    const NrbfObject* AsObject(const NrbfSlot* slot) const;
    const NrbfSlot* Find(const NrbfObject& object, std::string_view name) const;
    const NrbfSlot* Number();
    bool Open(const NrbfObject* items, size_t size);
    bool IsClassOf(uint32_t type, const Record& record);
    bool Spend(size_t amount);
    void Mismatch(const char* wanted);

    std::unique_ptr<NrbfStream> m_stream;
    const NrbfSlot* m_at = nullptr;        ///< the value that is read next
    const NrbfObject* m_object = nullptr;  ///< the object whose members are being read
    std::vector<const NrbfObject*> m_lists;
    size_t m_budget;  ///< values that may still be read: references could repeat them without end
    int m_depth = 0;
    uint32_t m_checkedType = UINT32_MAX;
};
