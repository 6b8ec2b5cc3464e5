# Most of a full build goes into reading the same headers again for each small source. join_sources() lets one compiler
# call read several of them, which takes a quarter of the time; join.awk tells which ones go together.
function(join_sources target)
  get_target_property(sources ${target} SOURCES)
  string(REPLACE "${CMAKE_SOURCE_DIR}/" "" sources "${sources}")  # so that other checkouts find the same in the compiler's cache
  execute_process(COMMAND awk -f tools/join.awk ${sources} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
                  OUTPUT_VARIABLE groups COMMAND_ERROR_IS_FATAL ANY)
  cmake_language(EVAL CODE "${groups}")
  set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${sources} tools/join.awk)
endfunction()
