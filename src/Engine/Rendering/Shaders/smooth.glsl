// Softens stairs at edges where the card did not take several samples a pixel.
#include "fullscreen"
uniform sampler2D sceneColor;
uniform vec4 pixel;

#ifndef VERTEX
out vec4 result;

float light(vec2 p) { return dot(texture(sceneColor, p).rgb, vec3(0.299, 0.587, 0.114)); }

void main()
{
    vec2 t = pixel.xy;
    vec4 middle = texture(sceneColor, uv);
    float m = dot(middle.rgb, vec3(0.299, 0.587, 0.114));
    float a = light(uv + vec2(-t.x, -t.y)), b = light(uv + vec2(t.x, -t.y)), c = light(uv + vec2(-t.x, t.y)), d = light(uv + t);
    float low = min(m, min(min(a, b), min(c, d))), high = max(m, max(max(a, b), max(c, d)));
    if (high - low < max(0.04, high * 0.12))
    {
        result = middle;
        return;
    }
    vec2 along = vec2((c + d) - (a + b), (a + c) - (b + d));
    along /= min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.03, 0.008);
    along = clamp(along, -6.0, 6.0) * t;
    vec4 near = 0.5 * (texture(sceneColor, uv - along / 6.0) + texture(sceneColor, uv + along / 6.0));
    vec4 far = near * 0.5 + 0.25 * (texture(sceneColor, uv - along * 0.5) + texture(sceneColor, uv + along * 0.5));
    float f = dot(far.rgb, vec3(0.299, 0.587, 0.114));
    result = f < low || f > high ? near : far;
}
#endif
