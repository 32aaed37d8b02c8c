#pragma once
#include <vector>

#include "base/PooledRef.h"

class Entity;

/// How a battle creature is kept. It reads as null once the object is destroyed or stands for another
/// creature.
using EntityRef = PooledRef<Entity>;
using EntityList = std::vector<EntityRef>;
