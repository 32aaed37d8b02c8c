// Makes a figure's drawing into a skeleton: every group of the SVG file becomes a piece on a sheet, and the
// joints that the artist marked become its bones. See docs/skeletons.md.
//
//     figure IN.svg OUT [ICON.png]        writes OUT.png and OUT.rig, and a picture of the head
#include <png.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

namespace {
constexpr int kZoom = 2;       // pixels for each unit of the drawing
// At a zoom of 2 the icon file is 192 pixels wide and high.
constexpr int kIconSize = 96;  // units
constexpr const char* kSvgTag =
    "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\" ";

struct Group {
    std::map<std::string, std::string> attributes;
    std::string body;  // as it stands in the file, with its own tags
    bool isEmpty = false;

    // A missing attribute reads as empty, so callers need not tell the two apart.
    std::string operator[](const std::string& key) const {
        auto found = attributes.find(key);
        return found == attributes.end() ? "" : found->second;
    }
    /// "eyes.shut" is another picture of the piece "eyes".
    std::string Piece() const {
        // Without a dot, find gives npos and the whole id stays, so Piece() equals the id just for
        // a piece's plain picture.
        std::string id = (*this)["id"];
        return id.substr(0, id.find('.'));
    }
};

struct Drawing {
    std::map<std::string, std::string> attributes;
    std::string shared;  // styles and gradients
    std::vector<Group> groups;
};

std::map<std::string, std::string> Attributes(const pugi::xml_node& node) {
    std::map<std::string, std::string> all;
    for (const pugi::xml_attribute& attribute : node.attributes()) all[attribute.name()] = attribute.value();
    return all;
}

// Each g directly below the svg element becomes a group, in file order; all else goes into shared
// and so into each sheet drawn. By default pugixml drops text of mere blanks, so a g that holds
// only spaces counts as empty.
Drawing Read(const std::string& file) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_file(file.c_str());
    if (!result)
        throw std::runtime_error(file + ", byte " + std::to_string(result.offset) + ": " +
                                 result.description());
    const pugi::xml_node svg = document.child("svg");
    if (!svg) throw std::runtime_error("no drawing in " + file);
    Drawing drawing{Attributes(svg)};
    for (const pugi::xml_node& node : svg.children()) {
        std::ostringstream text;
        node.print(text, "", pugi::format_raw);
        if (std::string(node.name()) == "g")
            drawing.groups.push_back({Attributes(node), text.str(), !node.first_child()});
        else
            drawing.shared += text.str();
    }
    return drawing;
}

// The added blanks make whole words match: "head eyes" lists eyes but not eye. Words must be
// parted by plain spaces.
bool Lists(const std::string& words, const std::string& word) {
    return (" " + words + " ").find(" " + word + " ") != std::string::npos;
}

/// A later form of a creature: takes another drawing, draws some groups anew and adds others.
Drawing ReadWithBase(const std::string& file) {
    // Works from the oldest form up: the base is read with its own base first, then changed by
    // this file. data-from names a file in the same folder.
    Drawing own = Read(file);
    auto from = own.attributes.find("data-from");
    if (from == own.attributes.end()) return own;
    Drawing base =
        ReadWithBase((std::filesystem::path(file).parent_path() / (from->second + ".svg")).string());
    for (const auto& [key, value] : own.attributes) base.attributes[key] = value;
    base.shared += own.shared;
    // Compares the piece, so naming eyes also removes eyes.shut. It runs before the own groups are
    // added, so a piece removed here can be drawn anew below.
    std::erase_if(base.groups,
                  [&](const Group& g) { return Lists(own.attributes["data-without"], g.Piece()); });
    auto find = [&](const std::string& id) {
        return std::find_if(base.groups.begin(), base.groups.end(), [&](Group& g) { return g["id"] == id; });
    };
    for (const Group& group : own.groups) {
        auto old = find(group["id"]);
        if (old != base.groups.end()) {
            // An empty group changes what is said of the old one, and keeps its drawing.
            Group changed = group;
            if (group.isEmpty) changed.body = old->body;
            // insert skips keys that exist, so the new group's attributes win and the old ones
            // fill the gaps.
            changed.attributes.insert(old->attributes.begin(), old->attributes.end());
            *old = changed;
            continue;
        }
        // SVG paints in order, so standing before a group means lying behind it. If no group
        // matches, find gives the end and the new one lands in front.
        auto behind = find(group["data-behind"]);
        base.groups.insert(behind, group);
    }
    return base;
}

