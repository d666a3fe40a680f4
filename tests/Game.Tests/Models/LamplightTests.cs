/*
 * Checks that Occlusion.Illuminate lets no lamplight through a wall, by lighting one side of a
 * floor and reading the Lamplight of its boards on both.
 */
using Forge.Models;
using static Forge.Models.Shapes;

namespace Game.Tests;

public sealed class LamplightTests
{
    [Theory]
    [InlineData(-1), InlineData(1)]
    public void A_floor_that_goes_on_behind_a_wall_is_dark_there(int side)
    {
        // Undivided, the top would be one face centred under the wall, belonging to neither side.
        var floor = Box(8, 0.02f, 4, Palette.Wood).Subdivide().Subdivide().Subdivide();
        // Just beside a row of corners, which the floors of both rooms share.
        var house = new Solid(floor, Box(0.05f, 6, 20, Palette.Plaster).Move(side * 0.08f, 0, 0));

        Occlusion.Illuminate([house], house, [(new Vector3(side * 2, 2, 0), 8)]);

        var boards = floor.Faces.FindAll(face => face.Normal.Y > 0.9f);
        Assert.Contains(boards, face => face.Center.X * side > 0 && face.Lamplight.Max() > 0.3f);
        Assert.All(boards.Where(face => face.Center.X * side < 0), face => Assert.Equal(0, face.Lamplight.Max()));
    }
}
