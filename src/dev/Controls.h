#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"

/// Something that can be pressed, for those who play without knowing the screens.
struct Control {
    std::string name;  ///< "UIPostDlg/btnAllRec"
    Vec2 place;
    bool isInput;
};

/// Returns the buttons that a finger can reach now.
std::vector<Control> FindControls();
