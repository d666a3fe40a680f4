/*
 * Plays short scenes for small behaviours that have no test class of their own: the failsafe of a
 * rigidbody, the sharing of echo voices, a widget that moves on hover and a car that brakes. Each
 * test builds its own objects, lets Play advance the game and reads positions, log lines or sound
 * settings afterwards.
 */
namespace Game.Tests;

public sealed class SmallThingsTests : FreshGame
{
    [Fact]
    public void A_body_that_left_the_world_comes_back_with_all_its_parts()
    {
        var body = new SceneObject("hull");
        body.Add<BoxCollider>();
        var rigidbody = body.Add<Rigidbody>();
        body.Add<RigidbodyFailsafe>();
        var part = new SceneObject("turret", body);
        part.Transform.LocalPosition = Vector3.UnitX;
        Play(0.1f);
        // Ordinary movement must not trigger the failsafe, or the single line expected below would
        // prove nothing.
        Assert.Empty(logged);
        body.Transform.Position = new Vector3(float.PositiveInfinity, 0, 0);
        Play(1 / 60f);
        Assert.Single(logged, line => line.Contains("failsafe triggered on hull"));
        // The tolerances leave room for gravity, which may already have pulled at the body within
        // the frame.
        Assert.True(Vector3.Distance(new Vector3(0, 10, 0), body.Transform.Position) < 0.1f && rigidbody.Velocity.Length() < 0.5f);
        // The turret began one unit beside the hull, so equal positions mean that its own offset
        // was reset as well.
        Assert.Equal(body.Transform.Position, part.Transform.Position);
    }

    [Fact]
    public void An_echo_takes_a_voice_only_from_what_matters_less()
    {
        var game = new SceneObject("_Managers");
        // The object stays inactive until the voice, the parent and the clips are set, so that the
        // manager does not start half equipped.
        game.SetActive(false);
        game.Add<ActorManager>();
        var voice = new SceneObject("voice", game).Add(new AudioSource { PlayOnAwake = false });
        var manager = game.Add(new GameManager { reflectionAudioSourceParent = game.Transform });
        // Each clip is one second of silence, and no time passes between the echoes, so the voice
        // is still busy when the next one asks for it.
        manager.reflectionsOpen = [.. Enumerable.Range(0, 5).Select(i => AudioClip.FromSamples($"echo {i}", new short[44100], 44100))];
        game.SetActive(true);

        Echo(Weapon.ReflectionSound.None);
        Assert.False(voice.IsPlaying);
        Echo(Weapon.ReflectionSound.Tank);
        Assert.Equal(700, voice.MaxDistance);
        Echo(Weapon.ReflectionSound.Handgun);
        // There is only one voice. The handgun of somebody else does not take it from the tank, so
        // the distance stays 700, but the player's handgun does.
        Assert.Equal(700, voice.MaxDistance);
        Echo(Weapon.ReflectionSound.Handgun, player: true);
        Assert.Equal((200f, 50), (voice.MaxDistance, voice.Priority));

        static void Echo(Weapon.ReflectionSound kind, bool player = false) => GameManager.PlayReflectionSound(player, false, kind, 1, Vector3.Zero);
    }

    [Fact]
    public void A_widget_slides_out_under_the_pointer()
    {
        Window.Pretend(1000, 500);
        var canvas = new SceneObject("screen").Add<Canvas>();
        var widget = Widgets.Add<Image>(canvas, "handle").RectTransform;
        widget.SizeDelta = new Vector2(100, 100);
        widget.Object.Add(new MoveOnHover { target = widget, offset = new Vector2(20, 0), changeSpeed = 2 });
        Input.Push(InputEvent.Move(new Vector2(500, 250), Vector2.Zero));
        Play(0.25f);
        // A quarter of a second at speed 2 is half the way, thus 10 of 20.
        Assert.Equal(10, widget.AnchoredPosition.X, 1f);
        Play(1);
        Assert.Equal(20, widget.AnchoredPosition.X);
        // The pointer leaves while the canvas is inactive, so the widget must notice this after it
        // is shown again and not stay out at 20.
        canvas.Object.SetActive(false);
        Input.Push(InputEvent.Move(new Vector2(0, 0), Vector2.Zero));
        Play(0.1f);
        canvas.Object.SetActive(true);
        Play(1);
        Assert.Equal(0, widget.AnchoredPosition.X);
    }

    [Fact]
    public void A_car_comes_to_a_halt_when_nobody_drives_it_on()
    {
        new SceneObject("ground").Add<BoxCollider>().Size = new Vector3(500, 1, 500);
        var car = new SceneObject("car") { Layer = 12 };
        car.Transform.Position = new Vector3(0, 1.2f, 0);
        car.Add<BoxCollider>().Size = new Vector3(1.7f, 0.6f, 3.6f);
        var body = car.Add<Rigidbody>();
        body.Mass = 250;
        var wheels = new[] { (-0.7f, 1.1f), (0.7f, 1.1f), (-0.7f, -1.1f), (0.7f, -1.1f) }.Select(place =>
        {
            var wheel = new SceneObject("wheel", car) { Layer = 12 };
            // The first two wheels lie at z = 1.1 and the last two at -1.1, which is why the array
            // is split in the middle into front and back.
            wheel.Transform.LocalPosition = new Vector3(place.Item1, -0.2f, place.Item2);
            return wheel.Add(new WheelCollider { Radius = 0.38f });
        }).ToArray();
        car.Add(new CarController { WheelColForward = wheels[..2], WheelColBack = wheels[2..] });
        Input.Push(InputEvent.Down(KeyCode.W));
        Play(2);
        // Without real speed here, the halt below would mean nothing.
        Assert.True(body.Velocity.Z > 2);
        Input.Push(InputEvent.Up(KeyCode.W));
        Play(8);
        Assert.True(body.Velocity.Length() < 0.1f);
    }
}
