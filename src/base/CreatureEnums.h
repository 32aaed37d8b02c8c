#pragma once

enum class eTEAM { user, monster };

/// sol beats lun, lun beats ter, ter beats sol.
enum class eATTRI { none = -1, sol = 0, lun = 1, ter = 2, un = 3 };

/// The places of a creature that things are attached to.
enum class eDUMMY { npc, around, center, hud, attack, attack_1, attack_2, worldCenter, max };

enum class eNPC_MODEL { normal_3d, spine_2d };

/// How a creature that faces the other way is shown: by animations named "r-...", by the skin "R", or both.
enum class eANIMATION_TYPE { none, ani, skin, skin_ani };

/// Whether a skill's projectile passes through what it hits.
enum class ePIERCE { pierce, nonpierce };

enum class eQSLOT_TYPE { none, skill, item };

/// Which picture of a tamer a widget shows.
enum class eICON_TYPE { icon, slot, main, pvp };
