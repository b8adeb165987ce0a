# How everything is compiled and linked, whatever the target.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/bin)

# Class lists take the offsets of members of classes with virtual functions, which both compilers support.
add_compile_options(-Wall -Wextra -Wconversion -Wno-invalid-offsetof -Wno-missing-field-initializers
                    $<$<BOOL:${HOLDOUT_STRICT}>:-Werror>)
# g++'s plain -Wshadow also objects to an enumerator that is named like a class, and stored names cannot change.
add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wshadow=local>)
# A fused multiply-add rounds differently, and a battle must give the same numbers on every device.
add_compile_options(-ffp-contract=off -fno-math-errno)
add_compile_options(-ffile-prefix-map=${PROJECT_SOURCE_DIR}=.)

if(HOLDOUT_SANITIZE)
    add_compile_options(-fsanitize=address,undefined,float-cast-overflow -fno-sanitize=vptr -fno-sanitize-recover=all)
    add_link_options(-fsanitize=address,undefined)
endif()

# Paths are made relative to the checkout, so that a second checkout reuses the first one's objects.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER
        env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_INODECACHE=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

# Thin archives only name their objects: one changed file does not copy hundreds.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcsT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qsT <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_FINISH "")

# Sets `result` to every source file at or below `folder`: a new file needs no entry in any list.
function(sources_below folder result)
    file(GLOB_RECURSE found CONFIGURE_DEPENDS ${folder}/*.cpp)
    set(${result} ${found} PARENT_SCOPE)
endfunction()
