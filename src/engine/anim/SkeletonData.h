#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/anim/Curve.h"
#include "engine/core/Math.h"
#include "engine/res/Resources.h"

class Json;
class Sprite;

/// An event in a clip: "attack" when the blow lands, or "sound" with the sound's name.
struct SkeletonEvent {
    float time = 0;
    std::string name;
    float value = 0;
    std::string text;
};

/// Bones, the pieces of artwork on them and the clips that move them: a file like "Creature/Glim.rig". See
/// docs/skeletons.md.
class SkeletonData : public Asset {
public:
    static constexpr const char* kEndings = ".rig";
    static std::shared_ptr<SkeletonData> Load(std::string bytes, const std::string& path);

    struct Bone {
        std::string name;
        int parent = -1;  ///< the parent's position in the list, always a lower one
        Vec2 at;          ///< where its joint is, seen from the parent's joint
        float size = 1;   ///< the size of the bone and all on it, at rest
    };
    struct Picture {
        std::string name;  ///< empty for the usual picture, else the name that a skin or a clip asks for
        std::shared_ptr<Sprite> sprite;
        Area uv;
        Area area;  ///< where it is drawn, seen from its bone's joint
    };
    struct Piece {
        std::string name;
        int bone = 0;
        Color color;
        bool add = false;  ///< adds its light to what is behind it
        std::vector<Picture> pictures;

        const Picture* Find(std::string_view picture) const;
    };
    struct Clip {
        std::string name;
        float length = 0;
        struct BoneMoves {
            int bone;
            Curve turn, move, size;
        };
        struct PieceMoves {
            int piece;
            Curve color;
            std::vector<std::pair<float, std::string>> pictures;  ///< when it shows which picture
        };
        std::vector<BoneMoves> bones;
        std::vector<PieceMoves> pieces;
        Curve color;  ///< the colour of the whole figure
        Curve flash;  ///< how far it lights up
        std::vector<SkeletonEvent> events;
    };

    std::vector<Bone> bones;
    std::vector<Piece> pieces;  ///< the hindmost first
    std::vector<Clip> clips;

    int FindBone(std::string_view name) const;
    const Clip* FindClip(std::string_view name) const;

private:
    struct Reader;
};
