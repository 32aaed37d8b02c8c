#pragma once
#include "engine/core/SceneObject.h"

/// Base of the game's behaviours. "Open" always means that the own object is active, whatever its parents
/// are. The engine never calls UpdateLogic: the owner does, once per frame.
class MonoBase : public Component {
public:
    virtual bool isOpen() const { return IsAlive() && Object()->IsActive(); }
    virtual void Open() { Object()->SetActive(true); }
    virtual void Close() { Object()->SetActive(false); }
    virtual void UpdateLogic() {}
    /// Opens it with made-up values, for whoever looks at its template alone.
    virtual void OpenSample() { Open(); }

    /// Wraps a callback that somebody else keeps (a request, a message box, a command) so that it does
    /// nothing once this behaviour is destroyed.
    ///
    ///     popup->OpenMsg_Ok(text, Guard([this] { ResetData(); }));
    template <class Callback>
    auto Guard(Callback callback) {
        return [self = Ref<MonoBase>(this), callback](auto... values) {
            if (self) callback(values...);
        };
    }
};
