using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>A rock, or anything else that is knocked to pieces.</summary>
public sealed class MiningObject : StruckObject
{
    /// <summary>The key of the template that is left in its place.</summary>
    public string ObjectReplace = "";

    /// <summary>A voice of its own, which is turned up and down with the music. Blows don't need it.</summary>
    public SoundSource? sound;

    public MiningObject() => interactionType = InteractionType.Mining;

    protected override StatDefinition? Perk => ItemManager.database.Hero.survivalPerk_AdvancedMining;

    public void PlaySound(SoundClip clip) => sound?.PlayOnce(clip);

    protected override void Created()
    {
        base.Created();
        AudioSettings.Instance?.SetMixerMusic(sound);
    }

    protected override void GiveWay()
    {
        if (Catalogue.Template(ObjectReplace) is { } rubble) rubble.Copy(Position, Object.Rotation);
        else Log.Error($"{Name} has nothing to leave in its place.");
        QuestBus.Send(this, "Object:" + Object.Tag);
        UseUp();
        Object.Destroy();
    }
}
