#pragma once
#include <cstdint>

class Entity;

/// The rule by which a picker accepts a place. This one accepts all, also the empty ones.
class TargetSelectCon {
public:
    virtual ~TargetSelectCon() = default;
    virtual bool IsSelectable(Entity*) const { return true; }
};

class TargetSelectCon_EntityLive : public TargetSelectCon {
public:
    bool IsSelectable(Entity* entity) const override;
};

/// Accepts the living creatures of the player's collection. The result of a fusion is not one of them.
class TargetSelectCon_OwnedEntity : public TargetSelectCon {
public:
    bool IsSelectable(Entity* entity) const override;
};

/// Accepts the owned creatures that have a higher form of that grade and have not evolved in this battle.
class TargetSelectCon_EvolveEntity : public TargetSelectCon_OwnedEntity {
public:
    explicit TargetSelectCon_EvolveEntity(int32_t grade);
    bool IsSelectable(Entity* entity) const override;

private:
    int32_t m_grade;
};
