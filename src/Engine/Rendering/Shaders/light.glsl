uniform sampler2DArrayShadow shadows;
uniform sampler2DArrayShadow lampWalls;

float cascadeShadow(int i, vec3 at, vec3 normal)
{
    mat4 to = cascades[i];
    float texel = 2.0 / (length(vec3(to[0][0], to[1][0], to[2][0])) * float(textureSize(shadows, 0).x));
    // Near edges get a width in metres, so that they look alike in all cascades; the surface is lifted out of its own shadow as far.
#ifdef SOFT
    float width = clamp(0.035 / texel, 0.8, 2.2);
#else
    float width = 0.6;
#endif
    vec3 q = (to * vec4(at + normal * texel * (width * 1.5 + 1.0), 1.0)).xyz * 0.5 + 0.5;
    if (q.z >= 1.0)
        return 1.0;
    vec2 size = vec2(textureSize(shadows, 0).xy);
#ifdef SOFT
    // Nine bilinear comparisons.
    float sum = 0.0;
    for (int y = -1; y <= 1; y++)
        for (int x = -1; x <= 1; x++)
            sum += texture(shadows, vec4(q.xy + vec2(x, y) * width / size, i, q.z));
    return sum / 9.0;
#else
    vec2 t = width / size;
    return 0.25 * (texture(shadows, vec4(q.xy + vec2(-t.x, -t.y), i, q.z)) + texture(shadows, vec4(q.xy + vec2(t.x, -t.y), i, q.z)) +
        texture(shadows, vec4(q.xy + vec2(-t.x, t.y), i, q.z)) + texture(shadows, vec4(q.xy + t, i, q.z)));
#endif
}

float sunlight(vec3 at, vec3 normal)
{
    int count = int(cascadeEnds.w);
    if (count == 0 || sun.w == 0.0)
        return 1.0;
    float distance = length(at - eye.xyz);
    int i = distance < cascadeEnds.x ? 0 : distance < cascadeEnds.y ? 1 : 2;
    if (i >= count)
        return 1.0;
    float light = cascadeShadow(i, at, normal);
    // Each cascade blends into the next over its last part, the last one into plain light.
    float blend = smoothstep(0.86, 1.0, distance / cascadeEnds[i]);
    if (blend > 0.0)
        light = mix(light, i + 1 < count ? cascadeShadow(i + 1, at, normal) : 1.0, blend);
    return mix(1.0, light, sun.w);
}

vec3 ambient(vec3 normal)
{
    return normal.y > 0.0 ? mix(lightAround.rgb, lightAbove.rgb, normal.y) : mix(lightAround.rgb, lightBelow.rgb, -normal.y);
}

// Does a lamp's light come so far, or has a wall stopped it? All directions lie unfolded on a square.
float unstopped(int square, vec3 way, float range)
{
    if (square < 0)
        return 1.0;
    float far = length(way);
    vec3 d = way / (abs(way.x) + abs(way.y) + abs(way.z));
    vec2 p = d.y >= 0.0 ? d.xz : (1.0 - abs(d.zx)) * vec2(d.x < 0.0 ? -1.0 : 1.0, d.z < 0.0 ? -1.0 : 1.0);
    return texture(lampWalls, vec4(p * 0.5 + 0.5, square, (far * 0.95 - 0.12) / range));
}

vec3 lamplight(vec3 at, vec3 normal, int layer)
{
    vec3 sum = vec3(0.0);
    for (int i = 0; i < int(screen.z); i++)
    {
        vec3 way = lamps[i].place.xyz - at;
        float reach = dot(way, way) / (lamps[i].place.w * lamps[i].place.w);
        if (reach >= 1.0 || (lampLayers[i >> 2][i & 3] & (1 << layer)) == 0)
            continue;
        vec3 towards = way * inversesqrt(max(dot(way, way), 0.0001));
        float cone = lamps[i].direction.w < -1.0 ? 1.0 : smoothstep(lamps[i].direction.w, lamps[i].color.w, -dot(towards, lamps[i].direction.xyz));
        float fade = (1.0 - reach) * (1.0 - reach) / (1.0 + 12.0 * reach);
        if (cone * fade > 0.002)
            fade *= unstopped(lampSquares[i >> 2][i & 3], at + normal * 0.25 - lamps[i].place.xyz, lamps[i].place.w);
        // A little light comes round corners: faces that turn away don't fall into black.
        sum += lamps[i].color.rgb * cone * fade * (max(dot(normal, towards), 0.0) * 0.9 + 0.1);
    }
    return sum;
}

vec3 lit(vec3 albedo, vec3 around, vec3 normal, vec3 at, int layer, float receives)
{
    float towards = max(dot(normal, sun.xyz), 0.0);
    float light = towards > 0.0 && receives > 0.0 ? sunlight(at, normal) : 1.0;
    return albedo * (around + sunColor.rgb * towards * light + lamplight(at, normal, layer));
}

vec3 lit(vec3 albedo, vec3 normal, vec3 at, int layer, float receives) { return lit(albedo, ambient(normal), normal, at, layer, receives); }
