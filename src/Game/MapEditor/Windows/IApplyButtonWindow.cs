namespace Game;

/// <summary>A tab with an "Apply" button: its changes take effect only when the player clicks that.</summary>
public interface IApplyButtonWindow
{
    void OnApplyClicked();
}
