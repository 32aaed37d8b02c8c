# The stand-in for the servers (standin/README.md). Tests always have it; the client only if the build's
# settings say "standIn": true.
file(GLOB standin_sources CONFIGURE_DEPENDS standin/*.cpp standin/handlers/*.cpp)
add_library(standin_library OBJECT ${standin_sources})
target_include_directories(standin_library PUBLIC ${CMAKE_SOURCE_DIR})
target_link_libraries(standin_library PUBLIC protocol_schema)
target_precompile_headers(standin_library PRIVATE ${STANDARD_HEADERS} <flatbuffers/flatbuffers.h>)

# What connects the running game to it.
room(standin_link src/dev/standin)
target_link_libraries(standin_link PUBLIC standin_library)
target_compile_definitions(standin_link PUBLIC STAND_IN)
set(STAND_IN_LIBRARIES standin_library standin_link)

string(JSON STAND_IN ERROR_VARIABLE not_set GET "${settings}" standIn)
