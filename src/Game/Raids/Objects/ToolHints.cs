using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>Tells a hero without a tool what the wall beside it takes, on his first three visits.</summary>
public sealed class TriggerMessage : Component
{
    public float ColliderRadius = 1.5f;

    protected override void Started()
    {
        if (PlayerPrefsExtend.GetInt(MessageFlag.Key) > 2) return;
        Object.Add<Collider>(volume =>
        {
            volume.Form = ColliderShape.Sphere(ColliderRadius);
            volume.IsVolume = true;
        });
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag || Object.Get<RaidBuildingObject>() is not { IsBroken: false } part) return;
        if (PlayerMainCharacterController.Instance?.CanInteract(part) != false) return;
        Status.Instance?.AddQuestMessage("Raiders/Message_NeeddedAxeorPickaxe");
        World.Find<MessageFlag>()?.OnMessageShow();
    }
}

/// <summary>Counts the visits on which the hint about tools was shown.</summary>
public sealed class MessageFlag : Component
{
    public const string Key = "NumberMessagesPickaxe";

    private bool showFlag;

    public void OnMessageShow()
    {
        if (!showFlag) PlayerPrefsExtend.SetInt(Key, PlayerPrefsExtend.GetInt(Key) + 1);
        showFlag = true;
    }
}

/// <summary>Notes that the hero has begun to break into the current neighbour's house.</summary>
public sealed class RaidFlag : Component
{
    public static string Key(string neighbour) => "isPlayerBeganRaiding" + neighbour;

    protected override void SwitchedOn() => RaidBuildingObject.OnHit += SetFlag;
    protected override void SwitchedOff() => RaidBuildingObject.OnHit -= SetFlag;

    /// <summary>Once for each neighbour: who has had his say about it says nothing more.</summary>
    private static void SetFlag()
    {
        string key = Key(GameManager.Instance?.CurrentNeighbor ?? "");
        if (!PlayerPrefsExtend.HasKey(key)) PlayerPrefsExtend.SetInt(key, 1);
    }
}
