#!/usr/bin/env bash
# What ./run and ./test share: install what is missing, configure, build, start.
set -uo pipefail
caller=$PWD
cd "$(dirname "$(readlink -f "$0")")/.." || exit 1
what=$1
shift
fail() { echo "$what: $1" >&2; exit 1; }

cmake/install.sh cmake/packages.txt || exit 1

showProgress() { # on a terminal, how far it is; anywhere, what went wrong
	local line isShown=
	while IFS= read -r line; do
		case $line in
		*error* | *warning* | *FAILED*) echo "$line" ;;
		'['*/*']'*) [ ! -t 2 ] || { isShown=1; printf '\rBuilding %s ' "${line%%]*}]"; } ;;
		esac
	done >&2
	[ -z "$isShown" ] || printf '\r\033[K' >&2
}

jobs=${JOBS:-$(nproc)}
clang=(-DCMAKE_C_COMPILER=clang -DCMAKE_CXX_COMPILER=clang++) # the phones' compiler, which also builds this in half the time
configure() { # folder, options
	folder=$1 log=$1/build.log
	shift
	[ "$(cat "$folder/options" 2>/dev/null)" = "$*" ] || rm -rf "$folder" # it was made for others
	mkdir -p "$folder"
	echo "$*" >"$folder/options"
	if [ -e "$folder/build.ninja" ]; then # it knows by itself when it is out of date
		cmake --build "$folder" --target build.ninja
	else
		cmake -S . -B "$folder" -G Ninja "$@"
	fi >"$log" 2>&1 || { tail -n 40 "$log" >&2; fail "configuring failed, see $log"; }
}
build() { # targets
	cmake --build "$folder" -j "$jobs" --target "$@" 2>&1 | tee "$log" | showProgress
	[ "${PIPESTATUS[0]}" = 0 ] || { tail -n 20 "$log" >&2; fail "building failed, see $log"; }
}

case $what in
test)
	cmake/install.sh tests/packages.txt || exit 1
	configure build/test "${clang[@]}" -DCMAKE_BUILD_TYPE=Debug -DQOV_SANITIZE=address,undefined,float-cast-overflow
	programs=$(ctest --test-dir build/test -N "$@" 2>/dev/null | sed -n 's/^ *Test *#[0-9]*: \([^:]*\):.*/test_\1/p' | sort -u)
	[ -n "$programs" ] || fail "no test has such a name"
	if [ $# = 0 ]; then build all; else build $programs; fi
	export ASAN_OPTIONS=${ASAN_OPTIONS:-detect_stack_use_after_return=0}
	export SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=dummy DBUS_SESSION_BUS_ADDRESS=disabled: # nothing of the user's desktop
	ctest --test-dir build/test -j "$jobs" --output-on-failure --no-tests=error "$@" || fail "tests failed"
	# What uses threads once more. The thread sanitizer can't run where newer kernels may put programs, unless they are told not to.
	[[ $programs != *test_threads* ]] ||
		exec $(setarch -R true 2>/dev/null && echo setarch -R) cmake/build.sh threads "$@"
	;;
threads)
	configure build/threads -DCMAKE_BUILD_TYPE=Debug -DQOV_SANITIZE=thread
	build test_threads
	SOCKET_ROUNDS=${SOCKET_ROUNDS:-100} ctest --test-dir build/threads -j "$jobs" --output-on-failure "$@" || fail "the thread sanitizer's tests failed"
	;;
run)
	configure build/run "${clang[@]}" -DCMAKE_BUILD_TYPE=RelWithDebInfo -DQOV_TESTS=OFF
	build qov_desktop
	game=$PWD/build/run/desktop/qov_desktop
	cd "$caller" && exec "$game" "$@" # the files that it is given lie there
	;;
esac
