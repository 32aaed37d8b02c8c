/*
 * Turns a rig file into the bones, pieces and clips of a SkeletonData. RigAsset parses the text
 * and lays it over the file named by "from"; Reader then fills the data from the joined result.
 * Bones come first, then pieces, then clips, because the later ones store positions in the earlier
 * lists. Faults inside a rig are logged and the faulty part is left out, so loading gives null
 * only if the file itself cannot be used.
 */
#include "engine/anim/SkeletonData.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/gfx/Sprite.h"
#include "engine/res/Theme.h"

namespace {
template <class T>
int IndexOf(const std::vector<T>& list, std::string_view name) {
    for (size_t i = 0; i < list.size(); ++i)
        if (list[i].name == name) return static_cast<int>(i);
    return -1;
}

const Json::Object& MembersOf(const Json& json, const char* key) {
    // Static, because a reference to it is returned. Callers can loop over a missing key without a
    // check.
    static const Json::Object none;
    const Json* found = json.Find(key);
    return found ? found->Members() : none;
}

float Number(const Json& json, float fallback = 0) {
    // The limits hold before the cast, so 1e300 becomes 1e6 instead of overflowing a float.
    return static_cast<float>(std::clamp(json.AsNumber(fallback), -1e6, 1e6));
}

/// Puts one file's values over another's: objects join, everything else is replaced.
void Join(Json& base, const Json& change) {
    // If the base has an arm with "in" and "at" and the change gives that arm only a new "at", its
    // "in" stays. Arrays are replaced whole, so a changed curve has to list all its keys.
    for (const auto& [key, value] : change.Members()) {
        const Json* old = base.Find(key);
        if (old && old->IsObject() && value.IsObject())
            Join(base[key], value);
        else
            base[key] = value;
    }
}

/// What a skeleton's file says, with what it takes from others put in.
class RigAsset : public Asset {
public:
    static constexpr const char* kEndings = ".rig";
    static std::shared_ptr<RigAsset> Load(std::string bytes, const std::string& path) {
        static int depth = 0;
        std::string error = "no object";
        auto json = Json::Parse(bytes, &error);
        // The first file stands at depth 0 and each nested "from" adds one, so five files may form
        // a chain and a sixth is refused. This also ends a ring of files; the one that asked for
        // the refused file goes on without a base.
        if (!json || !json->IsObject() || depth > 4) {
            Log::Warning("skeleton " + path + " : " + (depth > 4 ? "takes itself" : error));
            return nullptr;
        }
        auto rig = std::make_shared<RigAsset>();
        if (const Json* from = json->Find("from")) {
            ++depth;
            auto other = Resources::Load<RigAsset>(from->AsText());
            --depth;
            if (other)
                rig->json = other->json;
            else
                Log::Warning("skeleton " + path + " : nothing to take from " + from->AsText());
        }
        // The base is already in place here, so the file's own values win.
        Join(rig->json, *json);
        return rig;
    }
    // Starts as an object, so that Join has something to write into when there is no base.
    Json json = Json::Object();
};
}  // namespace

// Holds what the reading steps share for the length of one Load. `joints` runs parallel to
// data.bones, but in the figure's coordinates, while a bone stores only its distance from its
// parent.
struct SkeletonData::Reader {
    SkeletonData& data;
    const std::string& path;
    std::shared_ptr<Sprite> sheet;
    float zoom = 1;
    std::vector<Vec2> joints;  ///< of the bones, in the figure

    void Problem(const std::string& what) const { Log::Warning("skeleton " + path + " : " + what); }

