// From light to colours as the screen shows them.
#include "frame"
#include "fullscreen"
uniform sampler2D sceneColor;
uniform sampler2D sceneDepth;
uniform sampler2D glow;
uniform vec4 bloom;         // strength, exposure, night vision, 1 where light rolls off
uniform vec4 vignette;
uniform vec4 grade;         // temperature, tint, hue, saturation
uniform vec4 tone;          // brightness, contrast
uniform vec4 focus;         // distance, range, strength; 0 without

#ifndef VERTEX
out vec4 result;

float blurAt(vec2 p) { return clamp((abs(metres(texture(sceneDepth, p).r) - focus.x) - focus.y) / max(focus.x, 0.5), 0.0, 1.0) * focus.z; }

vec4 source()
{
    vec4 middle = texture(sceneColor, uv);
    if (focus.z <= 0.0)
        return middle;
    float reach = blurAt(uv) * 0.016;
    vec4 sum = middle;
    float weight = 1.0;
    for (int i = 1; i <= 24; i++)
    {
        float angle = float(i) * 2.399963, far = sqrt(float(i) / 24.0);
        vec2 p = uv + vec2(cos(angle) * screen.y / screen.x, sin(angle)) * far * max(reach, 0.004);
        // Sharp things in front must not bleed into what lies blurred behind them.
        float w = smoothstep(0.0, 0.004, blurAt(p) * 0.016 - far * 0.004) * step(0.0005, reach);
        sum += texture(sceneColor, p) * w;
        weight += w;
    }
    return sum / weight;
}

vec3 filmed(vec3 x)
{
    // Keeps mid tones as they are and rolls off what shines. The brightest channel leads, so that fire stays orange for long.
    float top = max(max(x.r, x.g), max(x.b, 0.0001));
    float rolled = top * (1.0 + top * 0.06) / (1.0 + top * 0.78) * 1.24;
    vec3 each = x * (1.0 + x * 0.06) / (1.0 + x * 0.78) * 1.24;
    return clamp(mix(x * rolled / top, each, 0.45), 0.0, 1.0);
}

vec3 turnHue(vec3 c, float degrees)
{
    float angle = radians(degrees);
    vec3 k = vec3(0.57735);
    return c * cos(angle) + cross(k, c) * sin(angle) + k * dot(k, c) * (1.0 - cos(angle));
}

void main()
{
    vec4 picture = source();
    vec3 color = picture.rgb * bloom.y;
    if (bloom.x > 0.0)
        color += texture(glow, uv).rgb * bloom.x;
    if (bloom.z > 0.0)
    {
        float light = dot(color, vec3(0.3, 0.5, 0.2));
        // As an eye does: the dark is lifted far, and daylight does not drown the picture.
        light = log(1.0 + 200.0 * light) / log(301.0);
        light += (hash(floor(gl_FragCoord.xy * 0.5) + fract(eye.w * 7.0) * 100.0) - 0.5) * 0.07;
        color = mix(color, vec3(0.16, 0.85, 0.28) * max(light, 0.0), bloom.z);
    }
    if (skyGround.w > 0.0 && fog.w > 0.0 && bloom.z <= 0.0)
    {
        // In the dark greens and greys take the colour of the sky's light, and red and blue stand out. Maps and studios have no air, and stay as they are.
        const vec3 weights = vec3(0.22, 0.66, 0.12);
        float seen = dot(color, weights), top = max(max(color.r, color.g), max(color.b, 0.0001));
        float own = clamp(max(color.r - color.g, color.b - color.g) / top * 2.5, 0.0, 1.0);
        float dark = min(skyGround.w * 6.0, 1.0) * (1.0 - smoothstep(0.10, 0.5, seen));
        vec3 moonlit = seen * lightAbove.rgb / max(dot(lightAbove.rgb, weights), 0.0001);
        color = mix(color, moonlit, 0.2 * dark * (1.0 - own)) * (1.0 + 0.5 * dark * own);
    }
    color = bloom.w > 0.0 ? filmed(color) : clamp(color, 0.0, 1.0);
    color = pow(color, vec3(1.0 / 2.2));
    // The house look: clear shadows, whatever a level adds to it. Light and dark move apart, hues don't: green must not turn to neon.
    float light = dot(color, vec3(0.299, 0.587, 0.114));
    color *= mix(1.0, light * (3.0 - 2.0 * light), 0.27);

    color *= 1.0 + vec3(grade.x * 0.0022 + grade.y * 0.0008, -grade.y * 0.0016, -grade.x * 0.0022 + grade.y * 0.0008);
    if (grade.z != 0.0)
        color = turnHue(color, grade.z * 1.8);
    float gray = dot(color, vec3(0.299, 0.587, 0.114));
    color = mix(vec3(gray), color, 1.0 + grade.w * 0.01);
    color *= 1.0 + tone.x * 0.01;
    color = (color - 0.42) * (1.0 + tone.y * 0.008) + 0.42;

    vec2 d = (uv - 0.5) * vec2(1.0, 0.85);
    float dark = smoothstep(0.30, 0.82, length(d)) * vignette.w;
    if (bloom.z > 0.0)
        dark = max(dark, smoothstep(0.40, 0.60, length(d * vec2(1.0, 1.0))) * bloom.z);
    color = mix(color, vignette.rgb, dark);
    // A grain below what the eye sees keeps skies free of bands.
    color += (hash(gl_FragCoord.xy) - 0.5) / 255.0;
    result = vec4(clamp(color, 0.0, 1.0), picture.a);
}
#endif
