# What makes a build fast is used when it is there: ccache, shared by all work trees that lie side by side, and a fast linker.
find_program(CCACHE ccache)
if(CCACHE)
  get_filename_component(above_work_trees ${CMAKE_SOURCE_DIR} DIRECTORY)
  set(CMAKE_CXX_COMPILER_LAUNCHER
    env CCACHE_BASEDIR=${above_work_trees} CCACHE_NOHASHDIR=1 CCACHE_INODECACHE=1 CCACHE_PCH_EXTSUM=1
    CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
  add_compile_options($<$<CXX_COMPILER_ID:GNU>:-fpch-preprocess>)
endif()

find_program(MOLD mold)
find_program(LLD ld.lld)
if(MOLD)
  add_link_options(-fuse-ld=mold)
elseif(LLD)
  add_link_options(-fuse-ld=lld)
endif()

# Archives only point at their objects. Their index takes seconds after each change, and mold never reads it.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcTS <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qTS <TARGET> <LINK_FLAGS> <OBJECTS>")
if(MOLD)
  set(CMAKE_CXX_ARCHIVE_FINISH "")
endif()

# A program isn't linked again because a shared library has changed; so the library itself must miss nothing.
set(CMAKE_LINK_DEPENDS_NO_SHARED ON)
string(APPEND CMAKE_SHARED_LINKER_FLAGS " -Wl,--no-undefined")

# The standard headers, and those given, are compiled once. Builds that nobody edits (CMAKE_UNITY_BUILD) take each
# folder as one unit, so the file-local names of a folder must differ.
function(compile_quickly target)
  target_precompile_headers(${target} PRIVATE
    <algorithm> <cmath> <coroutine> <functional> <map> <memory> <optional> <stdexcept> <string> <string_view>
    <unordered_map> <variant> <vector> ${ARGN})
  # No two precompiled headers have the same bytes, so ccache is told to judge one by this file instead.
  file(CONFIGURE OUTPUT CMakeFiles/${target}.dir/cmake_pch.hxx.gch.sum CONTENT "${CMAKE_CXX_COMPILER_VERSION} ${ARGN}\n")
  set_target_properties(${target} PROPERTIES UNITY_BUILD_MODE GROUP)
  get_target_property(sources ${target} SOURCES)
  foreach(source ${sources})
    get_filename_component(folder ${source} DIRECTORY)
    file(RELATIVE_PATH folder ${PROJECT_SOURCE_DIR} ${folder})
    string(MAKE_C_IDENTIFIER ${folder} unit)
    set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${unit})
  endforeach()
endfunction()
