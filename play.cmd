@echo off
rem Starts the game, after building what is missing. Needs the .NET 10 SDK: https://dotnet.microsoft.com/download
cd /d "%~dp0"
dotnet run -c Release --project tools/Forge || exit /b 1
dotnet run -c Release --project src/Desktop -- %*
