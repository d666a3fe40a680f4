// Where things meet, less of the sky's light arrives: found out from the depth of the picture, at half its size, then laid over it.
#include "frame"
#include "fullscreen"
uniform sampler2D sceneDepth;
uniform sampler2D sceneColor;

#ifndef VERTEX
out vec4 result;

#ifdef FIND
// The middle of a pixel: on flat ground seen from afar, half a pixel is a metre of depth.
vec2 snapped(vec2 p) { return (floor(p * screen.xy) + 0.5) / screen.xy; }

void main()
{
    vec2 spot = snapped(uv);
    float own = metres(texture(sceneDepth, spot).r);
    if (own > 70.0)
    {
        result = vec4(1.0);
        return;
    }
    // The slope of the surface on the screen, taken from its flatter side, so that edges don't count as walls.
    vec2 t = 1.0 / screen.xy;
    float left = metres(texture(sceneDepth, spot - vec2(t.x, 0.0)).r), right = metres(texture(sceneDepth, spot + vec2(t.x, 0.0)).r);
    float below = metres(texture(sceneDepth, spot - vec2(0.0, t.y)).r), above = metres(texture(sceneDepth, spot + vec2(0.0, t.y)).r);
    // One over the depth is a plane on the screen: that makes slopes exact at any angle.
    float flat0 = 1.0 / own;
    vec2 slope = vec2(abs(1.0 / left - flat0) < abs(1.0 / right - flat0) ? flat0 - 1.0 / left : 1.0 / right - flat0,
        abs(1.0 / below - flat0) < abs(1.0 / above - flat0) ? flat0 - 1.0 / below : 1.0 / above - flat0) / t;
    float reach = 0.9, turn = hash(mod(gl_FragCoord.xy, 4.0)) * 6.2831853, closed = 0.0;
    vec2 pixels = min(vec2(ahead.w * reach / own) / screen.xy, vec2(0.12));
    for (int i = 0; i < 10; i++)
    {
        float angle = turn + float(i) * 2.399963, far = (float(i) + 0.7) / 10.0;
        vec2 off = snapped(spot + vec2(cos(angle), sin(angle)) * far * pixels) - spot;
        float plane = 1.0 / max(flat0 + dot(slope, off), 0.0001);
        float ahead = plane - metres(texture(sceneDepth, spot + off).r);
        closed += smoothstep(0.03, 0.35, ahead) * (1.0 - smoothstep(reach, reach * 2.2, ahead));
    }
    result = vec4(mix(1.0, clamp(1.0 - closed / 10.0 * 1.5, 0.0, 1.0), 1.0 - smoothstep(25.0, 70.0, own)));
}
#else
void main()
{
    vec2 t = 2.0 / screen.xy;
    float sum = 0.0;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
            sum += texture(sceneColor, uv + vec2(x, y) * t * 1.2).r;
    result = vec4(mix(vec3(0.38, 0.36, 0.42), vec3(1.0), sum / 9.0), 1.0);
}
#endif
#endif
