using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>A raider who sends the hero on to his chief.</summary>
public sealed class TalkRaiderObject : InteractionObject
{
    public TalkRaiderObject()
    {
        interactionType = InteractionType.None;
        InteractionTypeIcon = InteractionTypeIcons.Dialoge_Talk;
        IgnoreAuto = true;
    }

    protected override void Used() => Status.Instance?.AddQuestMessage("Raiders/RaidersGoBos");

    protected override void Created() => Object.Tag = "Bench";
}

/// <summary>What a bottle is thrown at. Each hit leaves a cloud and costs the bottle.</summary>
public sealed class ThrowInteractionObject : InteractionObject
{
    private const float SecondsOfACloud = 7;

    /// <summary>The key of the cloud's template.</summary>
    public string ToxicCloudGO = "";

    public ThrowInteractionObject() => interactionType = InteractionType.Throw;

    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss)
    {
        instrumentDurabilityLoss = 1;
        Catalogue.Template(ToxicCloudGO)?.Copy(Position, Quaternion.Identity).Destroy(SecondsOfACloud);
    }
}

/// <summary>A piece of somebody else's wall, which goes when it is told to.</summary>
public sealed class DisableAnothersWallObject : Component
{
    public void ShowDestroyedModel() => Object.SetActive(false);
}

/// <summary>The spare objects of a scene, which the objects of a raid fetch by name.</summary>
public sealed class NeighborObjectPool : Component
{
    private readonly Dictionary<string, SceneObject> byName = [];

    public List<SceneObject> PoolObjects = [];

    public static NeighborObjectPool? Instance => World.Find<NeighborObjectPool>();

    public SceneObject? Find(string objectName) => byName.GetValueOrDefault(objectName).OrNone();

    protected override void Created()
    {
        foreach (var spare in PoolObjects) byName[spare.Name] = spare;
    }
}
