#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/app/App.h"

class SceneObject;
class Texture;

/// Draws templates into pictures, for looking at them. Each gets an application of its own.
///
/// A template with a node of type "strip" shows a movement: what lies in that node's rectangle is drawn
/// `count` times, `every` seconds apart.
class Gallery {
public:
    /// Returns all that can be drawn: the pages of UI/Gallery, and every template that the game itself opens.
    static std::vector<std::string> Pages();
    /// Draws the pages with `name` in their path as PNG files, on a narrow, a common and a wide screen.
    static bool DrawAll(const std::string& folder, const std::string& name = "");
    /// Draws one template, `seconds` after it was opened.
    static std::shared_ptr<Texture> Draw(const std::string& path, int width, int height, float seconds = 0.5f,
                                         RendererKind renderer = RendererKind::soft);

    /// Shows a template in the running application, in place of the last one; null when there is none. The
    /// game says how: in a scene, with sample values.
    static SceneObject* Open(const std::string& path) { return Opener()(path); }
    static std::function<SceneObject*(const std::string& path)>& Opener();
    /// Brings the game into the state in which templates are shown: logged in to a sample account, if the
    /// build has the stand-in.
    static void Prepare() { Preparer()(); }
    static std::function<void()>& Preparer();
};
