// Handles of an editor: one plain colour in any light, with a dark rim so that they stand out on snow and at night. Black corners are the rim.
#include "frame"
#include "vertex"
#include "instance"
between vec4 color;
uniform vec4 _Color = vec4(1, 1, 1, 1);
uniform vec4 _RimColor = vec4(0.05, 0.055, 0.08, 1);
// Pixels.
uniform vec4 _RimWidth = vec4(1.4, 0, 0, 0);

#ifdef VERTEX
void main()
{
    Instance placed = instance();
    vec3 at = place(placed, vertexPosition);
    gl_Position = viewProjection * vec4(at, 1.0);
    color = _Color * placed.color;
    if (vertexColor.r < 0.5)
    {
        color = _RimColor;
        vec4 outside = viewProjection * vec4(at + normalize(turn(placed, vertexNormal)) * gl_Position.w * 0.01, 1.0);
        vec2 way = (outside.xy / outside.w - gl_Position.xy / gl_Position.w) * screen.xy;
        gl_Position.xy += way / max(length(way), 0.0001) * _RimWidth.x * 2.0 / screen.xy * gl_Position.w;
    }
}
#else
out vec4 result;

void main()
{
    result = vec4(toLinear(color.rgb), 1.0);
}
#endif
