namespace Game;

/// <summary>Lets the button on the same object open a menu, which closes when the pointer leaves it.</summary>
[ForAuthors("Screens")]
public sealed class DropdownMenu : Component, IPointerExitHandler
{
    public SceneObject dropdownContainer = null!;

    public void OnPointerExit(PointerEvent pointer) => dropdownContainer.SetActive(false);

    protected override void OnStarted()
    {
        dropdownContainer.SetActive(false);
        Need<Button>().Clicked += () => dropdownContainer.SetActive(true);
    }
}
