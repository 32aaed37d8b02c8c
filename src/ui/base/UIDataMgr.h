#pragma once

/// What screens share with each other. Nothing so far.
class UIDataMgr {
public:
    static UIDataMgr* Instance();
};
