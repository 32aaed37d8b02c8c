/*
 * Passes the finger's positions to the camera control, which is looked up at the first drag and
 * then kept. Hiding the area ends a drag just as lifting the finger does.
 */
#include "ui/widgets/UIDrag.h"

#include "core/Manager.h"
#include "core/camera/CameraControl.h"
#include "engine/res/Template.h"

namespace {
const Registered<UIDrag> registered;
}  // namespace

void UIDrag::OnDragBegin(const PointerEvent& event) {
    if (!m_camControll) m_camControll = Manager::Instance()->getCamera();
    if (m_camControll) m_camControll->SetDragOrigin(event.position);
}

void UIDrag::OnDrag(const PointerEvent& event) {
    if (m_camControll) m_camControll->SetDragCur(event.position);
}

void UIDrag::OnHide() {
    if (m_camControll) m_camControll->SetDragEnd();
}
