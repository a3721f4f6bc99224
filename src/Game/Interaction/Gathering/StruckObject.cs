using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interaction;

/// <summary>Gives way after some blows with the right tool, and yields its loot with the last of them.</summary>
public abstract class StruckObject : ResourceInteractionObject
{
    private const int ParticlesOfABlow = 10;
    private const float ShakeOfABlow = 0.08f;

    /// <summary>The hit points that it has left.</summary>
    public int HitCount = 5;

    /// <summary>For each blow.</summary>
    public int Exp = 10;
    public InventoryItemBase? LootItem;
    public uint LootCount;
    public SoundClip? SoundHit, SoundDestruct;

    /// <summary>What flies at a blow, and how high up the tool lands.</summary>
    public ParticleStyle? ParticleObject;
    public float BlowHeight = 0.8f;

    /// <summary>The thing took a blow and still stands. With the way that the blow went.</summary>
    public event Action<Vector3>? Struck;

    protected abstract StatDefinition? Perk { get; }

    /// <summary>The level way from the hero to it.</summary>
    protected Vector3 AwayFromHero => World.FindTagged("Player") is { } hero ? Level(Position - hero.Position) : default;

    public override bool Gives(uint item) => LootItem?.ID == item;

    public override bool CheckInventory() => LootItem == null || InventoryManager.CanAddItemLight(LootItem);

    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss)
    {
        var tool = CanInteract ? DataOf(instrument) : null;
        instrumentDurabilityLoss = tool?.InstrumentDurabilityLoss ?? 0;
        if (!CanInteract || !CheckInventory()) return;

        var way = AwayFromHero;
        GameManager.Instance?.AddExperience(Exp);
        if (ParticleObject is { } chips) ParticleQueue.Emit(chips, Position + Vector3.UnitY * BlowHeight - way * 0.3f, ParticlesOfABlow, -way);
        CameraController.Instance?.DoShake(ShakeOfABlow);
        HitCount -= tool?.InstrumentDamage ?? 1;
        if (HitCount > 0)
        {
            SoundSource.PlayAt(SoundHit, Position);
            Struck?.Invoke(way);
            return;
        }

        if (LootItem != null) Give(LootItem, WithLuck(LootCount, Perk));
        SoundSource.PlayAt(SoundDestruct, Position);
        GiveWay();
    }

    /// <summary>After the last blow.</summary>
    protected abstract void GiveWay();

    private static Vector3 Level(Vector3 way) => way with { Y = 0 } is var level && level.Length() > 1e-5f ? Vector3.Normalize(level) : default;
}
