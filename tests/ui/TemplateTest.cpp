/*
 * Opens the game's templates in several languages and screen widths, and turns what the inspector
 * and the log say into a readable report. The fixture prepares tables and log-in once; a check
 * then selects the language's tables, sets the screen, opens the template, lets a second pass and
 * looks for faults. Further tests feed it templates broken on purpose, to prove that faults are
 * noticed, and open the dialogs while other templates are emptied.
 */
#include "../GameFixture.h"
#include "../Isolated.h"
#include "Inspector.h"
#include "base/MonoBase.h"
#include "dev/Gallery.h"
#include "engine/core/Scene.h"
#include "engine/res/Template.h"
#include "tables/TableMgr.h"
#include "tables/import/ImportTables.h"
#include "tables/text/StringTable.h"

namespace {
struct View {
    std::string language;
    int width;
};
/// Texts have the least room on the narrowest screen, so only one language needs the widest too.
const View kViews[] = {
    {"english", 960}, {"korea", 960}, {"taiwan", 960}, {"hongkong", 960}, {"english", 1680}};
constexpr float kCutOut = 60;  // on both sides of a wide screen

// Parts need not show anything by themselves, are loaded ahead by the constructor, and stay whole
// when other templates are emptied.
bool IsPart(const std::string& path) {
    return path.starts_with("UI/Kit/") || path.starts_with("UI/Frame/");
}

/// These fill a place in another template, whose frame keeps them clear of the cut-outs.
bool IsPanel(const std::string& path) {
    return path.starts_with("UI/Collection/");
}

class TemplateTest : public GameFixture {
protected:
    /// Does once what all templates need: the tables, the sample account, the kit and the languages.
    TemplateTest() {
        App::PersistentFolder();
        Gallery::Open("UI/Kit/Dot");
        // Opening a template above has run the real preparer; the empty one keeps later openings
        // from logging in again.
        m_logIn = std::exchange(Gallery::Preparer(), [] {});  // each template inherits this log-in
        for (const std::string& path : Resources::List("UI", ".json"))
            if (IsPart(path)) Resources::Load<Template>(path);
        for (const View& view : kViews)
            if (!m_languages.contains(view.language))
                m_languages[view.language] = {Import("Table/StringTable", view.language),
                                              Import("Table/PostTable", view.language)};
    }
    // Gallery keeps the preparer beyond this fixture, so the next user must get the real one back.
    ~TemplateTest() override { Gallery::Preparer() = m_logIn; }

    /// Returns the template's faults, each once, with the first view that shows it.
    std::string Inspect(const std::string& path) {
        std::string report;
        // Keyed by the fault alone, without its detail: an overflow seen in english and korea is
        // listed once, with english at 960.
        std::set<std::string> told;
        for (const View& view : kViews) {
            for (const auto& [what, detail] : Inspect(path, view))
                if (told.insert(what).second)
                    report += "  " + what + "\n      [" + view.language + ", " + std::to_string(view.width) +
                              " x 720] " + detail + "\n";
            if (!path.starts_with("UI/") && !path.starts_with("Scene/"))
                break;  // creatures and effects have no texts
        }
        return report;
    }

    // An import error fails the test but still returns the table, so the other languages go on.
    static std::unique_ptr<StringTable> Import(const std::string& path, const std::string& language) {
        auto table = std::make_unique<StringTable>(TableMgr::Instance()->getFileSave(), path);
        EXPECT_EQ(ImportTable(*table, CONTENT_FOLDER, language), "");
        return table;
    }