// RGBA rows without padding, four bytes a pixel, transparent at first. At does not check its
// range.
struct Pixels {
    int width = 0, height = 0;
    std::vector<uint8_t> bytes;

    Pixels(int w, int h) : width(w), height(h), bytes(static_cast<size_t>(w) * h * 4) {}
    uint8_t* At(int x, int y) { return bytes.data() + (static_cast<size_t>(y) * width + x) * 4; }
};

Pixels Load(const std::string& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, file.c_str())) throw std::runtime_error(image.message);
    // Must be set between reading the header and the pixels: libpng then converts whatever the
    // file holds, and four bytes a pixel are enough. The row stride of 0 below means rows without
    // gaps.
    image.format = PNG_FORMAT_RGBA;
    Pixels pixels(static_cast<int>(image.width), static_cast<int>(image.height));
    if (!png_image_finish_read(&image, nullptr, pixels.bytes.data(), 0, nullptr))
        throw std::runtime_error(image.message);
    return pixels;
}

void Save(const Pixels& pixels, const std::string& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = pixels.width;
    image.height = pixels.height;
    image.format = PNG_FORMAT_RGBA;
    if (!png_image_write_to_file(&image, file.c_str(), 0, pixels.bytes.data(), 0, nullptr))
        throw std::runtime_error(image.message);
}

// group points into the drawing's groups, so that vector must stay unchanged while cuts are in
// use. A width of 0 says that nothing was drawn.
struct Cut {
    const Group* group;
    int x, y, width = 0, height = 0;  // on the rasterised sheet
    int toX = 0, toY = 0;             // on the packed one
    double left = 0, top = 0;         // in the drawing
};

/// The part of a cell that is not empty, with a clear edge for smooth borders.
Cut Trim(Pixels& sheet, const Group& group, int cellX, int cellY, int width, int height, int faint = 2) {
    // right stays -1 if no pixel is more opaque than faint. Otherwise the bounds grow by 2 pixels
    // but stay in the cell: a lone pixel at x 0 gives columns 0 to 2, so a width of 3.
    int left = width, top = height, right = -1, bottom = -1;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (sheet.At(cellX + x, cellY + y)[3] > faint) {
                left = std::min(left, x), right = std::max(right, x);
                top = std::min(top, y), bottom = std::max(bottom, y);
            }
    if (right < 0) return {&group, 0, 0};
    left = std::max(left - 2, 0), top = std::max(top - 2, 0);
    right = std::min(right + 2, width - 1), bottom = std::min(bottom + 2, height - 1);
    return {&group, cellX + left, cellY + top, right - left + 1, bottom - top + 1};
}

/// Highest first, in rows of a sheet that is about square.
Pixels Pack(Pixels& from, std::vector<Cut>& cuts) {
    // Points into cuts, so toX and toY reach the caller while cuts keeps the order of the groups.
    std::vector<Cut*> order;
    double area = 0;
    int widest = 1;
    for (Cut& cut : cuts) {
        if (cut.width == 0) continue;
        order.push_back(&cut);
        area += (cut.width + 2.0) * (cut.height + 2);
        widest = std::max(widest, cut.width + 2);
    }
    std::stable_sort(order.begin(), order.end(), [](Cut* a, Cut* b) { return a->height > b->height; });
    // A little more than the square root of the area, as rows leave gaps: 10000 gives 107 instead
    // of 100. The widest cut must still fit into a row.
    int width = std::max(widest, static_cast<int>(std::sqrt(area * 1.15)));
    int x = 0, y = 0, row = 0;
    for (Cut* cut : order) {
        // Each cut takes 2 spare pixels to its right and below. In a width of 100, two cuts of 48
        // fill a row exactly and a third starts the next.
        if (x + cut->width + 2 > width) x = 0, y += row, row = 0;
        cut->toX = x, cut->toY = y;
        x += cut->width + 2;
        row = std::max(row, cut->height + 2);
    }
    Pixels to(width, y + row);
    for (Cut* cut : order)
        for (int line = 0; line < cut->height; ++line)
            std::copy_n(from.At(cut->x, cut->y + line), cut->width * 4, to.At(cut->toX, cut->toY + line));
    return to;
}

