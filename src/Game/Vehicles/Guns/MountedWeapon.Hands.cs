namespace Game;

/// <summary>How the gunner turns what can be turned, in degrees to the right and up.</summary>
public partial class MountedWeapon
{
    /// <summary>Degrees for a turn by one unit of the player's hand, where he has chosen nothing else.</summary>
    private const float BASE_SENSITIVITY = 4;

    protected bool IsUnattended => !user || user.controller.IsAtMenu();
    /// <summary>How many sixtieths of a second the frame took.</summary>
    protected static float FrameShare => Clock.FrameTime * 60;

    protected Vector2 HandInput(float sensitivityX, float sensitivityY) =>
        user!.controller.AimInput() * new Vector2(sensitivityX, sensitivityY) * Options.GetScaledMouseSensitivity(OptionSlider.Id.MouseSensitivity) * BASE_SENSITIVITY;

    /// <summary>A bot turns the gun to where he looks, alike at every frame rate.</summary>
    /// <param name="speed">Degrees in a sixtieth of a second towards what is straight beside him.</param>
    protected Vector2 MindInput(Transform barrel, float speed)
    {
        var look = barrel.ToLocalDirection(user!.controller.FacingDirection());
        return new Vector2(look.X, look.Y) * speed * FrameShare;
    }
}
