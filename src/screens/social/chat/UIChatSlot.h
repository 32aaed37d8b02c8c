#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

struct ChatData;

/// One line of the chat: on the right if the player wrote it, else on the left. It is as high as its text
/// or its emoticon.
class UIChatSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const std::shared_ptr<ChatData>& line);
    void OpenSample() override;

private:
    struct Side {
        void Widgets(Binder& bind, const std::string& suffix);

        Ref<SceneObject> root;
        Ref<Image> picture;
        Ref<Text> name, text;
        Ref<Rect> bubble;
        Ref<Skeleton> emoticon;
    };

    void Show(const std::string& nick, uint8_t profile, const std::string& text);
    /// Fits the bubble around the text and returns its height.
    float ShowText(const Side& side, const std::string& text);

    Side m_other, m_mine;
};

/// The tab of a channel.
class UIChatChannerSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const std::string& name);

private:
    std::vector<Ref<Text>> textNames;
};
