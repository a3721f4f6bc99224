/*
 * Plays each shot from its age alone, without separate states for flying, sticking and hauling.
 * The gun's Fired event sets the target and puts the age back to zero, and LateFrame works out
 * from it where harpoon and line are. Gun has to be set before Created runs, which subscribes to
 * that event.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hazards;

/// <summary>What a gun for whales fires. It lies in its barrel, flies into whoever is shot, sticks there, and is hauled back on its line.</summary>
internal sealed class Harpoon : Component
{
    private const float MetresASecond = 50, SecondsItSticks = 0.5f, SecondsOfHauling = 0.9f, Chest = 1.1f;

    /// <summary>From its middle to where the line is tied, and from the head's middle to its own at rest.</summary>
    private const float Tail = 0.8f, Ahead = 1.15f, Above = 0.2f;

    private static readonly Model shape = new(() => new MeshKit(2610).Paint(Steel).Rod(new(0, 0, -Tail), new(0, 0, 0.7f), 0.065f, 6)
        .Paint(Orange).Rod(new(0, 0, -Tail), new(0, 0, -0.5f), 0.11f, 6)
        .Paint(Steel).Rod(new(0, 0, 0.95f), new(0.28f, 0, 0.5f), 0.06f, 5).Rod(new(0, 0, 0.95f), new(-0.28f, 0, 0.5f), 0.06f, 5)
        .Rod(new(0, 0, 0.6f), new(0, 0, 1.05f), 0.07f, 5), loose: true);

    /// <summary>One metre.</summary>
    private static readonly Model rope = new(() => new MeshKit(2611).Paint(Ivory).Rod(default, Vector3.UnitZ, 0.03f, 5), loose: true);

    private SceneObject harpoon = null!, line = null!;
    private BaseCharacterController? target;
    private Vector3 end;
    /// <summary>
    /// Infinite until the first shot, which makes hauled infinite too, so that the harpoon begins
    /// at rest.
    /// </summary>
    private float age = float.PositiveInfinity;

    public TurretDefenseController Gun = null!;

    private Vector3 AtRest => Gun.TurretHead.Position + Gun.TurretHead.Forward * Ahead + Vector3.UnitY * Above;

    protected override void Created()
    {
        harpoon = Object.Shows(shape);
        line = Object.Shows(rope);
        Gun.Fired += Fly;
    }

    protected override void LateFrame()
    {
        age += GameTime.Delta;
        // Once the target is dead or destroyed, end keeps its last value, and the harpoon finishes
        // its way to that spot.
        if (target is { IsDestroyed: false, IsDead: false }) end = target.Position + Vector3.UnitY * Chest;
        Vector3 start = AtRest, way = end - start;
        // Over 25 metres the flight takes 0.5 seconds, the harpoon sticks until 1.0 and is home at
        // 1.9.
        float flight = way.Length() / MetresASecond, hauled = (age - flight - SecondsItSticks) / SecondsOfHauling;
        bool isOut = hauled < 1;
        line.SetActive(isOut);
        // The smaller share counts: the first grows from 0 on the way out, the second falls from 1
        // on the way back.
        harpoon.Position = isOut ? start + way * MathF.Min(age / flight, 1 - MathF.Max(hauled, 0)) : start;
        harpoon.Rotation = isOut ? Euler.Towards(way) : Gun.TurretHead.Rotation;
        if (!isOut) return;
        var tied = harpoon.Position - harpoon.Forward * Tail;
        line.Position = start;
        line.Rotation = Euler.Towards(tied - start);
        // The rope model is one metre long, so its Z scale is its length in metres.
        line.LocalScale = new(1, 1, Vector3.Distance(start, tied));
    }

    private void Fly(BaseCharacterController at) => (target, end, age) = (at, at.Position + Vector3.UnitY * Chest, 0);
}
