@echo off
rem Starts the game, after building what is missing. Needs the .NET 10 SDK: https://dotnet.microsoft.com/download
cd /d "%~dp0"
dotnet run -c Release --project tools/Forge || exit /b 1
rem Its code is compiled here, not while it runs. Without a network there may be no compiler for that: then the game starts more slowly.
dotnet build src/Desktop -c Release -v quiet -p:CompiledAhead=true >nul || dotnet build src/Desktop -c Release -v quiet || exit /b 1
dotnet src/Desktop/bin/Release/net10.0/Tolvanor.dll %*
