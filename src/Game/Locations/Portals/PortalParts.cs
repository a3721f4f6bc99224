using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Locations;

/// <summary>Shows a portal while the hero is near, and a while longer.</summary>
public sealed class SetPortalActiveTrigger : HeroTrigger
{
    private const float SecondsOfAShift = 3;

    public SceneObject portal = null!;

    /// <summary>Seconds after he has left.</summary>
    public float activeDuration = 5;

    protected override void Created() => portal.SetActive(false);

    protected override void HeroEntered() => portal.SetActive(true);

    protected override void HeroLeft() => StartRoutine(HideLater());

    private IEnumerator<Wait> HideLater()
    {
        var shift = World.Find<ShiftHeroPosition>(inactiveToo: true);
        yield return Wait.Seconds(activeDuration);
        if (shift.OrNone() is { isTrigger: true }) yield return Wait.Seconds(SecondsOfAShift);
        portal.SetActive(false);
    }
}

/// <summary>The hero arrives at this portal if he has left the last place by one.</summary>
public sealed class SpawnNearPortalFX : Component
{
    private const string Key = "Turn_Portal_FX_On";

    public SceneObject spawnPoint = null!, lookAt = null!;
    public SpawnEnemyPortal portalFX = null!;

    /// <summary>Whether the hero has gone into a portal, and is to come out of one in the next place.</summary>
    public static bool IsAwaited
    {
        get => PlayerPrefsX.GetBool(Key);
        set => PlayerPrefsX.SetBool(Key, value);
    }

    /// <summary>Lets the hero arrive at this portal. The place calls this before it puts him down.</summary>
    public void PortalFxOn()
    {
        if (!IsAwaited || LocationSettings.Instance is not { } place) return;
        place.PlayerSpawnPosition = place.ReanimatePosition = spawnPoint;
    }

    protected override void Started()
    {
        if (!IsAwaited) return;
        portalFX.TeleporEffect();
        if (Traveller.Hero is { } hero) hero.Yaw = Euler.Yaw(lookAt.Position - hero.Position);
        IsAwaited = false;
    }
}

/// <summary>Tells the player that a portal works.</summary>
public sealed class TeleportMessage : Component
{
    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Get<PlayerMainCharacterController>() != null) Status.Instance?.AddQuestMessage("EventShowMessage/Message_portal_enable");
    }
}

/// <summary>Sends vehicles on to another spot. They keep their speed up to a limit, and take the way that the exit faces.</summary>
public sealed class TeleportMobileRun : Component
{
    private const float TopSpeed = 20;

    public SceneObject teleportOut = null!;

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != "Car") return;
        var car = other.Object;
        float speed = car.Get<Body>()?.Velocity.Length() ?? 0;
        car.Position = teleportOut.Position;
        car.Rotation = teleportOut.Rotation;
        car.Get<Body>()?.Velocity = teleportOut.Forward * MathF.Min(speed, TopSpeed);
    }
}

/// <summary>Lets the light on its object pass from one colour to the other and back.</summary>
public sealed class PortalLightController : Component
{
    private PointLight lightPortal = null!;

    public Vector3 firstColor, secondColor;

    /// <summary>Seconds from one to the other.</summary>
    public float duration = 1;

    public static IEnumerator<Wait> LerpLight(PointLight lightPortal, Vector3 targetColor, float duration)
    {
        var start = lightPortal.Light;
        for (float passed = 0; passed < duration;)
        {
            passed += GameTime.Delta;
            lightPortal.Light = Vector3.Lerp(start, targetColor, Math.Clamp(passed / duration, 0, 1));
            yield return Wait.Frame;
        }
    }

    protected override void SwitchedOn()
    {
        lightPortal = Object.Need<PointLight>();
        StartRoutine(LerpLightRepeat());
    }

    private IEnumerator<Wait> LerpLightRepeat()
    {
        while (duration > 0)
        {
            yield return Wait.For(LerpLight(lightPortal, firstColor, duration));
            yield return Wait.For(LerpLight(lightPortal, secondColor, duration));
        }
    }
}
