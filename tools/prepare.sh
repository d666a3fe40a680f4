# Read by play, test and publish: sees to all that the game needs before it is built, then builds it. Wants no password and no answer.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 MSBUILDDISABLENODEREUSE=1

if ! dotnet --list-sdks 2>/dev/null | grep -qE '^[1-9][0-9]\.'; then
    echo "Tolvanor needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2
    exit 1
fi

# A window and OpenGL need libraries of the system, which servers and bare containers lack.
if [ "$(uname)" = Linux ]; then
    known=$(PATH="$PATH:/sbin:/usr/sbin" ldconfig -p)
    missing=
    for library in libEGL.so.1 libGL.so.1 libX11.so.6 libXext.so.6 libXcursor.so.1 libXi.so.6 libXrandr.so.2 libxkbcommon.so.0; do
        case $known in *"$library"*) ;; *) missing="$missing $library" ;; esac
    done
    if [ -n "$missing" ]; then
        install=
        if command -v apt-get >/dev/null; then
            install="apt-get install -y --no-install-recommends libegl1 libgl1 libgl1-mesa-dri libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxkbcommon0"
        elif command -v dnf >/dev/null; then
            install="dnf install -y mesa-libEGL mesa-libGL mesa-dri-drivers libX11 libXext libXcursor libXi libXrandr libxkbcommon"
        fi
        root=
        [ "$(id -u)" = 0 ] || root="sudo -n"
        if [ -n "$install" ] && { [ -z "$root" ] || sudo -n true 2>/dev/null; }; then
            echo "Installing system libraries:$missing"
            case $install in apt-get*) $root apt-get update -qq >/dev/null 2>&1 || true ;; esac
            said=$(DEBIAN_FRONTEND=noninteractive $root $install 2>&1 </dev/null) || echo "That failed; the game may find no way to draw. $(tail -n 1 <<<"$said")" >&2
        else
            echo "System libraries are missing:$missing. Install them with: sudo ${install:-your package manager}" >&2
        fi
    fi
fi

# Models, textures, sounds and levels come from code; what is there and not older than its code stays.
dotnet run -c Release --project tools/Forge
