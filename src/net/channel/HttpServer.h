#pragma once
#include "net/channel/Server.h"

/// The server that is reached by HTTP, one request at a time.
class HttpServer : public Server {
public:
    void Init() override;
};