    std::vector<Inspector::Fault> Inspect(const std::string& path, const View& view) {
        const bool isGallery = path.starts_with("UI/Gallery/"), isScene = path.starts_with("Scene/");
        // TableMgr gets plain pointers to tables that m_languages owns, and needs them before the
        // template opens and reads its texts. The language must be one of kViews, as operator[]
        // would make an entry with null tables for another.
        TableMgr::Instance()->stringTable = m_languages[view.language].texts.get();
        TableMgr::Instance()->postTable = m_languages[view.language].mails.get();
        // At 1680 the safe area runs from 60 to 1620, so it is 1560 wide; at 960 nothing is cut
        // off.
        const float width = static_cast<float>(view.width),
                    cut = view.width > 1280 && !isGallery && !IsPanel(path) ? kCutOut : 0;
        Screen::Set(view.width, 720, Screen::Dpi());
        Screen::SetSafeArea({cut, 0, width - 2 * cut, 720}, Screen::Orientation::landscapeLeft);
        // This frame passes before the log is captured, so what the change of screen logs is not
        // held against the template.
        app.Step(kFrame);

        Log::Capture log;
        Ref<SceneObject> root = isScene ? Scene::Root() : Gallery::Open(path);
        if (isScene) Scene::Load(path.substr(6));
        if (!root) Log::Error("it does not open");
        // True from the start where showing nothing is no fault: creatures, effects, scenes, parts
        // and panels, and a template that did not open, which is reported already.
        bool showed = !root || !path.starts_with("UI/") || IsPart(path) || IsPanel(path);
        // The steps add up to one second. It looks after each of them, so something shown only for
        // a while counts too.
        for (float seconds : {0.05f, 0.05f, 0.1f, 0.2f, 0.2f, 0.2f, 0.2f}) {  // until it has arrived
            app.Step(seconds);
            showed = showed || (root && Inspector::ShowsSomething(*root));
        }
        // A template without any class is a part too: the one that takes it in gives it life.
        const bool hasClass = root && root->GetInTree<MonoBase>();
        std::vector<Inspector::Fault> faults = Inspector(!isGallery && !IsPart(path) && hasClass).Look();
        if (!showed) faults.push_back({"it shows nothing", "give its class an OpenSample that fills it"});
        // Whatever was logged while the template opened and ran is a fault, except three known
        // messages.
        for (const std::string& line : log.Lines())
            if (!line.starts_with("Total Damage:") && !line.starts_with("rank : ") && line != "Start")
                faults.push_back({line, "from the log"});
        return faults;
    }

private:
    struct Language {
        std::unique_ptr<StringTable> texts, mails;
    };
    std::map<std::string, Language> m_languages;
    std::function<void()> m_logIn;
};
}  // namespace

/// `./run templates NAME` checks only those with NAME in their path.
TEST_F(TemplateTest, EveryTemplateIsWholeAndFitsEveryScreenInEveryLanguage) {
    // Unset means an empty text, which is found in each path, so no template is left out by name.
    const char* only = std::getenv("TEMPLATE");
    std::vector<std::string> paths;
    for (const char* folder : {"Creature", "Fx", "UI", "Scene"})
        for (const std::string& path : Resources::List(folder, ".json"))
            if (path != "UI/Theme" &&
                Resources::Fold(path).find(Resources::Fold(only ? only : "")) != path.npos)
                paths.push_back(path);
    // Without this, a misspelt name would select nothing and pass.
    ASSERT_FALSE(paths.empty()) << "no template has this name";
    // A single template is checked in this process, where a debugger can follow it.
    auto inspect = [&](size_t i) { return Inspect(paths[i]); };
    const auto reports = paths.size() == 1 ? std::vector{inspect(0)} : RunIsolated(paths.size(), inspect);
    // Reports the failure at the template's own file instead of this loop.
    for (size_t i = 0; i < paths.size(); ++i)
        if (!reports[i].empty()) ADD_FAILURE_AT(("assets/" + paths[i] + ".json").c_str(), 1) << reports[i];
}

