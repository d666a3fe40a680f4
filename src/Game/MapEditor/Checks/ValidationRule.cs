namespace Game;

/// <summary>A check that a map has what it needs before its author shares it with other players.</summary>
public abstract class ValidationRule
{
    /// <summary>All rules, in the order in which an author reads them.</summary>
    public static ValidationRule[] FindAll() =>
    [
        new AllNeighboursAssigned(), new AllTurretsWithinProtectRange(), new AllVehiclesWithinProtectRange(), new AtleastTwoCapturePoints(),
        new BlueCapturePoint(), new HasName(), new HasPhoto(), new RedCapturePoint(),
    ];

    /// <summary>Checks the open map. Returns false if something is wrong; <paramref name="result"/> then says what.</summary>
    public abstract bool Validate(out ValidationResult result);

    private protected static bool Check(bool isFine, string message, Action? openDetails, out ValidationResult result)
    {
        result = isFine ? ValidationResult.empty : new(message, openDetails ?? ValidationResult.empty.openDetails);
        return isFine;
    }

    private protected static MeoCapturePoint[] Points => MapEditor.instance!.FindObjectsToSave<MeoCapturePoint>();
}