/// Returns whether the program has succeeded.
bool Run(std::vector<std::string> command) {
    // posix_spawnp wants changeable words with a null at the end, hence the copy of the command.
    // No shell takes part, so paths with spaces need no quotes. Only a normal end with exit code 0
    // gives a status of 0.
    std::vector<char*> words;
    for (std::string& word : command) words.push_back(word.data());
    words.push_back(nullptr);
    pid_t child = 0;
    int status = 0;
    return posix_spawnp(&child, words[0], nullptr, nullptr, words.data(), environ) == 0 &&
           waitpid(child, &status, 0) == child && status == 0;
}

/// Draws an SVG text, which is kept beside the picture only meanwhile.
Pixels Rasterise(const std::string& svg, const std::string& beside, double zoom = kZoom) {
    std::string drawn = beside + ".part.svg", raster = beside + ".part.png";
    // The unnamed stream closes at the end of this line, so the file is complete before the
    // program reads it. The folder must exist already.
    std::ofstream(drawn) << svg;
    if (!Run({"rsvg-convert", "--unlimited", "-z", std::to_string(zoom), "-o", raster, drawn}))
        throw std::runtime_error("rsvg-convert failed");
    Pixels pixels = Load(raster);
    std::filesystem::remove(drawn);
    std::filesystem::remove(raster);
    return pixels;
}

struct Box {
    double left, top, width, height;
};

/// Draws one box of each group, side by side, and trims them. The boxes' sizes must be whole pixels.
Pixels DrawBoxes(const Drawing& drawing, const std::vector<Box>& boxes, double zoom, int faint,
                 const std::string& beside, std::vector<Cut>& cuts) {
    // Box i belongs to group i. Boxes go side by side until a row would pass 2000 units: of three
    // that are 900 wide, the third starts a new row below the lowest edge so far.
    constexpr double kRowWidth = 2000;
    std::ostringstream cells;
    std::vector<Box> places;
    double x = 0, y = 0, width = 0, height = 0;
    for (size_t i = 0; i < boxes.size(); ++i) {
        const Box& box = boxes[i];
        if (x + box.width > kRowWidth) x = 0, y = height;
        places.push_back({x, y, box.width, box.height});
        // A nested svg is a window onto the drawing: its viewBox picks the box, and what lies
        // outside is clipped, so it cannot spill into the next cell.
        cells << "<svg x=\"" << x << "\" y=\"" << y << "\" width=\"" << box.width << "\" height=\""
              << box.height << "\" viewBox=\"" << box.left << ' ' << box.top << ' ' << box.width << ' '
              << box.height << "\">" << drawing.groups[i].body << "</svg>";
        x += box.width;
        width = std::max(width, x), height = std::max(height, y + box.height);
    }
    std::ostringstream svg;
    svg << kSvgTag << "width=\"" << width << "\" height=\"" << height << "\">" << drawing.shared
        << cells.str() << "</svg>";
    Pixels sheet = Rasterise(svg.str(), beside, zoom);
    auto pixels = [zoom](double units) { return static_cast<int>(units * zoom); };
    cuts.clear();
    for (size_t i = 0; i < boxes.size(); ++i) {
        const Box& at = places[i];
        Cut cut = Trim(sheet, drawing.groups[i], pixels(at.left), pixels(at.top), pixels(at.width),
                       pixels(at.height), faint);
        // Leads from the sheet back to the drawing. With zoom 2, a cut at pixel 210 in a cell
        // placed at 100 lies 5 units into its box; if that begins at -50, left is -45.
        cut.left = boxes[i].left + cut.x / zoom - at.left;
        cut.top = boxes[i].top + cut.y / zoom - at.top;
        cuts.push_back(cut);
    }
    return sheet;
}

/// A piece covers little of the drawing, so a coarse picture first finds where each one lies, and only that
/// is drawn finely.
Pixels DrawPieces(const Drawing& drawing, Box whole, const std::string& beside, std::vector<Cut>& cuts) {
    constexpr double kCoarse = 4;  // units for each pixel
    // Rounds up so that a cell has whole pixels in the coarse picture: 510 units become 512, which
    // are 128 pixels.
    whole.width = std::ceil(whole.width / kCoarse) * kCoarse;
    whole.height = std::ceil(whole.height / kCoarse) * kCoarse;
    // faint is 0 here, so that a thin line, almost lost at this size, still counts. The 2 pixels
    // that Trim adds are 8 units of reserve.
    DrawBoxes(drawing, std::vector(drawing.groups.size(), whole), 1 / kCoarse, 0, beside, cuts);
    std::vector<Box> boxes;
    // A group without a picture gets a tiny box, because boxes and groups must match index by
    // index.
    for (const Cut& cut : cuts)
        boxes.push_back(cut.width == 0 ? Box{whole.left, whole.top, 1, 1}
                                       : Box{cut.left, cut.top, cut.width * kCoarse, cut.height * kCoarse});
    return DrawBoxes(drawing, boxes, kZoom, 2, beside, cuts);
}

