namespace Tavrel.Game.Hazards;

/// <summary>Switches a trap on and off in an endless cycle that begins with on.</summary>
public abstract class TimedTrapController : Component
{
    /// <summary>Seconds that it stays on.</summary>
    public float tTrapEnabled;

    /// <summary>Seconds that it stays off.</summary>
    public float tTrapDisabled;

    public bool IsWorking { get; private set; }

    protected abstract void Switch(bool isOn);

    protected override void Started() => StartRoutine(Cycle());

    private IEnumerator<Wait> Cycle()
    {
        while (true)
        {
            Switch(IsWorking = !IsWorking);
            yield return Wait.Seconds(IsWorking ? tTrapEnabled : tTrapDisabled);
        }
    }
}

/// <summary>Arms the <see cref="TrapDamage"/> beside it while its particles fly.</summary>
public class DartTrapController : TimedTrapController
{
    public SceneObject ParticlesContainer = null!;

    protected override void Switch(bool isOn)
    {
        Object.Need<TrapDamage>().EnableTrap = isOn;
        foreach (var particles in ParticlesContainer.GetAllInChildren<ParticleEmitter>())
            if (isOn) particles.Play();
            else particles.Stop();
    }
}

/// <summary>A dart trap with a light.</summary>
public class FireTrapController : DartTrapController
{
    public SceneObject? FireLight;

    protected override void Switch(bool isOn)
    {
        base.Switch(isOn);
        FireLight?.SetActive(isOn);
    }
}

/// <summary>A fire trap that also switches the sound source beside it.</summary>
public sealed class Bunker_FireTrapController : FireTrapController
{
    protected override void Switch(bool isOn)
    {
        base.Switch(isOn);
        if (isOn) Object.Need<SoundSource>().Play();
        else Object.Need<SoundSource>().Stop();
    }
}

/// <summary>Moves the spikes, which carry their own damage.</summary>
public sealed class SpikeTrapController : TimedTrapController
{
    protected override void Switch(bool isOn)
    {
        Object.Need<SoundSource>().Play();
        Object.Need<Animator>().SetBool("Active", isOn);
    }
}

/// <summary>Shows and hides a beam, which carries its own damage.</summary>
public sealed class TimeLizerController : TimedTrapController
{
    public SceneObject Lazer = null!;

    protected override void Switch(bool isOn) => Lazer.SetActive(isOn);
}
