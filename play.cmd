@echo off
rem Starts the game, after building what is missing.
cd /d "%~dp0"
rem To ask the compiler whether it has anything to do takes many seconds, to ask the files half a one.
powershell -NoProfile -ExecutionPolicy Bypass -File tools/is-built.ps1
if %errorlevel% neq 0 call :build
if %errorlevel% neq 0 (
    pause
    exit /b 1
)
dotnet src/Desktop/bin/Release/net10.0/Tolvanor.dll %*
exit /b

:build
set sdk=
for /f "delims=." %%v in ('dotnet --list-sdks 2^>nul') do if %%v geq 10 set sdk=%%v
if not defined sdk (
    echo Tolvanor needs the .NET 10 SDK: https://dotnet.microsoft.com/download
    exit /b 1
)
echo Building what makes models, sounds and levels: a minute at the first time
dotnet run -c Release --project tools/Forge
if %errorlevel% neq 0 exit /b 1
echo Building the game: a minute at the first time
rem Its code is compiled here, not while it runs. Without a network there may be no compiler for that: then the game starts more slowly.
dotnet build src/Desktop -c Release -v quiet -p:CompiledAhead=true >nul
if %errorlevel% neq 0 dotnet build src/Desktop -c Release -v quiet
if %errorlevel% neq 0 exit /b 1
move /y made\.stamps\play.new made\.stamps\play >nul
exit /b 0
