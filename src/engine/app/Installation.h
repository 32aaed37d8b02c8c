#pragma once
#include <string>
#include <vector>

/// The files that come with the program. They lie beside it, wherever it is started from.
class Installation {
public:
    /// Returns the folders of the built-in assets, later ones replacing earlier ones. An installed game has
    /// only "assets"; a build folder also has "assets-source", a link to the files that need no building.
    /// The environment may name one more in MORE_ASSETS: `./run --language` keeps its texts there.
    static std::vector<std::string> AssetFolders();
    /// Returns a message for the player if the running application lacks its assets or fonts, else "".
    static std::string Problem();
};
