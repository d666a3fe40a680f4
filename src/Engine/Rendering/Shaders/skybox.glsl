// Only the values of a sky; sky.glsl draws it.
uniform vec4 _SkyTint = vec4(0.5, 0.5, 0.5, 1);
uniform vec4 _GroundColor = vec4(0.37, 0.35, 0.34, 1);
uniform vec4 _AtmosphereThickness = 1;
uniform vec4 _Exposure = 1.3;
uniform vec4 _SunSize = 0.04;
