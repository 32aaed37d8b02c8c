#pragma once
#include <functional>

#include "tables/base/TJsonTable.h"
#include "tables/base/TableEnums.h"

/// Something that happens to a speech line or a picture while it shows.
struct CutScenePageContentEvent : Record {
    enum class eEVENT_TYPE { hide, shake_x, shake_y, shake_xy, max };

    eEVENT_TYPE eventType{};
    float time = 0;        ///< seconds after the page's start
    float applyData = 0;   ///< how strongly it shakes
    float applySpeed = 1;  ///< how quickly that ends

    void Fields(Archive& a) override;
};

/// A speech line or a picture.
struct CutScenePageContent : Record {
    float startTime = 0;  ///< seconds after the page's start
    std::string path;     ///< its template; without one nothing shows
    std::string iconPath;
    int32_t talk = 0;
    int32_t nameIdx = 0;      ///< of the speaker; 0 is the player
    int32_t renderIndex = 0;  ///< the order among those that appear together
    bool showDest = true;
    bool isShowTamerNamae = false;  ///< the line has the player's name at {0}
    std::vector<CutScenePageContentEvent> eventList;

    void Fields(Archive& a) override;
};

/// Something to be clicked that lies over the page.
struct CutScenePageEvent : Record {
    enum class eEVENT {
        none,
        next,
        open_stage,
        open_scene,
        click_gacha,
        click_evo,
        save_tuto,
        save_last,
        mp_full,
        mp_full_monster,
        reset_deckSlot,
        init_deck,
        check_nextTuto,
        mpLvUp,
        open_gacha,
        max,
    };

    std::string path;  ///< its template
    eEVENT eventType{};
    eSTAGE_TYPE stageType{};
    std::string strValue;  ///< the scene to open
    int32_t intValue = 0;  ///< the stage to open

    // A live element of the screen that it copies and highlights.
    std::string targetPath;  ///< below the scene's "Popup"
    bool isResObjActive = false;
    bool isEvent = true;  ///< otherwise a click only goes on to the next page
    bool isFirstUI = false;
    bool isGetChild = false;  ///< copy the target's child `childIdx` instead
    int32_t childIdx = -1;
    bool isCustomScale = false;  ///< the copy is `width` by `hieght`
    int32_t width = 0, hieght = 0;

    void Fields(Archive& a) override;
};

/// A move of the battle's camera before a page appears.
struct CutSceneMoveCam : Record {
    bool IsCameraMove = false;
    Vec3 MovePos;
    float Duration = 0;

    /// Calls back when the camera has arrived, or at once if it does not need to move.
    void MoveCam(std::function<void()> finishAction);
    void UpdateLogic();
    bool IsFinish() const { return !m_isMoving; }

    void Fields(Archive& a) override;

private:
    bool m_isMoving = false;
    std::function<void()> m_finishAction;
};

struct CutScenePage : Record {
    /// What ends the page.
    enum class eCHANGE_TYPE {
        none,
        time,
        click,
        atkEnd,
        turnEnd,
        gachaClose,
        atkReady,
        evolEnd,
        battleEvolEnd,
        readyEnd_def,
        max,
    };
    enum class ePAUSE_STATE { none, pause, play, max };

    int32_t playCount = 0;  ///< the attacks that an atkEnd page waits for
    eCHANGE_TYPE changeType{};
    ePAUSE_STATE pauseState{};
    float lifeTime = 0;  ///< how many seconds a time page lasts
    bool isFadeIn = false, isFadeOut = false;
    bool hideContent = false;
    std::vector<CutScenePageContent> contentList;
    std::vector<CutScenePageEvent> eventList;
    CutSceneMoveCam moveCam;

    void SetCamMove(std::function<void()> finishAction) { moveCam.MoveCam(std::move(finishAction)); }
    void UpdateLogic() { moveCam.UpdateLogic(); }

    void Fields(Archive& a) override;
};

/// The script of a tutorial's scene or of a story. Whoever plays it copies its pages.
struct CutSceneRecord : RecordBase {
    std::vector<CutScenePage> pageList;

    void Fields(Archive& a) override;
};

class CutSceneTable : public TJsonTable<CutSceneRecord> {
public:
    using TJsonTable::TJsonTable;

    // For script editing: inserts an empty record at that position and shifts the later indexes up by one.
    void InsertRecord(int32_t insertIdx, int32_t index);
    /// Removes the record at that position and renumbers the rest from 1.
    void DeleteRecord(int32_t position);
};