/// The pieces on the bones that data-icon names, as the creature rests, as large as an icon can show them.
void MakeIcon(Drawing& drawing, const std::string& file) {
    std::filesystem::create_directories(std::filesystem::path(file).parent_path());
    std::string bones = drawing.attributes["data-icon"], art = drawing.shared;
    std::string first = bones.substr(0, bones.find(' '));  // carries all others
    // Builds a bone's transform by climbing data-in up to the first bone, each parent put in front
    // of what is there. A scale works around the joint: with the joint at 10 and size 2, a point
    // at 12 moves to 14. The limit of 9 ends a circle of bones. A bone whose parent is not in the
    // icon hangs on the first.
    auto place = [&](std::string bone) {
        std::string all;
        for (int depth = 0; bone != first && depth < 9; ++depth) {
            auto group = std::find_if(drawing.groups.begin(), drawing.groups.end(),
                                      [&](const Group& g) { return g["id"] == bone; });
            if (group == drawing.groups.end()) break;
            double x = 0, y = 0, size = 1;
            std::istringstream((*group)["data-joint"]) >> x >> y;
            if (!(*group)["data-size"].empty()) size = std::stod((*group)["data-size"]);
            std::ostringstream own;
            own << "translate(" << x << ' ' << y << ") scale(" << size << ") translate(" << -x << ' ' << -y
                << ") ";
            all = own.str() + all;
            bone = Lists(bones, (*group)["data-in"]) ? (*group)["data-in"] : first;
        }
        return all;
    };
    // Leaves out groups on other bones, those with data-add, and variants such as eyes.shut, which
    // would lie over the plain picture.
    for (const Group& group : drawing.groups) {
        std::string bone = group["data-bone"].empty() ? group["id"] : group["data-bone"];
        if (!Lists(bones, bone) || !group["data-add"].empty() || group.Piece() != group["id"]) continue;
        art += "<g transform=\"" + place(bone) + "\">" + group.body + "</g>";
    }
    constexpr int kField = 800, kLeft = -200, kTop = -300;  // wide enough for any ear
    auto draw = [&](double left, double top, double width, int size) {
        std::ostringstream svg;
        svg << kSvgTag << "width=\"" << size << "\" height=\"" << size << "\" viewBox=\"" << left << ' '
            << top << ' ' << width << ' ' << width << "\">" << art << "</svg>";
        return Rasterise(svg.str(), file);
    };
    Pixels all = draw(kLeft, kTop, kField, kField / kZoom);  // a pixel for each unit is enough to find it
    Cut head = Trim(all, drawing.groups[0], 0, 0, all.width, all.height);
    if (head.width == 0) throw std::runtime_error("nothing to show in an icon");
    // A square around the middle of what was found. For 120 by 80 pixels at 300, 200 the width is
    // 120, left is 100 and top is -120, which leaves 20 units above and below.
    double width = std::max(head.width, head.height);
    double left = kLeft + head.x + head.width / 2.0 - width / 2;
    double top = kTop + head.y + head.height / 2.0 - width / 2;
    Save(draw(left, top, width, kIconSize), file);
}

