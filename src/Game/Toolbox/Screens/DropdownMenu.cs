namespace Game;

/// <summary>Lets the button beside it open a menu, which closes when the pointer leaves it.</summary>
public sealed class DropdownMenu : Component, IPointerExitHandler
{
    public SceneObject? dropdownContainer;

    public void OnPointerExit(PointerEvent pointer) => dropdownContainer!.SetActive(false);

    protected override void OnStarted()
    {
        dropdownContainer!.SetActive(false);
        Get<Button>()!.Clicked += () => dropdownContainer.SetActive(true);
    }
}
