namespace Tavrel.Content.Hazards;

/// <summary>
/// A camera that sees only the ground that it lights. Whoever works nearby looks into what it reports. The old ones blink, and report only what moves
/// while their eye is open: the light spreads from the middle just before, and draws in, with what they see, in the last second. The new ones never blink.
/// </summary>
internal sealed class ReportingCamera : Component
{
    private const float Open = 3, Shut = 2.8f, Still = 0.4f, HeardWithin = 14, SecondsOfAlarm = 4, SecondsUntilNext = 9, Opening = 0.9f, Closing = 1, Strong = 4;

    private Collider view = null!;
    private QuestCameraController lens = null!;
    private Vector3 heroBefore;

    /// <summary>The radius of what it sees with its eye wide open.</summary>
    private float reach;

    /// <summary>It opens then, or has done so. Each report begins its round anew.</summary>
    private double opensAt;

    private bool blinks, isPortrait;
    private PointLight? beam;
    private SceneObject watched = null!;
    private WatchedGround ground = null!;

    /// <summary>Whoever stands before it has come to be seen: it reports him at once, and calls nobody.</summary>
    public Func<bool> IsPortrait { get; set; } = () => false;

    /// <summary>Said when it has reported the hero, also in a fight. None where a task has words of its own for that.</summary>
    public string? Words { get; set; }

    /// <summary>Its eye stays shut for as long as this doesn't hold, and then its round begins anew.</summary>
    public Func<bool> IsOnDuty { get; set; } = () => true;

    /// <param name="reach">The radius of what it sees.</param>
    /// <param name="light">On the ground that it sees, while its eye is open.</param>
    /// <returns>Its eye. The mast stays, whatever becomes of that.</returns>
    public static SceneObject Put(Site site, int number, Vector2 at, float turn, float reach, bool blinks, Vector3? light = null)
    {
        var lens = site.Camera(number, at, turn);
        var eye = lens.Object;
        eye.Add<SendMessageOnTrigger>(wire => wire.messages = [MessageOf(number)]);
        return eye.Add<ReportingCamera>(camera =>
        {
            camera.blinks = blinks;
            camera.view = eye.Need<Collider>();
            camera.lens = lens;
            camera.view.Radius = camera.reach = reach;
            camera.view.Centre = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * (reach + 0.8f);
            camera.ground = Mark("Edge of its view", strength: 1).Add<WatchedGround>(ground => ground.Radius = reach);
            camera.watched = Mark("Its view", Strong);

            SceneObject Mark(string name, float strength)
            {
                var mark = Bounds.Put(eye, name, Cameras.Watched, strength);
                mark.LocalPosition += camera.view.Centre;
                mark.LocalScale = new(reach, 1, reach);
                mark.SetActive(true);
                return mark;
            }
            if (light is not { } colour) return;
            var middle = eye.Position + camera.view.Centre;
            camera.beam = site.Lamp(middle.X, 1.5f, middle.Z, colour, reach * 1.5f);
            camera.beam.Object.Into(eye);
        }).Object;
    }

    /// <summary>Sent when it reports the hero.</summary>
    public static string MessageOf(int number) => $"ReportingCamera{number}Reports";

    protected override void Started() => Every(0.25f, () =>
    {
        isPortrait = IsPortrait();
        bool isOnDuty = IsOnDuty();
        ground.Enabled = isOnDuty && !isPortrait;
        if (!isOnDuty) opensAt = Math.Max(opensAt, GameTime.Now + Shut);
    });

    protected override void Frame()
    {
        if (GameTime.Delta <= 0 || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        float pace = Vector3.Distance(hero.Position, heroBefore) / GameTime.Delta;
        heroBefore = hero.Position;
        if (blinks && !isPortrait && GameTime.Now >= opensAt + Open) opensAt = GameTime.Now + Shut;
        double untilOpen = opensAt - GameTime.Now;
        bool looks = untilOpen <= 0;
        double left = blinks && !isPortrait ? (untilOpen + Open) / Closing : 1;
        view.Radius = reach * (float)Math.Clamp(left, 0.001, 1);
        watched.LocalScale = new(MathF.Min(view.Radius, reach * (float)Math.Clamp(1 - untilOpen / Opening, 0.001, 1)));
        lens.camera.OrNone()?.SetActive(looks);
        beam?.Intensity = looks ? 1 : 0.08f;
        view.Enabled = looks && (!blinks || isPortrait || pace > Still);
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag) return;
        opensAt = GameTime.Now + SecondsUntilNext;
        if (isPortrait) return;
        SoundSource.PlayAt(Audio.Clip("alarm"), Position);
        Status.Instance?.AddQuestMessage(Words);
        After(SecondsOfAlarm, () => lens.PointLight.OrNone()?.SetActive(false));
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is EnemyCharacterController { IsDead: false, movementController: { } legs }
                && Vector3.Distance(one.Position, Position) < HeardWithin)
                legs.HeroSpotted();
    }
}
