using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>A tree. When it is felled, a part of it falls and goes; the rest stays as a stump.</summary>
public sealed class FellingObject : StruckObject
{
    /// <summary>The part that goes, so many seconds after the last blow.</summary>
    public SceneObject? ObjectDestroy;
    public float TimeObjectDestroy;

    public FellingObject() => interactionType = InteractionType.Felling;

    protected override StatDefinition? Perk => ItemManager.database.Hero.survivalPerk_AdvancedFelling;

    protected override void GiveWay()
    {
        SoundSource.PlayAt(SoundHit, Position);
        UseUp();
        ObjectDestroy?.Get<TreeFelling>()?.Fall(AwayFromHero);
        ObjectDestroy?.Destroy(TimeObjectDestroy);
    }
}
