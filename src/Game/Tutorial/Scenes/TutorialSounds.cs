using Kestrin.General;
using Tavrel.Game.Quests;
using Tavrel.Game.Weather;

namespace Tavrel.Game.Tutorial;

/// <summary>At its message, the weather falls silent until it next changes. It stands on the sky or below it.</summary>
public sealed class EventSoundDeactivator : QuestScript
{
    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Do(() => Object.GetInParent<EnvironmentController>()?.MultiplySoundEffectVolume(0.0001f));
}

/// <summary>For as long as the plane comes down, the weather is hardly heard.</summary>
public sealed class TimelineSoundActivator : Component
{
    private const float Seconds = 17, Quiet = 0.01f;

    protected override void Started()
    {
        if (Object.GetInParent<EnvironmentController>() is not { } weather) return;
        var muffled = weather.currEffect;
        weather.MultiplySoundEffectVolume(Quiet);
        After(Seconds, () =>
        {
            if (weather.currEffect == muffled) weather.MultiplySoundEffectVolume(1 / Quiet); // another one is as loud as ever
        });
    }
}

/// <summary>When the hero leaves its volume, the room's own sound ends and the muffled weather above it, if any, is heard again.</summary>
public sealed class TutorialSoundDeactivator : Component
{
    public SceneObject? soundObject;

    protected override void VolumeLeft(Collider other)
    {
        // Only once: the factors multiply.
        if (other.Object.Get<Player>() == null || soundObject == null) return;
        Object.GetInParent<EnvironmentController>()?.MultiplySoundEffectVolume(100);
        soundObject.Destroy();
    }
}

/// <summary>Switches a sound on when the hero enters its volume.</summary>
public sealed class TutorialSoundTriggerActivator : QuestScript
{
    public SceneObject? soundObject;

    protected override void Describe() => OnHeroEnter.Show(soundObject);
}
