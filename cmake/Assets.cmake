# What ships: the files of assets/ as they stand, and what the build makes of the drawings and sheets.
# The program looks in both folders.
set(ASSETS_SOURCE ${CMAKE_SOURCE_DIR}/assets)
set(ASSETS_BUILT ${CMAKE_BINARY_DIR}/assets)

# Drawings become pictures at twice their size, for sharp screens.
file(GLOB_RECURSE drawings RELATIVE ${ASSETS_SOURCE} CONFIGURE_DEPENDS ${ASSETS_SOURCE}/*.svg)
set(pictures)
foreach(drawing ${drawings})
  string(REGEX REPLACE "svg$" "png" picture ${ASSETS_BUILT}/${drawing})
  add_custom_command(OUTPUT ${picture}
    COMMAND ${CMAKE_SOURCE_DIR}/cmake/rasterise.sh ${ASSETS_SOURCE}/${drawing} ${picture}
    DEPENDS ${ASSETS_SOURCE}/${drawing} ${CMAKE_SOURCE_DIR}/cmake/rasterise.sh
    COMMENT "Drawing ${drawing}" VERBATIM)
  list(APPEND pictures ${picture})
endforeach()

add_custom_target(assets DEPENDS ${pictures})
set_source_files_properties(src/engine/app/App.cpp PROPERTIES COMPILE_DEFINITIONS
  "ASSETS_SOURCE=\"${ASSETS_SOURCE}\";ASSETS_BUILT=\"${ASSETS_BUILT}\"")
