#pragma once
#include <flatbuffers/flatbuffers.h>

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Log.h"

/// Holds an aligned copy of a received body. It can be read only after it was verified as a T.
///
///     Message<S2C_EnterWorld> answer(body);
///     if (!answer) return Failed();
///     SetCsn(answer->CSN());
template <class T>
class Message {
public:
    explicit Message(std::span<const uint8_t> body) : m_body(body.begin(), body.end()) {
        flatbuffers::Verifier verifier(m_body.data(), m_body.size());
        if (verifier.VerifyBuffer<T>(nullptr)) {
            m_root = flatbuffers::GetRoot<T>(m_body.data());
        } else {
            Log::Error(std::string("unreadable message : ").append(T::GetFullyQualifiedName()));
        }
    }
    Message(Message&&) = default;
    Message& operator=(Message&&) = default;

    explicit operator bool() const { return m_root != nullptr; }
    const T* operator->() const { return m_root; }
    const T& operator*() const { return *m_root; }

private:
    std::vector<uint8_t> m_body;
    const T* m_root = nullptr;
};