    void Bones(const Json& json) {
        data.bones.push_back({"root", -1, {}, 1});
        joints.push_back({});
        const Json::Object& all = MembersOf(json, "bones");
        // The figure then keeps its root alone, and pieces on other bones are reported and
        // dropped.
        if (all.size() > 200) return Problem("too many bones");
        std::vector<bool> done(all.size());
        // Parents come first, in whatever order the file names them.
        for (bool more = true; more;) {
            // Each round adds the bones whose parent is already listed. If a hand stands before
            // its arm, the arm goes in during the first round and the hand in the second; a round
            // that adds nothing ends the loop. Bones that hang on each other in a ring are never
            // added.
            more = false;
            for (size_t i = 0; i < all.size(); ++i) {
                const auto& [name, bone] = all[i];
                const Json* in = bone.Find("in");
                int parent = IndexOf(data.bones, in ? in->AsText() : "root");
                if (done[i] || parent < 0) continue;
                done[i] = more = true;
                const Json* at = bone.Find("at");
                Vec2 joint = joints[parent];
                // The file gives joints in the figure: with a parent at (10, 40), "at" [15, 70] is
                // stored as (5, 30). Without two numbers the joint lies on its parent's.
                if (at && at->Items().size() == 2) joint = {Number(at->Items()[0]), Number(at->Items()[1])};
                const Json* size = bone.Find("size");
                data.bones.push_back({name, parent, joint - joints[parent], size ? Number(*size, 1) : 1});
                joints.push_back(joint);
            }
        }
        for (size_t i = 0; i < all.size(); ++i)
            if (!done[i]) Problem("the bone " + all[i].first + " hangs on nothing");
    }

    /// "Fx/Star" stands with its middle on the joint; [x, y, width, height, left, bottom] is cut out of the
    /// sheet, in its pixels, and stands where it was drawn.
    bool ReadPicture(const Json& json, Vec2 joint, Picture& picture) {
        if (json.IsText()) {
            picture.sprite = Resources::Load<Sprite>(json.AsText());
            if (!picture.sprite) return false;
            Vec2 size = picture.sprite->size;
            picture.uv = picture.sprite->uv;
            // A sprite of 20 by 10 gets the area (-10, -5, 20, 10). Zoom does not apply to it.
            picture.area = {-size.x / 2, -size.y / 2, size.x, size.y};
            return true;
        }
        const auto& n = json.Items();
        if (n.size() != 6 || !sheet) return false;
        picture.sprite = sheet;
        const Texture& texture = *sheet->texture;
        float x = Number(n[0]), y = Number(n[1]), width = Number(n[2]), height = Number(n[3]);
        // The sheet may be only a part of its texture, so its own corner is added: x = 128 in a
        // texture 512 wide moves the cut by 0.25. Only width and height are divided by zoom; left
        // and bottom already count in the figure's units. With zoom 2 a width of 64 becomes 32,
        // and a left of 10 on a joint at 4 becomes 6.
        picture.uv = {sheet->uv.x + x / texture.width, sheet->uv.y + y / texture.height,
                      width / texture.width, height / texture.height};
        picture.area = {Number(n[4]) - joint.x, Number(n[5]) - joint.y, width / zoom, height / zoom};
        return true;
    }

    void Pieces(const Json& json) {
        for (const auto& [name, value] : MembersOf(json, "pieces")) {
            Piece piece;
            piece.name = name;
            const Json* bone = value.Find("bone");
            // A piece that names no bone goes on the bone of its own name.
            piece.bone = data.FindBone(bone ? bone->AsText() : name);
            if (piece.bone < 0) {
                Problem("the piece " + name + " has no bone");
                continue;
            }
            if (const Json* color = value.Find("color")) Theme::ParseColor(color->AsText(), piece.color);
            if (const Json* add = value.Find("add")) piece.add = add->AsBool();
            for (const auto& [variant, drawn] : MembersOf(value, "pictures")) {
                Picture picture;
                picture.name = variant;
                if (ReadPicture(drawn, joints[piece.bone], picture))
                    piece.pictures.push_back(std::move(picture));
                else
                    Problem("no picture for " + name + " " + variant);
            }
            data.pieces.push_back(std::move(piece));
        }
    }

    /// [time, "name", value, "text"]
    void AddEvent(Clip& clip, const Json::Array& parts) {
        if (parts.size() < 2 || !parts[1].IsText())
            return Problem("clip " + clip.name + " : an event without a name");
        SkeletonEvent event{Number(parts[0]), parts[1].AsText(), 0, ""};
        // The type tells value from text, so they may come in either order; of two of one type the
        // later one counts.
        for (size_t i = 2; i < parts.size(); ++i)
            if (parts[i].IsText())
                event.text = parts[i].AsText();
            else
                event.value = Number(parts[i]);
        clip.events.push_back(std::move(event));
    }

