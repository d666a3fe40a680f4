namespace Game;

/// <summary>A tab whose changes count only when the player says so.</summary>
public interface IApplyButtonWindow
{
    void OnApplyClicked();
}
