#pragma once
#include <deque>
#include <limits>
#include <string>
#include <vector>

#include "base/PooledRef.h"
#include "base/Subject.h"
#include "engine/core/Math.h"

class Entity;
class UIPanel;
class UIPanelHp;
class UIPanelText;

enum class eFONT_TYPE { normal, heal, cri, attri, dodge, buffDmg, buffHeal, normalEnemy };

struct DamageText {
    std::string dest;
    eFONT_TYPE fontType{};
};

/// Keeps a creature's hp bar and its damage numbers over its head. Numbers that come together are shown one
/// after the other, and each pushes the older ones up by a line.
class UIEntityPanel : public Observer {
public:
    explicit UIEntityPanel(Entity* entity) : m_entity(entity) {}

    /// Drops the numbers that the object's last creature never got to show.
    void Init();
    void UpdateLogic();
    /// Only keeps over the head what is shown.
    void Follow();
    /// Closes the bar. Numbers that are rising finish by themselves.
    void Close();
    void Notify(Subject* subject) override;

    void ShowHpPanel(Vec3 localPos, const std::string& path);
    UIPanelHp* getHpPanel() const;
    void AddText(std::string dest, eFONT_TYPE fontType) {
        m_damageTextList.push_back({std::move(dest), fontType});
    }
    void ShowText(const DamageText& text);
    void ShowText(const std::string& dest, const std::string& path);

    bool m_isShowHp = true;

private:
    /// Finds the place of the `hud` point on the canvas; false if it is off the screen.
    bool UpdatePosition(const UIPanel& panels);
    bool IsHpShown() const;
    void UpdateTexts();
    void UpdateQueue();

    Entity* const m_entity;
    std::deque<DamageText> m_damageTextList;
    std::vector<PooledRef<UIPanelText>> m_textList;
    PooledRef<UIPanelHp> m_hpPanel;
    Vec3 m_position;
    bool m_isShow = true;
    float m_damageTime = std::numeric_limits<float>::max();  ///< since the last number was shown
};
