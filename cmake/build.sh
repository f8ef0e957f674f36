#!/usr/bin/env bash
# What ./run and ./test share: install what is missing, configure, build, start.
set -uo pipefail
cd "$(dirname "$(readlink -f "$0")")/.." || exit 1
what=$1
shift
fail() { echo "$what: $1" >&2; exit 1; }

missing=$(sed 's/#.*//' cmake/packages.txt | while read -r package; do
	[ -z "$package" ] || dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || echo "$package"
done)
if [ -n "$missing" ]; then
	echo "Installing what is missing:" $missing
	root=
	[ "$(id -u)" = 0 ] || root=sudo
	$root apt-get update -qq || fail "the package lists can't be read"
	DEBIAN_FRONTEND=noninteractive $root apt-get install -y -qq --no-install-recommends $missing >/dev/null || fail "the packages above couldn't be installed"
fi

jobs=${JOBS:-$(nproc)}
build() { # folder, targets, options
	local folder=$1 targets=$2 log
	shift 2
	log=$folder/build.log
	mkdir -p "$folder"
	cmake -S . -B "$folder" -G Ninja "$@" >"$log" 2>&1 || { tail -n 40 "$log" >&2; fail "configuring failed, see $log"; }
	cmake --build "$folder" -j "$jobs" --target $targets 2>&1 | tee "$log" | grep -E --line-buffered 'error|warning|FAILED' >&2
	[ "${PIPESTATUS[0]}" = 0 ] || { tail -n 20 "$log" >&2; fail "building failed, see $log"; }
}

case $what in
test)
	build build/test all -DCMAKE_BUILD_TYPE=Debug -DQOV_SANITIZE=address,undefined
	export ASAN_OPTIONS=${ASAN_OPTIONS:-detect_stack_use_after_return=0}
	export SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=dummy
	ctest --test-dir build/test -j "$jobs" --output-on-failure --no-tests=error "$@" || fail "tests failed"
	# What uses threads once more. The thread sanitizer can't run where newer kernels may put programs, unless they are told not to.
	[[ $(ctest --test-dir build/test -N "$@") != *' threads:'* ]] ||
		exec $(setarch -R true 2>/dev/null && echo setarch -R) cmake/build.sh threads "$@"
	;;
threads)
	build build/threads test_threads -DCMAKE_BUILD_TYPE=Debug -DQOV_SANITIZE=thread
	SOCKET_ROUNDS=${SOCKET_ROUNDS:-100} ctest --test-dir build/threads -j "$jobs" --output-on-failure "$@" || fail "the thread sanitizer's tests failed"
	;;
run)
	build build/run qov_desktop -DCMAKE_BUILD_TYPE=RelWithDebInfo -DQOV_TESTS=OFF
	exec build/run/desktop/qov_desktop "$@"
	;;
esac
