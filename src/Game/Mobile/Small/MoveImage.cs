namespace Game;

/// <summary>Bobs up and down for as long as it is seen, so that the eye finds it.</summary>
public sealed class MoveImage : Component
{
    public float Time = 2;
    public int High = 18;
    private Vector3 _postion;
    private Tween? move;

    protected override void OnEnabled()
    {
        _postion = Transform.LocalPosition;
        move = Tween.Move(this, _postion + new Vector3(0, High, 0), Time).Looping(TweenLoop.YoYo);
    }

    protected override void OnDisabled()
    {
        move!.Stop();
        Transform.LocalPosition = _postion;
    }
}
