/*
 * Checks that a spectator camera lets go of a destroyed object even when that same object comes
 * back elsewhere. A click ties the camera to a jeep, a small move proves the tie, and then the
 * jeep is destroyed and made again 300 m away.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class SpectatorCameraTests : FreshGame
{
    /// <summary>The next jeep is made of what was left of the last one.</summary>
    [Fact]
    public void A_wreck_that_is_gone_does_not_take_the_camera_along_to_the_next_jeep()
    {
        Content.AddGameFolders();
        Startup.MakeServices();
        GameManager.GameParameters().playerTeam = GameManager.SPECTATOR_TEAM;
        GameManager.MakeSpectatorCamera(null);
        var template = new SceneObject("Jeep");
        template.SetActive(false);
        template.Add(new BoxCollider { Size = new Vector3(2) });
        var jeep = Make(new Vector3(0, 0, 10));
        var camera = SpectatorCamera.instance!.Transform;
        camera.SetPlace(Vector3.Zero, Quaternion.Identity);
        Play(0.1f);
        Input.IsCursorLocked = true;
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Play(0.1f);
        jeep.Transform.Position += Vector3.UnitX;
        Play(0.1f);
        // Camera and jeep have both moved 1 m, so the click did attach it.
        Assert.Equal(1, camera.Position.X, 0.01f);

        jeep.Destroy();
        Play(16);
        // Only if the very same object returns does the last check mean anything: a camera still
        // tied to it would leave x = 1.
        Assert.Same(jeep, Make(new Vector3(300, 0, 10)));
        Play(0.1f);
        Assert.Equal(1, camera.Position.X, 0.01f);

        SceneObject Make(Vector3 place)
        {
            var copy = template.Copy(null, place, Quaternion.Identity, isUsedAgain: true);
            copy.SetActive(true);
            return copy;
        }
    }
}
