using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>The pockets of a character. It is switched off while he lives, and it is he who remembers what is in it.</summary>
public sealed class MonsterLootObject : ContainerObject
{
    private const float SecondsToFall = 0.9f, SecondsUntilForgotten = 3;

    private bool isOffered;
    private double fellAt = double.NegativeInfinity;

    /// <summary>Whoever presses the use key now means this body, wherever it has been thrown.</summary>
    public bool HasJustFallen => !IsCheked && GameTime.Now - fellAt < SecondsUntilForgotten;

    /// <summary>It isn't down yet. The use key is for it already, but nothing is written beside it.</summary>
    public bool IsFalling => GameTime.Now - fellAt < SecondsToFall;

    /// <summary>Whose pockets they are.</summary>
    public Creature? Body => Object.Parent?.GetInChildren<Creature>();

    private MapMarker? mapMarker => Object.Get<MapMarker>();

    /// <summary>Pockets are filled by whoever places the character, unless the scene asks for it here.</summary>
    public MonsterLootObject() => GenerateLoot = false;

    /// <summary>Offers the loot of somebody who has died. An empty box is offered too, since it may fill itself when it starts.</summary>
    public void EnableLoot()
    {
        if (boxTrigger is null) return;
        isOffered = true;
        fellAt = GameTime.Now;
        Object.SetActive(true);
        mapMarker?.show();
        if (Object.Get<ResourceController>() is not { } line) return;
        line.SetOff(); // he isn't outlined before he lies still
        After(SecondsToFall, line.SetOn);
    }

    protected override void Begin()
    {
        FillIfNew();
        if (isOffered) return;
        if (Object.Parent?.Tag == "Enemy") Object.SetActive(false);
        else mapMarker?.hide();
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        mapMarker?.hide();
    }
}
