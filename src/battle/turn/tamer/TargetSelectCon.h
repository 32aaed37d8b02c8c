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

/// Accepts the creatures below a grade that have not evolved in this battle.
class TargetSelectCon_EvolveEntity : public TargetSelectCon {
public:
    explicit TargetSelectCon_EvolveEntity(int32_t grade);
    bool IsSelectable(Entity* entity) const override;

private:
    int32_t m_grade;
};
