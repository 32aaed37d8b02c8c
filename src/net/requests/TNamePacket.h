#pragma once
#include "engine/core/EnumName.h"
#include "net/channel/TSendPacket.h"

constexpr int32_t kTextNameRefused = 1018;

/// Adds to a sender what requests with a new name share: the server may refuse the name.
template <class Base>
class TNamePacket : public Base {
public:
    using Base::Base;

protected:
    using Code = SendPacket_Http::Code;

    /// Here `eInvalid` is about the name, and does not end the session.
    void Result_S2C(Code code, PacketData& data) override {
        Log::Info("S2C_Result_ChaCreate : " + EnumName(code));
        if (code == Code::eInvalid) return RefuseName(code, data);
        Base::Result_S2C(code, data);
    }
    static void RefuseName(Code code, PacketData& data) {
        Base::OpenNotice(code == Code::eInvalid || code == Code::eDuplication ? kTextNameRefused
                                                                              : kTextNameError);
        data.ResultAction(eRESULT::failed);
    }

private:
    static constexpr int32_t kTextNameError = 1231;
};
