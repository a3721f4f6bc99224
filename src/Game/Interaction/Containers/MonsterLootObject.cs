using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>The pockets of a character. It is switched off while he lives, and it is he who remembers what is in it.</summary>
public sealed class MonsterLootObject : ContainerObject
{
    private bool isOffered;

    private MapMarker? mapMarker => Object.Get<MapMarker>();

    /// <summary>He has died.</summary>
    public void EnableLoot()
    {
        if (boxTrigger is not { IsEmpty: false }) return;
        isOffered = true;
        Object.SetActive(true);
        mapMarker?.show();
    }

    protected override void Begin()
    {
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
