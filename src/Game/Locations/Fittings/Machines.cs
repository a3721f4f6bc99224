using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Locations;

/// <summary>Says that this generator will not run.</summary>
public sealed class DisabledContent : HeroTrigger
{
    protected override void HeroEntered() => Status.Instance?.AddQuestMessage("Repair_Popup/Generator_unavailable");
}

/// <summary>Says that this door has no current.</summary>
public sealed class DisabledDoorMessage : HeroTrigger
{
    protected override void HeroEntered() => Status.Instance?.AddQuestMessage("EventShowMessage/Message_door_powered_down");
}

/// <summary>Smoke that is switched on and off together with its sound and the volume in which it hurts.</summary>
public sealed class SmokeTrigger : Component
{
    public List<ParticleEmitter> smokeList = [];

    public void ShowSmoke()
    {
        foreach (var smoke in smokeList)
        {
            smoke.Play();
            smoke.Object.GetInChildren<SoundSource>()?.Play();
            smoke.Object.Get<Collider>()?.Enabled = true;
        }
    }

    public void StopSmoke()
    {
        foreach (var smoke in smokeList)
        {
            smoke.Stop();
            smoke.Object.GetInChildren<SoundSource>()?.Stop();
            smoke.Object.Get<Collider>()?.Enabled = false;
        }
    }
}

/// <summary>A zone of radiation that only the hard game has.</summary>
public sealed class RadiationController : Component
{
    /// <summary>Switched off until then.</summary>
    public SceneObject? zone;

    protected override void Started()
    {
        if (GameManager.Instance?.difficulty == DifficultyType.Hard) zone?.SetActive(true);
    }
}

/// <summary>The sound beside it is heard while the home's generator has fuel.</summary>
public sealed class GeneratorSoundController : Component
{
    private const float SecondsBetweenLooks = 3;

    protected override void Started() => StartRoutine(Follow(Object.Need<SoundSource>()));

    private static IEnumerator<Wait> Follow(SoundSource sound)
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            sound.Enabled = GameManager.CurrentDate < PlayerPrefsExtend.GetDate("GeneratorTime");
        }
    }
}

/// <summary>A ventilator, which runs from the start.</summary>
public sealed class Fan_Bunker : Component
{
    public void StartWork()
    {
        Object.Need<Animator>().SetTrigger("Loop");
        if (Object.GetInChildren<SoundSource>() is not { } sound) return;
        sound.Volume = 0.25f;
        sound.Loop = true;
        sound.Play();
    }

    public void StopWork()
    {
        Object.Need<Animator>().SetTrigger("Stop");
        Object.GetInChildren<SoundSource>()?.Stop();
    }

    protected override void Started() => StartWork();
}
