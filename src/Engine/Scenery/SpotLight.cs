namespace Tavrel.Engine.Scenery;

/// <summary>A torch: a beam with shadows of its own. On a creature, or below one, it shines from the right hand the way the creature looks.</summary>
public sealed class SpotLight : Component
{
    private Creature? holder;

    public Vector3 Light { get; set; } = new(5.5f, 5.0f, 3.9f);
    public float Intensity { get; set; } = 1;

    /// <summary>Whether the lamp shines from the hand that carries it; otherwise from its object.</summary>
    public bool IsInHand { get; set; } = true;

    public Vector3 Origin => Holder?.Point(Bone.HandR, new(0.28f, 0.69f, 0.30f)) ?? Position;

    /// <summary>Held, it points a little down.</summary>
    public Vector3 Direction => Holder is { } hand ? Vector3.Normalize(hand.Object.Forward - Vector3.UnitY * 0.11f) : Object.Forward;

    private Creature? Holder => IsInHand ? holder = holder.OrNone() ?? Object.GetInParent<Creature>() : null;
}
