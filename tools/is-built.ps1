# For play.cmd: succeeds when the game is built and none of its sources has changed since. Otherwise made/.stamps/play.new tells what a build begins with.
$folder = 'src/Desktop/bin/Release/net10.0'
$built = 'made/.stamps/play'
$sources = @(Get-ChildItem src, tools, content -Recurse -File | Where-Object { $_.FullName -notmatch '[\\/](bin|obj)[\\/]' }) + @(Get-Item *.props, *.targets)
$names = $sources.FullName -join "`n"
$time = { param($file) if (Test-Path $file) { (Get-Item $file).LastWriteTimeUtc } else { [DateTime]::MinValue } }

$begun = & $time $built
$changed = $sources | Where-Object { $_.LastWriteTimeUtc -gt $begun }
# Another build, as for tests, leaves code that is only compiled while it runs.
$isCompiled = (& $time 'src/Desktop/obj/compiled/Tolvanor.Game.dll') -le (& $time "$folder/Tolvanor.Game.dll")
if ((Test-Path "$folder/Tolvanor.dll") -and $isCompiled -and (Test-Path $built) -and -not $changed -and [IO.File]::ReadAllText((Resolve-Path $built)) -eq $names) { exit 0 }
New-Item made/.stamps -ItemType Directory -Force | Out-Null
[IO.File]::WriteAllText("$pwd/made/.stamps/play.new", $names)
exit 1