void Make(const std::string& in, const std::string& out, const std::string& icon) {
    // Comes before any drawing, since Rasterise puts its temporary files beside out.
    std::filesystem::create_directories(std::filesystem::path(out).parent_path());
    Drawing drawing = ReadWithBase(in);
    if (!icon.empty()) MakeIcon(drawing, icon);
    double left = 0, top = 0, width = 0, height = 0, groundX = 0, groundY = 0;
    // Numbers must be parted by spaces: at a comma the reading stops, width or height stays 0 and
    // the check below throws. A missing data-ground leaves the ground at 0, 0.
    std::istringstream(drawing.attributes["viewBox"]) >> left >> top >> width >> height;
    std::istringstream(drawing.attributes["data-ground"]) >> groundX >> groundY;
    if (width <= 0 || height <= 0) throw std::runtime_error("no viewBox in " + in);
    if (drawing.groups.empty()) throw std::runtime_error("no groups in " + in);

    std::vector<Cut> cuts;
    Pixels sheet = DrawPieces(drawing, {left, top, width, height}, out, cuts);
    Save(Pack(sheet, cuts), out + ".png");

    std::ostringstream bones, pieces;
    std::map<std::string, std::string> pictures;  // by piece
    std::vector<std::string> order;
    for (size_t i = 0; i < cuts.size(); ++i) {
        const Cut& cut = cuts[i];
        const Group& group = *cut.group;
        std::string id = group["id"], piece = group.Piece();
        std::string variant = piece == id ? "" : id.substr(piece.size() + 1);
        double x = 0, y = 0;
        // Two numbers in data-joint make a bone, even if the group draws nothing, as this comes
        // before the check for an empty cut. y turns upwards from the ground: with the ground at
        // 480, a joint at 300 is 180 high.
        if (std::istringstream(group["data-joint"]) >> x >> y) {
            bones << (bones.tellp() > 0 ? ",\n" : "") << "  \"" << piece << "\": {\"at\": [" << x - groundX
                  << ", " << groundY - y << "]";
            if (!group["data-size"].empty()) bones << ", \"size\": " << group["data-size"];
            if (!group["data-in"].empty()) bones << ", \"in\": \"" << group["data-in"] << "\"";
            bones << "}";
        }
        if (cut.width == 0) continue;
        // The first group of a piece that shows something opens the entry and alone decides bone
        // and add; later variants only append a picture.
        if (!pictures.count(piece)) {
            order.push_back(piece);
            std::string bone = group["data-bone"];
            if (!bone.empty()) pictures[piece] += "\"bone\": \"" + bone + "\", ";
            if (!group["data-add"].empty()) pictures[piece] += "\"add\": true, ";
            pictures[piece] += "\"pictures\": {";
        } else {
            pictures[piece] += ", ";
        }
        std::ostringstream picture;
        // Place and size on the packed sheet in pixels, then the left and bottom edges in units
        // from the ground. With the ground at 480, top 300 and 40 pixels of height, the bottom is
        // 480 - 300 - 20 = 160. double keeps the half unit of an odd height.
        picture << "\"" << variant << "\": [" << cut.toX << ", " << cut.toY << ", " << cut.width << ", "
                << cut.height << ", " << cut.left - groundX << ", "
                << groundY - cut.top - cut.height / double(kZoom) << "]";
        pictures[piece] += picture.str();
    }
    // The map sorts by name, so order is what keeps the pieces as they follow in the drawing.
    for (const std::string& piece : order)
        pieces << (pieces.tellp() > 0 ? ",\n" : "") << "  \"" << piece << "\": {" << pictures[piece] << "}}";

    // The sheet is found beside the skeleton, below the folder of all assets.
    std::string path = std::filesystem::path(out).generic_string();
    // The sheet's name is what follows the last "assets/", 7 characters long:
    // work/assets/Creature/Fox becomes Creature/Fox. Without that folder the whole path is
    // written.
    size_t assets = path.rfind("assets/");
    std::ofstream rig(out + ".rig");
    rig << "{";
    if (!drawing.attributes["data-rig"].empty())
        rig << "\"from\": \"" << drawing.attributes["data-rig"] << "\",\n";
    rig << "\"sheet\": \"" << (assets == std::string::npos ? path : path.substr(assets + 7))
        << "\", \"zoom\": " << kZoom << ",\n\"bones\": {\n"
        << bones.str() << "},\n\"pieces\": {\n"
        << pieces.str() << "}}\n";
    if (!rig) throw std::runtime_error("cannot write " + out + ".rig");
}
}  // namespace

int main(int count, char** words) {
    // The exit code is 2 for a wrong call, 1 for a failure and 0 otherwise, as main may end
    // without a return.
    if (count != 3 && count != 4) {
        std::cerr << "figure IN.svg OUT [ICON.png]\n";
        return 2;
    }
    try {
        Make(words[1], words[2], count == 4 ? words[3] : "");
    } catch (const std::exception& error) {
        std::cerr << words[1] << ": " << error.what() << "\n";
        return 1;
    }
}
