#!/usr/bin/env bash
# Installs those Debian packages of the given lists that are missing.
set -uo pipefail
fail() { echo "install: $1" >&2; exit 1; }

missing=$(comm -23 <(sed 's/#.*//; /^ *$/d' "$@" | sort -u) <(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort))
[ -n "$missing" ] || exit 0
echo "Installing what is missing:" $missing
root=
[ "$(id -u)" = 0 ] || root=$(command -v sudo) || fail "sudo isn't there; install them as root"
$root apt-get update -qq || fail "the package lists can't be read"
DEBIAN_FRONTEND=noninteractive $root apt-get install -y -qq --no-install-recommends $missing >/dev/null || fail "the packages above couldn't be installed"
