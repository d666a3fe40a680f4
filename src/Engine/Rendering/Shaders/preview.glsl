// Lays a second picture over the finished one: things that are about to be placed.
#include "fullscreen"
uniform sampler2D sceneColor;
uniform sampler2D _PreviewTex;
uniform vec4 _Alpha = vec4(0.6, 0, 0, 0);

#ifndef VERTEX
out vec4 result;

void main()
{
    vec4 image = texture(sceneColor, uv), preview = texture(_PreviewTex, uv);
    result = vec4(mix(image.rgb, preview.rgb, preview.a * _Alpha.x), image.a);
}
#endif
