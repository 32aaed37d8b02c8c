#!/bin/sh
# cached.sh COMPILER ARGUMENT...: compiles through ccache, with settings that let all checkouts on a machine share
# one cache, precompiled headers included.
export CCACHE_BASEDIR="${0%/cmake/*}" CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1 CCACHE_INODECACHE=1
export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime

# ccache counts an outdated precompiled header as an input of the new one. Each checkout would then get a
# different one, and none of the files that use it would be shared.
for source; do :; done
case $source in *cmake_pch.hxx.cxx) rm -f "${source%.cxx}.gch" ;; esac

exec ccache "$@"
