// Halves a picture (and keeps only what shines, the first time) or adds a half picture to the next larger one.
#include "frame"
#include "fullscreen"
uniform sampler2D sceneColor;
uniform vec4 pixel;          // one pixel of the source; z: threshold, w: strength

#ifndef VERTEX
out vec4 result;

vec3 at(float x, float y) { return texture(sceneColor, uv + vec2(x, y) * pixel.xy).rgb; }

void main()
{
#ifdef DOWN
    vec3 sum = at(0.0, 0.0) * 4.0 + at(-1.0, -1.0) + at(1.0, -1.0) + at(-1.0, 1.0) + at(1.0, 1.0);
    sum /= 8.0;
    if (pixel.z > 0.0)
    {
        // White walls in the sun are bright, and no lamps.
        vec3 white = sunColor.rgb + lightAbove.rgb;
        float least = max(pixel.z, max(white.r, max(white.g, white.b)));
        // Single glaring pixels would flicker: their weight is limited.
        float light = max(sum.r, max(sum.g, sum.b));
        sum *= smoothstep(least, least + 0.6, light) * min(1.0, 6.0 / max(light, 0.001));
    }
    result = vec4(sum, 1.0);
#else
    vec3 sum = at(-1.0, 0.0) * 2.0 + at(1.0, 0.0) * 2.0 + at(0.0, -1.0) * 2.0 + at(0.0, 1.0) * 2.0 + at(-0.5, -0.5) + at(0.5, -0.5) + at(-0.5, 0.5) + at(0.5, 0.5);
    result = vec4(sum / 12.0 * pixel.w, 0.0);
#endif
}
#endif
