# Read by ctest before each run, with `program`, `long_cases` and `gallery` set: adds the tests of that program.
#
# A process costs more than a second to start and end, so the short cases of a suite share one. The long cases have one
# each and go first, then the suites, the largest ahead. The gallery has hundreds of cases, which share a few processes.

function(list_cases variable filter)
    execute_process(COMMAND ${program} --gtest_list_tests --gtest_filter=${filter}
        OUTPUT_VARIABLE lines COMMAND_ERROR_IS_FATAL ANY)
    string(REGEX REPLACE " *#[^\n]*|  DISABLED_[^\n]*" "" lines "${lines}") # the first are the values of parameters
    string(REGEX MATCHALL "[^\n]+" lines "${lines}")
    set(${variable} ${lines} PARENT_SCOPE)
endfunction()

list_cases(lines "${long_cases}")
foreach(line IN LISTS lines)
    if(line MATCHES "^  (.+)")
        add_test("${suite}${CMAKE_MATCH_1}" ${program} "--gtest_filter=${suite}${CMAKE_MATCH_1}")
        set_tests_properties("${suite}${CMAKE_MATCH_1}" PROPERTIES COST 1000)
    elseif(line MATCHES "\\.$")
        set(suite ${line})
    endif()
endforeach()

set(parts 24)
foreach(part RANGE 1 ${parts})
    math(EXPR index "${part} - 1")
    add_test("Gallery.${part}of${parts}" ${program} "--gtest_filter=${gallery}")
    set_tests_properties("Gallery.${part}of${parts}" PROPERTIES
        COST 1000 ENVIRONMENT "GTEST_TOTAL_SHARDS=${parts};GTEST_SHARD_INDEX=${index}")
endforeach()

list_cases(lines "-${gallery}:${long_cases}")
foreach(line IN LISTS lines)
    if(line MATCHES "^  ")
        math(EXPR count "${count} + 1")
        set_tests_properties(${suite} PROPERTIES COST ${count})
    elseif(line MATCHES "^(.+)\\.$")
        set(suite ${CMAKE_MATCH_1})
        set(count 0)
        add_test(${suite} ${program} "--gtest_filter=${suite}.*-${long_cases}")
    endif()
endforeach()