    void Clips(const Json& json) {
        for (const auto& [name, value] : MembersOf(json, "clips")) {
            Clip clip;
            clip.name = name;
            const Json *time = value.Find("time"), *loop = value.Find("loop");
            bool closed = loop && loop->AsBool();
            if (time) clip.length = std::clamp(Number(*time), 0.0f, 1e4f);
            // The width is the count of numbers in a key and has to match what Skeleton::Sample
            // lets the curve fill. Curves can lengthen a clip: with "time" 1 and keys up to 1.5 it
            // lasts 1.5. Events and picture changes do not.
            auto read = [&](Curve& curve, const Json& moves, const char* key, int width) {
                const Json* keys = moves.Find(key);
                if (!keys) return;
                if (!curve.Read(*keys, width, closed)) Problem("clip " + clip.name + " : the keys of " + key);
                clip.length = std::max(clip.length, curve.Length());
            };
            for (const auto& [bone, moves] : MembersOf(value, "bones")) {
                Clip::BoneMoves bones{data.FindBone(bone), {}, {}, {}};
                if (bones.bone < 0) {
                    Problem("clip " + name + " : no bone " + bone);
                    continue;
                }
                read(bones.turn, moves, "turn", 1);
                read(bones.move, moves, "move", 2);
                read(bones.size, moves, "size", 2);
                clip.bones.push_back(std::move(bones));
            }
            for (const auto& [piece, moves] : MembersOf(value, "pieces")) {
                Clip::PieceMoves pieces{IndexOf(data.pieces, piece), {}, {}};
                if (pieces.piece < 0) continue;  // a figure may do without a piece of its rig
                read(pieces.color, moves, "color", 4);
                if (const Json* show = moves.Find("show"))
                    for (const Json& key : show->Items())
                        if (key.Items().size() == 2)
                            pieces.pictures.emplace_back(Number(key.Items()[0]), key.Items()[1].AsText());
                clip.pieces.push_back(std::move(pieces));
            }
            read(clip.color, value, "color", 4);
            read(clip.flash, value, "flash", 1);
            if (const Json* events = value.Find("events"))
                for (const Json& event : events->Items()) AddEvent(clip, event.Items());
            data.clips.push_back(std::move(clip));
        }
    }
};

std::shared_ptr<SkeletonData> SkeletonData::Load(std::string bytes, const std::string& path) {
    auto rig = RigAsset::Load(std::move(bytes), path);
    if (!rig) return nullptr;
    const Json& json = rig->json;
    auto data = std::make_shared<SkeletonData>();
    Reader reader{*data, path, nullptr, 1, {}};
    // The lower limit keeps ReadPicture from dividing by zero. Zoom and sheet have to be set
    // before Pieces uses them.
    if (const Json* zoom = json.Find("zoom")) reader.zoom = std::clamp(Number(*zoom), 0.1f, 10.0f);
    if (const Json* sheet = json.Find("sheet")) {
        reader.sheet = Resources::Load<Sprite>(sheet->AsText());
        if (!reader.sheet) reader.Problem("no sheet " + sheet->AsText());
    }
    reader.Bones(json);
    reader.Pieces(json);
    reader.Clips(json);
    return data;
}

const SkeletonData::Picture* SkeletonData::Piece::Find(std::string_view picture) const {
    for (const Picture& own : pictures)
        if (own.name == picture) return &own;
    return nullptr;
}

int SkeletonData::FindBone(std::string_view name) const {
    return IndexOf(bones, name);
}

const SkeletonData::Clip* SkeletonData::FindClip(std::string_view name) const {
    int index = IndexOf(clips, name);
    // The pointer stays good as long as the data lives and its list of clips is not changed.
    return index < 0 ? nullptr : &clips[index];
}
