# The sheets of content/ become the tables' assets. A mistake in one stops the build.
add_executable(ImportTables tools/ImportTables.cpp)
target_link_libraries(ImportTables PRIVATE engine game)

file(GLOB sheets CONFIGURE_DEPENDS content/*.csv content/*.json)
set(tables_made ${CMAKE_BINARY_DIR}/tables.made)
add_custom_command(
  OUTPUT ${tables_made}
  COMMAND ImportTables content ${ASSETS_BUILT} ${FIRST_LANGUAGE}
  COMMAND ${CMAKE_COMMAND} -E touch ${tables_made}
  DEPENDS ImportTables ${sheets}
  WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  COMMENT "Importing the sheets of content/" VERBATIM)
add_custom_target(table_assets DEPENDS ${tables_made})
add_dependencies(assets table_assets)
