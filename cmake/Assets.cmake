# What ships: the files of assets/ as they stand, and what the build makes of the drawings and sheets.
# The program looks in both folders.
set(ASSETS_SOURCE ${CMAKE_SOURCE_DIR}/assets)
set(ASSETS_BUILT ${CMAKE_BINARY_DIR}/assets)
add_custom_target(assets)
set_source_files_properties(src/engine/app/App.cpp PROPERTIES COMPILE_DEFINITIONS
  "ASSETS_SOURCE=\"${ASSETS_SOURCE}\";ASSETS_BUILT=\"${ASSETS_BUILT}\"")
