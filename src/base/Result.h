#pragma once

/// What the callback of an operation gets when it is done.
enum class eRESULT { none, succ, failed, need_nickname };
