// Lays a second picture over the finished one: things that are about to be placed.
between vec2 uv;
uniform sampler2D sceneColor;
uniform sampler2D _PreviewTex;
uniform vec4 _Alpha = vec4(0.6, 0, 0, 0);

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
    vec4 image = texture(sceneColor, uv), preview = texture(_PreviewTex, uv);
    result = vec4(mix(image.rgb, preview.rgb, preview.a * _Alpha.x), image.a);
}
#endif
