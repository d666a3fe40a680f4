namespace Game;

/// <summary>Converts the input of the player or a bot into the gun's rotation, in degrees to the right and up.</summary>
public partial class MountedWeapon
{
    /// <summary>How many degrees the gun turns for one unit of the player's input, at the default sensitivity.</summary>
    private const float BASE_SENSITIVITY = 4;

    protected bool IsUnattended => !user || user.controller.IsAtMenu();
    /// <summary>The duration of this frame in sixtieths of a second.</summary>
    protected static float FrameShare => Clock.FrameTime * 60;

    protected Vector2 HandInput(float sensitivityX, float sensitivityY) =>
        user!.controller.AimInput() * new Vector2(sensitivityX, sensitivityY) * Options.GetScaledMouseSensitivity(OptionSlider.Id.MouseSensitivity) * BASE_SENSITIVITY;

    /// <summary>
    /// How many degrees to turn the gun in this frame so that it follows a bot's gaze. The speed does not depend on the frame rate.
    /// </summary>
    /// <param name="speed">How many degrees the gun turns in a sixtieth of a second if the bot looks straight to the side.</param>
    protected Vector2 MindInput(Transform barrel, float speed)
    {
        var look = barrel.ToLocalDirection(user!.controller.FacingDirection());
        return new Vector2(look.X, look.Y) * speed * FrameShare;
    }
}
