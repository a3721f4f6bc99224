using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>A volume before a place that is not open yet: it says so each time the hero comes.</summary>
public sealed class ShowComingSoonPopUpOnLocation : Component
{
    public SceneObject? popUP;

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) popUP.OrNone()?.SetActive(true);
    }
}

/// <summary>A volume that tells the hero of the radio, once: when he first comes with its part in his bag.</summary>
public sealed class ShowRadioHintPopUp : Component
{
    private const string ShownKey = "RadioHintPopUpFirstSHow";
    private const uint Part = 85;

    public SceneObject? RadioHintPopUp;

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag || PlayerPrefsX.GetBool(ShownKey, false)) return;
        if (other.Object.Get<InventoryPlayer>()?.inventoryCollections is not [var bag, ..] || bag.GetItemCount(Part) == 0) return;
        PlayerPrefsX.SetBool(ShownKey, true);
        RadioHintPopUp.OrNone()?.SetActive(true);
    }
}
