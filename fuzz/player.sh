#!/usr/bin/env bash
# fuzz/player.sh TESTS: lets the random player play SEEDS runs of PRESSES presses from SEED on, JOBS at a time.
# Each run has a process of its own, so that a crash ends only that run and its seed repeats it exactly.
set -euo pipefail
if [ -n "${SEED:-}" ]; then seeds=${SEEDS:-1}; else seeds=${SEEDS:-200}; fi
first=${SEED:-0}
export tests=$1 PRESSES=${PRESSES:-5000} logs
logs=$(mktemp -d)
trap 'rm -r "$logs"' EXIT

play() {  # play SEED
    local status=0
    (
        ulimit -t $((60 + PRESSES / 5))  # seconds of the processor, after which the game counts as hung
        SEED=$1 SEEDS=1 TALLY=1 "$tests" --gtest_brief=1 --gtest_filter='*RandomPlayer*'
    ) >"$logs/$1" 2>&1 || status=$?
    [ $status = 0 ] && [ -z "${TRACE:-}" ] && return
    local report
    report=$(grep -vE '^(missed|presses) ' "$logs/$1")
    if [ $status != 0 ]; then
        report+=$'\n'"FAILED with status $status. To repeat it: ${SANITIZE:+SANITIZE=1 }SEED=$1 PRESSES=$PRESSES ./run fuzz player"
        echo "failed $1" >>"$logs/$1"
    fi
    printf '%s\n\n' "$report"
}
export -f play
seq "$first" $((first + seeds - 1)) | xargs -P "${JOBS:-$(nproc)}" -I{} bash -c 'play {}'

never() {  # never KIND: what every run that came to its end has missed
    cat "$logs"/* | awk -v kind="$1" '
        $1 == "presses" { ++runs }
        $1 == "missed" && $2 == kind { ++missed[$3] }
        END { for (name in missed) if (missed[name] == runs) print name }' | sort
}
tell() { echo "$1: $(paste -sd' ' | grep . || echo none)" | fold -sw 110; }
closed=$(sed 's/ *#.*//' "$(dirname "$0")/player-no-way-in.txt" | tr ' ' '\n' | grep . | sort)
comm -23 <(never dialog) <(echo "$closed") | tell "Dialogs never reached"
comm -12 <(never dialog) <(echo "$closed") | tell "Dialogs to which the game has no way (fuzz/player-no-way-in.txt)"
never battle | tell "Kinds of battle never fought to the end"
never request | tell "Requests never sent"
cat "$logs"/* | awk -v runs="$seeds" '
    $1 == "presses" { presses += $2 }
    $1 == "failed" { failed = failed " " $2 }
    END { print presses + 0 " presses in " runs " runs. " (failed ? "FAILED seeds:" failed : "No finding."); exit failed != "" }'
