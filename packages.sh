# Sourced by ./play and ./check: installs what this machine lacks. Debian 12 or 13.
packages="clang-19 libclang-rt-19-dev libstdc++-12-dev cmake ninja-build ccache mold pkg-config libsdl2-dev
  libepoxy-dev libgles-dev libegl1 libgl1-mesa-dri libfreetype-dev libharfbuzz-dev libvorbis-dev libpng-dev
  libturbojpeg0-dev libstb-dev libglm-dev librecast-dev libbullet-dev libcurl4-openssl-dev libsimdjson-dev
  libssl-dev libzip-dev zlib1g-dev libbz2-dev libtsl-ordered-map-dev libcpp-httplib-dev libgtest-dev
  libbenchmark-dev python3 ca-certificates
  fonts-yrsa-rasa fonts-cabin fonts-noto-cjk fonts-noto-cjk-extra"

# Asked again only after a change of the system's packages: dpkg takes a second to say that all is there.
build=$(dirname "$BASH_SOURCE")/build stamp=$build/packages
if [ /var/lib/dpkg/status -nt "$stamp" ] || [ "$BASH_SOURCE" -nt "$stamp" ]; then
  missing=$(for name in $packages; do
    dpkg-query -W -f='${db:Status-Status}\n' "$name" 2>/dev/null | grep -qx installed || echo "$name"
  done)
  if [ -n "$missing" ]; then
    echo "Installing as root:" $missing
    as_root=$([ "$(id -u)" = 0 ] || echo sudo)
    $as_root apt-get update -qq &&
      $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends $missing >/dev/null ||
      exit 1
  fi
  # What was precompiled with other headers of the system fits no source any more.
  headers=$(dpkg-query -W '*-dev')
  [ "$headers" = "$(cat "$stamp" 2>/dev/null)" ] || rm -f "$build"/*/CMakeFiles/*/cmake_pch.hxx.pch
  mkdir -p "$build" && echo "$headers" >"$stamp"
fi

# Who moves the folder builds anew: what was built names the old place.
for cache in "$build"/*/CMakeCache.txt; do
  [ -e "$cache" ] || break
  home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$cache")
  [ "$home" -ef "$(dirname "$BASH_SOURCE")" ] || rm -rf "$(dirname "$cache")"
done
