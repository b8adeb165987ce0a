# How everything is compiled and linked, whatever the target.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR}/bin)

# Class lists take the offsets of members of classes with virtual functions, which both compilers support.
add_compile_options(-Wall -Wextra -Wconversion -Wno-invalid-offsetof -Wno-missing-field-initializers
                    $<$<BOOL:${VEXHOLLOW_STRICT}>:-Werror>)
# g++'s plain -Wshadow also objects to an enumerator that is named like a class, and stored names cannot change.
add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wshadow=local>)
# clang's -Wconversion includes a check that g++'s leaves out.
add_compile_options($<$<CXX_COMPILER_ID:Clang>:-Wno-sign-conversion>)
# A fused multiply-add rounds differently, and a battle must give the same numbers on every device.
add_compile_options(-ffp-contract=off -fno-math-errno)
add_compile_options(-ffile-prefix-map=${PROJECT_SOURCE_DIR}=.)

if(VEXHOLLOW_SANITIZE)
    add_compile_options(-fsanitize=address,undefined,float-cast-overflow -fno-sanitize=vptr -fno-sanitize-recover=all)
    add_link_options(-fsanitize=address,undefined)
    # With the sanitizers' data the game takes half a gigabyte, and there is a test program for each folder.
    set(BUILD_SHARED_LIBS ON)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER ${PROJECT_SOURCE_DIR}/cmake/compile-cached ${PROJECT_SOURCE_DIR})
    if(CMAKE_CXX_COMPILER_ID STREQUAL Clang)
        # CMake's own form also names the header by its absolute path, which no second checkout shares.
        set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)
    endif()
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

# With VEXHOLLOW_BATCHES, compiles up to eight sources of one folder as one file. So two files of one folder must not
# use the same file-local name. CMake's own unity builds name each source by its absolute path, which no second checkout
# shares in the compiler's cache.
function(build_in_batches target)
    if(NOT VEXHOLLOW_BATCHES)
        return()
    endif()
    # g++ takes each source of a batch for a header, and warns of its file-local types.
    target_compile_options(${target} PRIVATE $<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>)
    get_target_property(sources ${target} SOURCES)
    list(FILTER sources INCLUDE REGEX "\\.cpp$")
    set_source_files_properties(${sources} PROPERTIES HEADER_FILE_ONLY ON)
    foreach(source ${sources})
        cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${PROJECT_SOURCE_DIR})
        cmake_path(GET source PARENT_PATH folder)
        string(MAKE_C_IDENTIFIER ${folder} folder)
        list(APPEND seen_in_${folder} ${source})
        list(LENGTH seen_in_${folder} count)
        math(EXPR batch "(${count} - 1) / 8")
        list(APPEND batches ${folder}_${batch})
        string(APPEND includes_of_${folder}_${batch} "#include \"${source}\"\n")
    endforeach()
    list(REMOVE_DUPLICATES batches)
    foreach(batch ${batches})
        set(file ${PROJECT_BINARY_DIR}/batches/${batch}.cpp)
        file(CONFIGURE OUTPUT ${file} CONTENT "${includes_of_${batch}}" @ONLY)
        target_sources(${target} PRIVATE ${file})
    endforeach()
endfunction()
