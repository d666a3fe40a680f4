# Read by play, test and publish: sees to all that the game needs before it is built, then builds it. Wants no password and no answer.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1 DOTNET_NOLOGO=1 MSBUILDDISABLENODEREUSE=1

if ! dotnet --list-sdks 2>/dev/null | grep -qE '^[1-9][0-9]\.'; then
    echo "Tolvanor needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2
    exit 1
fi

# .NET itself needs certificates, libssl and ICU, a window and OpenGL the others. Servers and bare containers lack them.
lacking() {
    local known library
    [ -n "$(ls /etc/ssl/certs 2>/dev/null)" ] || printf ' certificates'
    known=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p 2>/dev/null) || return 0       # this system keeps no list of them
    for library; do
        case $known in *"$library"*) ;; *) printf ' %s' "$library" ;; esac
    done
}
if [ "$(uname)" = Linux ]; then
    builds="libssl.so libicuuc.so"
    missing=$(lacking $builds libEGL.so.1 libGL.so.1 libX11.so.6 libXext.so.6 libXcursor.so.1 libXi.so.6 libXrandr.so.2 libxkbcommon.so.0)
    if [ -n "$missing" ]; then
        install=
        if command -v apt-get >/dev/null; then
            # The first two bring libssl and ICU, whose own names change with each release.
            install="apt-get install -y --no-install-recommends ca-certificates icu-devtools libegl1 libgl1 libgl1-mesa-dri libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxkbcommon0"
        elif command -v dnf >/dev/null; then
            install="dnf install -y ca-certificates openssl-libs libicu mesa-libEGL mesa-libGL mesa-dri-drivers libX11 libXext libXcursor libXi libXrandr libxkbcommon"
        fi
        root=
        [ "$(id -u)" = 0 ] || root="sudo -n"
        if [ -n "$install" ] && { [ -z "$root" ] || sudo -n true 2>/dev/null; }; then
            echo "Installing what this system lacks:$missing"
            case $install in apt-get*) $root apt-get update -qq >/dev/null 2>&1 || true ;; esac
            said=$(DEBIAN_FRONTEND=noninteractive $root $install 2>&1 </dev/null) || echo "That failed; the game may find no way to draw. $(tail -n 1 <<<"$said")" >&2
        else
            echo "This system lacks$missing. Install them with: sudo ${install:-your package manager}" >&2
        fi
        missing=$(lacking $builds)
        [ -z "$missing" ] || { echo "Nothing can be built without$missing." >&2; exit 1; }
    fi
fi

# Models, textures, sounds and levels come from code; what is there and not older than its code stays.
echo "Building what makes models, sounds and levels: a minute at the first time"
dotnet run -c Release --project tools/Forge
