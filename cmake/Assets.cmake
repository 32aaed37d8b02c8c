# What ships: the files of assets/ as they stand, and what the build makes of the drawings and sheets.
# The program finds both beside itself (src/engine/app/Installation.h).
set(ASSETS_SOURCE ${CMAKE_SOURCE_DIR}/assets)
set(ASSETS_BUILT ${CMAKE_BINARY_DIR}/assets)

# The game loads each picture in a packed form, which is many times quicker to read than PNG.
add_executable(pack_picture tools/PackPicture.cpp src/engine/gfx/PackedPicture.cpp)
target_link_libraries(pack_picture PRIVATE PNG::PNG)
function(pack picture)
  string(REGEX REPLACE "png$" "pix" packed ${picture})
  get_filename_component(name ${picture} NAME)
  add_custom_command(OUTPUT ${packed}
    COMMAND pack_picture ${picture} ${packed}
    DEPENDS ${picture} pack_picture
    COMMENT "Packing ${name}" VERBATIM)
  set(pictures ${pictures} ${packed} PARENT_SCOPE)
endfunction()

# Drawings become pictures at twice their size, for sharp screens.
function(rasterise drawing picture)
  add_custom_command(OUTPUT ${picture}
    COMMAND ${CMAKE_SOURCE_DIR}/cmake/rasterise.sh ${ASSETS_SOURCE}/${drawing} ${picture}
    DEPENDS ${ASSETS_SOURCE}/${drawing} ${CMAKE_SOURCE_DIR}/cmake/rasterise.sh
    COMMENT "Drawing ${drawing}" VERBATIM)
  pack(${picture})
  set(pictures ${pictures} PARENT_SCOPE)
endfunction()

file(GLOB_RECURSE drawings RELATIVE ${ASSETS_SOURCE} CONFIGURE_DEPENDS ${ASSETS_SOURCE}/*.svg)
set(pictures)
foreach(drawing ${drawings})
  file(STRINGS ${ASSETS_SOURCE}/${drawing} figure REGEX "data-(ground|parts)=" LIMIT_COUNT 1)
  if(figure MATCHES "data-ground")
    list(APPEND figures ${drawing})
  endif()
  if(figure OR drawing MATCHES "_(english|korea)\\.svg$")
    continue()
  endif()
  string(REGEX REPLACE "svg$" "png" picture ${ASSETS_BUILT}/${drawing})
  rasterise(${drawing} ${picture})
endforeach()

# A drawing with words exists as NAME_english, NAME_korea and NAME_hr (Chinese). The game asks for NAME_kr in
# its first language, so that picture is made from the drawing of the language that comes first.
function(rasterise_lettering language folder)
  string(REGEX REPLACE "taiwan|hongkong" "hr" ending ${language})
  foreach(drawing ${drawings})
    if(drawing MATCHES "(.*)_${ending}\\.svg$")
      rasterise(${drawing} ${folder}/${CMAKE_MATCH_1}_kr.png)
    endif()
  endforeach()
  set(pictures ${pictures} PARENT_SCOPE)
endfunction()
rasterise_lettering(${FIRST_LANGUAGE} ${ASSETS_BUILT})

# Figures (drawings that say where they stand, data-ground) become skeletons, and icons of their heads: docs/skeletons.md.
add_executable(figure tools/Figure.cpp)
find_package(pugixml REQUIRED)
target_link_libraries(figure PRIVATE PNG::PNG pugixml::pugixml)
target_compile_options(figure PRIVATE -O2)
foreach(drawing ${figures})
  string(REGEX REPLACE "\\.svg$" "" figure ${ASSETS_BUILT}/${drawing})
  set(sources ${ASSETS_SOURCE}/${drawing})
  set(base ${ASSETS_SOURCE}/${drawing})
  while(base)  # and what it takes from others
    file(STRINGS ${base} from REGEX "data-from=" LIMIT_COUNT 1)
    get_filename_component(folder ${base} DIRECTORY)
    set(base)
    if(from MATCHES "data-from=[\"']([^\"']+)")
      set(base ${folder}/${CMAKE_MATCH_1}.svg)
      list(APPEND sources ${base})
    endif()
  endwhile()
  string(REGEX REPLACE "svg$" "png" icon ${ASSETS_BUILT}/Icon/${drawing})
  add_custom_command(OUTPUT ${figure}.png ${figure}.rig ${icon}
    COMMAND figure ${ASSETS_SOURCE}/${drawing} ${figure} ${icon}
    DEPENDS ${sources} figure
    COMMENT "Drawing ${drawing}" VERBATIM)
  pack(${figure}.png)
  pack(${icon})
endforeach()

add_custom_target(assets DEPENDS ${pictures})
file(CREATE_LINK ${ASSETS_SOURCE} ${CMAKE_BINARY_DIR}/assets-source SYMBOLIC)
