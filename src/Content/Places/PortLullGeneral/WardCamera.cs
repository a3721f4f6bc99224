namespace Tavrel.Content.Places;

/// <summary>
/// A camera of the General sees only what is before it, and whoever works nearby comes to look into what it reports. The old ones blink, and report
/// only what moves while their eye is open. The new ones never blink.
/// </summary>
internal sealed class WardCamera : Component
{
    private const float Open = 3, Shut = 2.2f, Still = 0.4f, HeardWithin = 14, SecondsOfAlarm = 4, SecondsUntilNext = 9;

    private Collider view = null!;
    private QuestCameraController lens = null!;
    private Vector3 heroBefore;
    private double isDeafUntil;

    private bool blinks;

    /// <param name="reach">The radius of what it sees.</param>
    /// <returns>Its eye. The mast stays, whatever becomes of that.</returns>
    public static SceneObject Put(Site site, int number, Vector2 at, float turn, float reach, bool blinks)
    {
        site.Camera(number, at, turn);
        var eye = World.FindObject($"Camera {number}")!;
        eye.Add<SendMessageOnTrigger>(wire => wire.messages = [MessageOf(number)]);
        return eye.Add<WardCamera>(camera =>
        {
            camera.blinks = blinks;
            camera.view = eye.Need<Collider>();
            camera.lens = eye.Need<QuestCameraController>();
            camera.view.Radius = reach;
            camera.view.Centre = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * (reach + 0.8f);
        }).Object;
    }

    /// <summary>Sent when it reports the hero.</summary>
    public static string MessageOf(int number) => $"WardCamera{number}Reports";

    protected override void Frame()
    {
        if (GameTime.Delta <= 0 || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
        float pace = Vector3.Distance(hero.Position, heroBefore) / GameTime.Delta;
        heroBefore = hero.Position;
        bool looks = GameTime.Now > isDeafUntil && (!blinks || GameTime.Now % (Open + Shut) < Open);
        lens.camera.OrNone()?.SetActive(looks);
        view.Enabled = looks && (!blinks || pace > Still);
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag) return;
        isDeafUntil = GameTime.Now + SecondsUntilNext;
        SoundSource.PlayAt(Audio.Clip("alarm"), Position);
        After(SecondsOfAlarm, () => lens.PointLight.OrNone()?.SetActive(false));
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is EnemyCharacterController { IsDead: false, movementController: { } legs }
                && Vector3.Distance(one.Position, Position) < HeardWithin)
                legs.HeroSpotted();
    }
}
