#pragma once
#include "base/PoolObjectGroup.h"
#include "ui/panels/UIPanelBase.h"

class UIPanel_TargetMove;
class UIPanelBubble;
class UIPanelHp;
class UIPanelText;

/// The pool of what floats over the world: hp bars, damage numbers, speech. Each opener returns null if the
/// template is missing or of another class.
class UIPanel : public Component {
public:
    /// The pool of the current scene, or null.
    static UIPanel* Instance();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void UpdateLogic() { m_panelPool->UpdateLogic(); }
    void Clear() { m_panelPool->Clear(); }

    template <class T>
    T* GetPanel(Vec3 localPos, const std::string& path) {
        UIPanelBase* panel = m_panelPool->Get(path);
        if (panel) panel->SetLocalPos(localPos);
        return dynamic_cast<T*>(panel);
    }
    /// The caller then opens the bar for its creature.
    UIPanelHp* GetHpPanel(Vec3 localPos, const std::string& path);
    UIPanelText* OpenText(const std::string& text, const std::string& path);
    UIPanelText* OpenText(const std::string& text) { return OpenText(text, m_textPanel); }
    UIPanelBubble* OpenBubble(const std::string& text, Color color);
    UIPanelBubble* OpenBubble(Vec3 pos, const std::string& text, Color color);
    /// A coin that flies between two points of the world.
    UIPanel_TargetMove* OpenGoldMove(Vec3 startPos, Vec3 targetPos, std::function<void()> complete);

    /// Where a point of the viewport, from (0, 0) to (1, 1), lies on the canvas.
    Vec3 ViewportToCanvas(Vec3 point) const;

    Ref<Rect> canvas;

private:
    std::unique_ptr<PoolObjectGroup<UIPanelBase>> m_panelPool;
    std::string m_textPanel = "UI/Panel/UIText";
    std::string m_bubblePanel = "UI/Panel/UIBubble";
};
