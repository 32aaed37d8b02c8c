# The settings of a build: keys and addresses. They go into the program and nowhere else, no log included.
# A release names a file of its own: SETTINGS=FILE ./run ship
set(BUILD_SETTINGS ${CMAKE_SOURCE_DIR}/config/build.json CACHE FILEPATH "keys and addresses of this build")
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${BUILD_SETTINGS})
file(READ ${BUILD_SETTINGS} settings)
string(JSON FIRST_LANGUAGE GET "${settings}" firstLanguage)
if(NOT FIRST_LANGUAGE MATCHES "^(english|korea|taiwan|hongkong)$")
  message(FATAL_ERROR "${BUILD_SETTINGS}: firstLanguage must be english, korea, taiwan or hongkong")
endif()
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/generated/BuildSettingsText.cpp @ONLY CONTENT
  "extern const char* const kBuildSettings = R\"json(@settings@)json\";\n")
set(BUILD_SETTINGS_SOURCE ${CMAKE_BINARY_DIR}/generated/BuildSettingsText.cpp)
