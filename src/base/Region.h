#pragma once

/// The columns of the texts, and the servers' regions.
enum class eLANGUAGE { korea, taiwan, hongkong };

/// The servers that a version manifest names.
enum class eIP_TYPE { test, live, review };
