namespace Game;

/// <summary>Runs routines as tasks that can be paused, resumed and finished from outside. The first task makes this component.</summary>
public sealed partial class MyTaskManager : Component
{
    private static MyTaskManager? instance;

    public static TaskState CreateTask(IEnumerator<Wait>? routine)
    {
        if (!instance)
            instance = new SceneObject("MyTaskManager").Add<MyTaskManager>();
        return new TaskState(instance, routine);
    }
}
