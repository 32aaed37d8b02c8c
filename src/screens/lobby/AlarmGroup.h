#pragma once

/// The rules by which red dots light up.
class AlarmGroup {};
