# The message schemas become C++ while building; the generated headers are never committed.
find_program(FLATC flatc REQUIRED)
set(PROTOCOL_GENERATED ${CMAKE_BINARY_DIR}/generated)
file(GLOB protocol_schemas CONFIGURE_DEPENDS src/protocol/*.fbs)
set(protocol_headers)
foreach(schema ${protocol_schemas})
  get_filename_component(name ${schema} NAME_WE)
  set(header ${PROTOCOL_GENERATED}/protocol/${name}_generated.h)
  add_custom_command(
    OUTPUT ${header}
    COMMAND ${FLATC} --cpp --scoped-enums --no-warnings --gen-name-strings --cpp-field-case-style upper
            -I ${CMAKE_SOURCE_DIR}/src/protocol -o ${PROTOCOL_GENERATED}/protocol ${schema}
    DEPENDS ${protocol_schemas} VERBATIM)
  list(APPEND protocol_headers ${header})
endforeach()
add_custom_target(protocol_headers DEPENDS ${protocol_headers})
add_library(protocol_schema INTERFACE)
add_dependencies(protocol_schema protocol_headers)
target_include_directories(protocol_schema SYSTEM INTERFACE ${PROTOCOL_GENERATED})
