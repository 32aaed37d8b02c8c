#pragma once
#include "engine/data/Archive.h"

/// Writes records in the MS-NRBF binary format, as NrbfReader reads them.
class NrbfWriter : public Archive {
public:
    NrbfWriter();
    ~NrbfWriter() override;
    bool IsReading() const override { return false; }

    /// Returns the whole stream, after Root().
    std::string Bytes() const;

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
    void Shape(size_t rows, size_t columns) override;
    bool BeginMap(size_t& size) override;

private:
    struct Node;
    struct Stream;
    std::unique_ptr<Node> m_root;
    Node* m_at;
    Node* m_object = nullptr;
    struct List {
        Node* list;  ///< the record around the array, if there is one
        Node* array;
    };
    std::vector<List> m_lists;
    int32_t m_rows = 0;  ///< the rows of the fixed array that begins next
};

/// Returns the stream of a record, a list or a text.
template <class T>
std::string ToNrbf(const T& value) {
    NrbfWriter writer;
    writer.Root(const_cast<T&>(value));
    return writer.Bytes();
}
