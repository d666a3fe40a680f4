/*
 * Copies the prefab into the container for each notice and fills in the translated text;
 * ShowMessage finds the instance through MapEditor, which must exist by then.
 */
namespace Game;

/// <summary>Shows short notices, one above the other.</summary>
public sealed class SystemMessagesUI : Component
{
    public SceneObject? messagePrefab, messageContainer;

    public static void ShowMessage(string message) => MapEditor.instance!.GetEditorUI().systemMessages!.Add(message);

    public void Add(string message) => messagePrefab!.Copy(messageContainer).GetInChildren<Text>()!.Value = multiLangConst.GetValue(message);

    public void Clear() => Utils.DestroyChildren(messageContainer!);
}