TEST_F(TemplateTest, EachKindOfFaultIsFound) {
    std::string chinese;
    for (int i = 0; i < 52; ++i) chinese += "戰";
    // Not interactable, so that a button without a handler brings no "nothing listens" into rows
    // about something else.
    const std::string button = "'type': ['image', 'button'], 'interactable': false";
    const std::string word = "{'type': 'text', 'text': 'word', 'size': [100, 40]}";
    const struct {
        // node is the inside of one child's braces. fault need only occur somewhere in the report,
        // whereas a sound row demands an empty one.
        std::string node, fault;  // no fault: the template is sound
    } rows[] = {
        {"'type': 'image', 'sprite': 'UI/Kit/Button'", ""},
        {"'from': 'UI/Kit/Lost'", "no template UI/Kit/Lost"},
        {"'type': 'image', 'sprite': 'UI/Kit/Lost'", "no picture UI/Kit/Lost"},
        {"'type': 'imagine'", "imagine"},
        {"'type': 'image', 'colour': 'ink'", "nobody knows the key colour"},
        {"'class': 'UISlot', 'set': {'isSoundd': true}", "nobody knows the key isSoundd"},
        {"'class': 'UIGaugeBar'", "UIGaugeBar has no imgPercent"},
        {"'class': 'UIGaugeBar', 'children': [{'name': 'imgPercent'}]", "imgPercent has no Image"},
        {"'class': 'UISampleList'", "UISampleList has no ScrollView"},
        {"'from': 'UI/Slot/UIEntitySlot_Def', 'class': 'UIEntityDefSlot'",
         "UIEntityDefSlot has no UIActiveButton"},
        {"'type': 'text', 'text': 7654321", "StringRecord : 7654321"},
        {"'type': 'text', 'wrap': false, 'text': 'too much for so small a place'", "its text overflows"},
        {"'type': 'text', 'wrap': false, 'text': '0000000000'", "smaller than 20"},
        {"'type': 'text', 'text': 'hi', 'scale': 0.5", "scaled below 15"},
        {"'from': 'UI/Kit/ButtonMain', 'size': [400, 80], 'children': [{'name': 'label', 'text': '" +
             chinese + "'}]",
         "label : its"},
        {"'type': 'text', 'text': 'hi', 'pos': [600, 0]", "outside the screen"},
        {button + ", 'at': 'topLeft', 'pos': [0, 8]", "outside the screen"},
        {"'type': 'scroll', 'size': [100, 800]", "outside the screen"},
        {button + ", 'size': [200, 60]", "too small to touch"},
        {button + ", 'scale': 0.6", "too small to touch"},
        {"'type': 'image', 'active': false", "it shows nothing"},
        {"'from': 'UI/Frame/Popup'", "body : it shows nothing"},
        {button + ", 'active': false, 'on': {'click': 'OnClick_Lost'}", "has the handler OnClick_Lost"},
        {"'animation': {'clips': {'a': {'time': 9, 'call': [[8, 'OnLost']]}}}", "has the handler OnLost"},
        {button + ", 'on': {'clik': 'OnClick_Close'}", "nobody knows the event clik"},
        {"'type': ['image', 'button']", "nothing listens"},
        {"'children': [" + word + ", {" + button + "}]", "under the button"},
        {"'children': [" + word + ", " + word + "]", "under the text"},
        {"'children': [" + word + ", {'type': 'image', 'size': [300, 300]}, {" + button + "}]", ""},
        {"'children': [" + word + ", {" + button + ", 'mayOverlap': true}]", ""},
        {"'type': 'scroll', 'children': [{'name': 'content', 'children': [{'type': 'image', 'size': [120, "
         "50]}]}]",
         "cut off by the side"},
        {"'type': 'scroll', 'children': [{'name': 'content', 'children': [{'type': 'image', 'size': [50, "
         "120]}]}]",
         ""},
    };
    // The rows share the one path UI/Broken, so isolation keeps one row's template out of the next
    // row's check.
    const auto reports = RunIsolated(std::size(rows), [&](size_t i) {
        Write("UI/Broken", "{'at': 'fill', 'class': 'UIDialog', 'children': [{" + rows[i].node + "}]}");
        return Inspect("UI/Broken");
    });
    for (size_t i = 0; i < std::size(rows); ++i)
        EXPECT_TRUE(rows[i].fault.empty() ? reports[i].empty()
                                          : reports[i].find(rows[i].fault) != std::string::npos)
            << rows[i].node << "\n"
            << reports[i];
}

TEST_F(TemplateTest, NoDialogCrashesWhenTheTemplatesThatItOpensAreBroken) {
    const std::vector<std::string> dialogs = Resources::List("UI/Dlg", ".json");
    const auto reports = RunIsolated(dialogs.size(), [&](size_t i) {
        // Writes an empty template over all but the parts, the dialogs and the theme. Forget drops
        // a copy that may be loaded, so that the dialog meets the empty one.
        for (const std::string& path : Resources::List("UI", ".json"))
            if (!IsPart(path) && !path.starts_with("UI/Dlg/") && path != "UI/Theme") {
                Write(path, "{}");
                Resources::Forget(path);
            }
        // Errors are expected here and are not compared. The check itself returns an empty text,
        // so anything in a report comes from RunIsolated.
        Log::Capture quiet;
        Gallery::Open(dialogs[i]);
        Wait(0.5f);
        return std::string();
    });
    for (size_t i = 0; i < dialogs.size(); ++i) EXPECT_EQ(reports[i], "") << dialogs[i];
}

TEST_F(TemplateTest, ATextIsMeasuredInEachLanguage) {
    Write("UI/Narrow", "{'type': 'text', 'text': 1244, 'wrap': false, 'size': [10, 40]}");
    std::set<std::string> details;
    // at(0) throws if the text fits, so each language must show a fault. If the tables were not
    // switched, equal details would merge in the set and leave fewer than 3.
    for (const char* language : {"english", "korea", "taiwan"})
        details.insert(Inspect("UI/Narrow", {language, 960}).at(0).detail);
    EXPECT_EQ(details.size(), 3u);
}
