namespace Tavrel.Game.Characters;

/// <summary>
/// Somebody who acts by a timeline. While the hero stands in the volume on his object, the timeline waits and he idles.
/// </summary>
public sealed class CharacterCommandReceiver : Component
{
    private const int IdleVariants = 3;

    public enum SimpleWeaponTypes { Unarmed, Melee, Pistol, Rifle }

    /// <summary>By default the one on or above his object.</summary>
    public TimelineDirector? director;

    public SimpleWeaponTypes WeaponSetup;
    public SceneObject? MeleeSetup, PistolSetup, RifleSetup;

    /// <summary>By default his own.</summary>
    public Animator? animator;

    public AICommand.AnimationNames prevType { get; private set; } = AICommand.AnimationNames.None;
    public AICommand? prevCommand { get; private set; }

    /// <summary>Begins the animation, unless it is running already.</summary>
    public void ApplyAnimation(AICommand.AnimationNames name)
    {
        if (prevType != name) animator?.SetTrigger(name.ToString());
        prevType = name;
    }

    public void ApplyAnimation(AICommand? command)
    {
        if (command == null) return;
        if (command.commandType == AICommand.AnimationNames.Idle) animator?.SetInt("IdleVariant", Chance.Range(0, IdleVariants));
        if (prevCommand?.commandType != command.commandType) animator?.SetTrigger(command.commandType.ToString());
        prevCommand = command;
    }

    protected override void Started()
    {
        animator ??= Object.Get<Animator>();
        animator?.SetInt("WeaponState", (int)WeaponSetup);
        var weapon = WeaponSetup switch
        {
            SimpleWeaponTypes.Melee => MeleeSetup, SimpleWeaponTypes.Pistol => PistolSetup, SimpleWeaponTypes.Rifle => RifleSetup, _ => null,
        };
        weapon.OrNone()?.SetActive(true);
        director ??= Object.GetInParent<TimelineDirector>();
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != "Player" || director.OrNone() is not { } playing) return;
        playing.Pause();
        ApplyAnimation(AICommand.AnimationNames.Idle);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag != "Player" || director.OrNone() is not { } playing) return;
        playing.Resume();
        ApplyAnimation(prevCommand);
    }
}
