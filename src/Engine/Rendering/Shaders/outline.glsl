// Finds the edges of what was painted white.
#include "fullscreen"
uniform sampler2D sceneColor;
uniform vec4 pixel;             // one pixel; z: thickness, w: fill
uniform vec4 tint;              // w: intensity

#ifndef VERTEX
out vec4 result;

void main()
{
    float inside = texture(sceneColor, uv).r, around = 0.0;
    for (int i = 0; i < 12; i++)
    {
        float angle = float(i) * 0.5235988;
        around = max(around, texture(sceneColor, uv + vec2(cos(angle), sin(angle)) * pixel.xy * pixel.z).r);
    }
    float line = clamp((around - inside) * tint.w, 0.0, 1.0);
    float alpha = max(line, inside * pixel.w);
    if (alpha < 0.01)
        discard;
    result = vec4(tint.rgb, alpha);
}
#endif
