/*
 * Passes its three arguments to the import and exits with 0 only if the returned text is empty.
 */
#include "tables/import/ImportTables.h"

#include <iostream>

int main(int count, char** words) {
    if (count != 4) {
        std::cerr << "Usage: ImportTables CONTENT_FOLDER ASSETS_FOLDER FIRST_LANGUAGE\n";
        return 2;
    }
    std::string mistakes = ImportTables(words[1], words[2], words[3]);
    std::cerr << mistakes;
    return mistakes.empty() ? 0 : 1;
}
