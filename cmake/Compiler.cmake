# Compiler flags, the compile cache and the precompiled headers.

option(TANDEM_SANITIZE "Build unoptimised, with the address and undefined-behaviour sanitizers" ON)

# The game's rules are exact in 32-bit floats: no fused operations, no fast-math.
set(TANDEM_FLAGS -std=c++20 -pthread -fPIE -ffp-contract=off -gline-tables-only
    -DGLM_FORCE_CTOR_INIT -DFMT_SHARED)
if(TANDEM_SANITIZE)
    set(sanitizers -fsanitize=address,undefined -fno-sanitize-recover=undefined)
    list(APPEND TANDEM_FLAGS -O0 -D_GLIBCXX_ASSERTIONS ${sanitizers})
    add_link_options(${sanitizers} -no-pie) # saves each test's process six million relocations
else()
    list(APPEND TANDEM_FLAGS -O2 -DNDEBUG)
endif()

# Paths are kept relative: ccache hands one checkout's objects to another, whose messages would name the wrong files.
string(REGEX MATCHALL "/" slashes ${PROJECT_SOURCE_DIR}/)
list(LENGTH slashes depth)
set(cut_paths -fsanitize-undefined-strip-path-components=)
add_compile_options(${TANDEM_FLAGS}
    -ffile-compilation-dir=. -ffile-prefix-map=${PROJECT_SOURCE_DIR}/= ${cut_paths}${depth}
    -Wall -Wextra -Wno-unused-parameter -Wno-missing-field-initializers
    -Wno-missing-designated-field-initializers -Wno-range-loop-construct
    -Wno-deprecated-declarations -Werror=unused-result -Werror=return-type -ferror-limit=12)
add_link_options(-pthread -fuse-ld=mold)

find_program(CCACHE ccache)
if(CCACHE)
    # ccache overlooks an escaped path in a list of dependencies, and would hand it to the other checkouts.
    if(NOT PROJECT_SOURCE_DIR MATCHES "[ #$]")
        set(shared_folder ${PROJECT_SOURCE_DIR})
    endif()
    # With large pages for its memory the compiler takes a quarter less time.
    set(memory glibc.malloc.hugetlb=1:glibc.malloc.top_pad=67108864)
    set(CMAKE_CXX_COMPILER_LAUNCHER env GLIBC_TUNABLES=${memory}
        CCACHE_BASEDIR=${shared_folder} CCACHE_IGNOREOPTIONS=${cut_paths}*
        CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_INODECACHE=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
endif()

# Precompiles cmake/<header> and sets <options> to the flags that use it.
#
# The header holds system headers only, and the result lives in the user's cache folder under a name made from all
# that goes into it. Every checkout therefore compiles against the same file, which is what lets ccache serve one
# checkout from another; CMake's own precompiled headers are tied to their build folder and defeat it.
function(tandem_precompile header options)
    file(READ ${PROJECT_SOURCE_DIR}/cmake/Precompiled.h text)
    if(NOT header STREQUAL "Precompiled.h")
        file(READ ${PROJECT_SOURCE_DIR}/cmake/${header} more)
        string(APPEND text "${more}")
    endif()
    execute_process(COMMAND dpkg-query -W libc6-dev libstdc++-*-dev libglm-dev libfmt-dev libgtest-dev
        OUTPUT_VARIABLE versions ERROR_QUIET)
    string(SHA1 key "${text} ${TANDEM_FLAGS} ${CMAKE_CXX_COMPILER_VERSION} ${versions}")

    set(folder $ENV{HOME}/.cache/tandem/precompiled/${key})
    file(LOCK ${folder} DIRECTORY GUARD FUNCTION)
    # The compiler refuses what it made before an update of itself or of any header in it.
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} ${TANDEM_FLAGS} -include-pch ${folder}/all.pch
        -Xclang -fmodules-validate-system-headers -fsyntax-only -x c++ /dev/null RESULT_VARIABLE refused ERROR_QUIET)
    if(refused)
        file(WRITE ${folder}/all.h "${text}")
        execute_process(COMMAND ${CMAKE_CXX_COMPILER} ${TANDEM_FLAGS} -x c++-header -fpch-instantiate-templates
            -Xclang -fno-pch-timestamp ${folder}/all.h -o ${folder}/all.pch COMMAND_ERROR_IS_FATAL ANY)
        execute_process(COMMAND sync ${folder}/all.h ${folder}/all.pch) # a power cut would leave them empty for good
    endif()
    if(${folder}/all.pch IS_NEWER_THAN ${folder}/cmake.lock) # one from a time when the clock ran ahead would never be old
        file(TOUCH ${folder}/all.pch)
    endif()
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/cmake/${header} ${folder}/all.pch)
    set(${options} -include-pch ${folder}/all.pch PARENT_SCOPE)
endfunction()
