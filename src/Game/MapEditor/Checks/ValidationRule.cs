namespace Game;

/// <summary>Checks something that a map needs before others get it.</summary>
public abstract class ValidationRule
{
    /// <summary>All rules, in the order in which an author reads them.</summary>
    public static ValidationRule[] FindAll() =>
    [
        new AllNeighboursAssigned(), new AllTurretsWithinProtectRange(), new AllVehiclesWithinProtectRange(), new AtleastTwoCapturePoints(),
        new BlueCapturePoint(), new HasName(), new HasPhoto(), new RedCapturePoint(),
    ];

    /// <returns>Whether the open map is in order; if not, <paramref name="result"/> says why.</returns>
    public abstract bool Validate(out ValidationResult result);

    private protected static bool Check(bool isFine, string message, Action? openDetails, out ValidationResult result)
    {
        result = isFine ? ValidationResult.empty : new(message, openDetails ?? ValidationResult.empty.openDetails);
        return isFine;
    }

    private protected static MeoCapturePoint[] Points => MapEditor.instance!.FindObjectsToSave<MeoCapturePoint>();
}
