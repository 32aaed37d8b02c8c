#pragma once
#include "base/PoolObjectGroup.h"
#include "ui/base/UIDialog.h"

/// A pool of dialogs. They are handed out closed: the caller opens them with what they show. One that is not
/// opened before the pool's next update goes back.
class PoolObjectGroup_UI : public PoolObjectGroup<UIDialog> {
public:
    using PoolObjectGroup::PoolObjectGroup;

    UIDialog* Get(const std::string& path, const AddComponentAction& factory = {}) override;
};
