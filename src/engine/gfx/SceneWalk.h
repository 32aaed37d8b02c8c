#pragma once
#include <vector>

#include "engine/core/Math.h"

class Batch;
class Camera;
class Painter;
class SceneObject;

/// Lets everything that a camera sees draw itself, in the right order.
class SceneWalk {
public:
    void Draw(Batch& batch, const Camera& camera);
    /// Draws without a camera: centred on the origin, 10 units high, all layers.
    void Draw(Batch& batch, Vec2 pixels);

private:
    struct Item {
        int depth;
        SceneObject* object;
        bool branch;  ///< it is drawn with its children, which it clips or fades as one
    };
    void Gather(SceneObject& object);
    void Branch(SceneObject& object);
    void Own(SceneObject& object);

    unsigned m_mask = ~0u;
    Matrix m_view;
    Painter* m_painter = nullptr;
    std::vector<Item> m_items;
};
