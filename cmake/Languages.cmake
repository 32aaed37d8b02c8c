# `./run --language=korea` builds the target korea: what would differ among the assets if that language came
# first. The programs find its folder through MORE_ASSETS.
foreach(language english korea taiwan hongkong)
  set(folder ${CMAKE_BINARY_DIR}/languages/${language})
  set(pictures)
  rasterise_lettering(${language} ${folder})
  add_custom_target(${language}
    COMMAND ImportTables content ${folder} ${language}
    DEPENDS ${pictures}
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} VERBATIM)
endforeach()
