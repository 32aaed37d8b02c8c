# The game as players get it, without dev/ and the gallery. `./run ship FOLDER` builds and installs it.
add_executable(zibbaroo src/main.cpp)
target_compile_definitions(zibbaroo PRIVATE SHIPPING)
target_link_libraries(zibbaroo PRIVATE engine game)
add_dependencies(zibbaroo assets)

install(TARGETS zibbaroo DESTINATION .)
install(DIRECTORY ${ASSETS_SOURCE}/ ${ASSETS_BUILT}/ DESTINATION assets
  PATTERN "*.svg" EXCLUDE PATTERN "*.png" EXCLUDE PATTERN "*.md" EXCLUDE PATTERN "Gallery" EXCLUDE
  PATTERN "SampleScene.json" EXCLUDE)
install(FILES docs/libraries.md DESTINATION .)
