// Finds the edges of what was painted white.
between vec2 uv;
uniform sampler2D sceneColor;
uniform vec4 pixel;             // one pixel; z: thickness, w: fill
uniform vec4 tint;              // w: intensity

#ifdef VERTEX
void main()
{
    uv = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
    gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}
#else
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
