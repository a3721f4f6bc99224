using Kestrin.General;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>
/// Changes a stat of everybody who comes near, stays and leaves. Hunger, thirst and radiation all work this way.
/// </summary>
public partial class AreaStatAffector : Component
{
    private readonly Dictionary<SceneObject, Routine> stays = [];

    /// <summary>Hear whose stats were changed, and which stat.</summary>
    public event Action<StatsCollection, Stat>? OnEnter, OnStay, OnExit;

    public StatDefinition? stat { get; set; }
    public bool changeOnEnter = true, changeOnStay = true, changeOnExit = true;
    public float enterChangeAmount = 10, onStayChangeAmount = 2, onExitChangeAmount = 2;

    /// <summary>Seconds. See <see cref="SetOnStayChangeInterval"/>.</summary>
    public float onStayChangeInterval = 1;
    public AudioClipInfo? _audioClipOnDamage;

    /// <summary>The template of what is seen at each change, and where it stands beside the character.</summary>
    public string? _particleEffect;
    public Vector3 _particleOffset;

    protected override void VolumeEntered(Collider other) => Enter(other);

    /// <summary>Counts somebody as in reach from now on, with or without a volume.</summary>
    public void Enter(Collider other)
    {
        if (StatsOf(other) is not { } stats || stats.Get(stat) is not { } changed || stays.ContainsKey(other.Object)) return;
        if (changeOnEnter) ChangeStat(changed, other, enterChangeAmount);
        if (changeOnStay) stays[other.Object] = StartRoutine(Stay(stats, changed, other));
        OnEnter?.Invoke(stats, changed);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (StatsOf(other) is not { } stats || stats.Get(stat) is not { } changed) return;
        if (stays.Remove(other.Object, out var routine)) routine.Stop();
        if (changeOnExit) ChangeStat(changed, other, onExitChangeAmount);
        OnExit?.Invoke(stats, changed);
    }

    /// <summary>The dead feel nothing, but their time runs on.</summary>
    public virtual void ChangeStat(Stat stat, Collider collider, float amount)
    {
        if (collider.Object.Get<IHeroBody>() is not { IsDead: true })
        {
            stat.ChangeCurrentValueRaw(amount);
            AudioManager.AudioPlayOneShot(_audioClipOnDamage);
        }
        if (Catalogue.Template(_particleEffect) is { } effect) effect.Copy(collider.Position + _particleOffset).Destroy(after: 1);
    }

    private IEnumerator<Wait> Stay(StatsCollection stats, Stat changed, Collider who)
    {
        while (true)
        {
            // The interval may change while it runs, so it is looked at in every step.
            for (float waited = 0; waited < onStayChangeInterval; waited += GameTime.Delta) yield return Wait.Frame;
            if (onStayChangeInterval <= 0) yield return Wait.Frame;
            if (who == null) yield break;
            ChangeStat(changed, who, onStayChangeAmount);
            OnStay?.Invoke(stats, changed);
        }
    }

    private static StatsCollection? StatsOf(Collider who) => who.Object.GetInChildren<InventoryPlayer>()?.stats;
}
