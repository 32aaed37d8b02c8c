#pragma once
#include <memory>
#include <string>

#include "engine/app/App.h"

class Texture;

/// Draws templates into pictures, for looking at them. Each gets an application of its own.
///
/// A template with a node of type "strip" shows a movement: what lies in that node's rectangle is drawn
/// `count` times, `every` seconds apart.
class Gallery {
public:
    /// Every template below UI/Gallery as PNG files, on a narrow, a common and a wide screen.
    static bool DrawAll(const std::string& folder);
    /// One template, `seconds` after it was opened.
    static std::shared_ptr<Texture> Draw(const std::string& path, int width, int height, float seconds = 0.5f,
                                         RendererKind renderer = RendererKind::soft);
};
