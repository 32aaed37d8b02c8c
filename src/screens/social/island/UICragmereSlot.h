#pragma once
#include <memory>

#include "ui/lists/UISlot.h"

struct CragmereMapInfo;
struct CragmereMapInfoRecord;

/// A territory on the island's map, with its holder.
class UICragmereSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    virtual void Open(const CragmereMapInfoRecord* record);
    void OpenSample() override;
    void ResetData() override;
    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override;  ///< a shield ends by itself

    /// Lets the cell bounce, to draw the eye.
    void PlayTween();
    void ShowAlram() { SetImgActive(m_Alram, true); }

    /// Returns null while nobody holds it.
    const std::shared_ptr<CragmereMapInfo>& getUserInfo() const { return m_info; }
    const CragmereMapInfoRecord* getFileRecord() const { return m_fileRecord; }

private:
    Ref<Image> m_UserIcon;
    Ref<Text> m_textLv, m_textNumber;
    Ref<SceneObject> m_userInfo, m_Alram, m_Unplug, m_Shield, m_effect;
    Ref<Tween> m_tweenScale;
    bool isShowNumber = false;
    const CragmereMapInfoRecord* m_fileRecord = nullptr;
    std::shared_ptr<CragmereMapInfo> m_info;
};
