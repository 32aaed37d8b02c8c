#pragma once
#include <functional>
#include <map>

/// The device's runtime permissions. This base is for platforms that have none: everything is allowed.
class Permission {
public:
    enum class ePermission { CAMERA };
    using Action = std::function<void()>;

    virtual ~Permission() = default;
    virtual bool IsPermitted(ePermission) { return true; }
    virtual bool CheckPemissions() { return true; }
    virtual void RequestPermission(ePermission, Action /*onAllow*/, Action /*onDeny*/,
                                   Action /*onDenyAndNeverAskAgain*/) {}
    virtual void RequestPermissionList() {}
    virtual void OpenGuideBox() {}
    virtual void Init() {}

    /// Returns the number with which the listener is removed.
    int AddOnAllPermissionCheck(Action listener) {
        OnAllPermissionCheck[++m_lastListener] = std::move(listener);
        return m_lastListener;
    }
    void RemoveOnAllPermissionCheck(int listener) { OnAllPermissionCheck.erase(listener); }
    void OnCompletePermission() {
        for (const auto& [number, listener] : std::map(OnAllPermissionCheck)) listener();
    }

private:
    std::map<int, Action> OnAllPermissionCheck;
    int m_lastListener = 0;
};

class IOSPermission : public Permission {};
