#pragma once
#include <string>

#include "engine/core/Component.h"

/// Shows one template alone, and anew as soon as any template is saved.
class Preview : public Component {
public:
    /// Shows a template by its name, like "UICouponDlg", or by its path. Returns false and logs if there is
    /// none.
    static bool Open(const std::string& name);

    unsigned Phases() const override { return kPhaseUpdate; }
    void OnUpdate() override;

private:
    void Show();

    std::string m_path;
    int64_t m_saved = 0;
    double m_nextLook = 0;
};
