using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Sites;

/// <summary>A row of white pebbles where a way out begins: whoever steps over it leaves. They shine a little, so that they are seen by night and in a fight.</summary>
internal sealed class Threshold : Component
{
    /// <summary>The hero leaves when he touches the volume, which is half his width before its edge. So he does as soon as his toes are on the line.</summary>
    private const float BeforeTheEdge = 0.1f;
    private const float Pitch = 0.9f, Beside = 0.6f, Inside = 0.4f, Slack = 0.2f, Height = 0.04f;

    /// <summary>No two beside each other lie alike.</summary>
    private static readonly Model[] pebbles = [.. Enumerable.Range(0, 3).Select(seed => new Model(() =>
    {
        const int Stones = 3;
        var kit = new MeshKit(140 + seed);
        for (int stone = 0; stone < Stones; stone++)
        {
            float wide = kit.Dice(0.14f, 0.24f);
            kit.Shine(Paper * kit.Dice(0.85f, 1), 0.35f).Blob(new((stone - 1) * Pitch / Stones + kit.Dice(-0.04f, 0.04f), 0.03f, kit.Dice(-0.06f, 0.06f)),
                new(wide, 0.12f, wide * kit.Dice(0.8f, 1.1f)), 0.15f, 0);
        }
        return kit;
    }))];

    private readonly NavPath path = new();

    public Vector2 Size;

    protected override void Started()
    {
        var far = FarSide();
        foreach (var outwards in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            if (outwards != far) Draw(outwards);
    }

    /// <summary>Nobody comes from there: it lies opposite to the side at which the way from the hero's arrival comes in.</summary>
    private Vector3 FarSide()
    {
        var from = LocationSettings.Instance?.PlayerSpawnPosition.OrNone()?.Position ?? default;
        if (NavQuery.Nearest(from, 2, out var start) && NavQuery.Nearest(Position, 2, out var end) && NavQuery.Find(start, end, path))
            from = path.Corners.Select(static corner => corner.Position).Prepend(start).Last(corner => !Holds(corner) || corner == start);
        var (beyond, entry) = (from, Position);
        for (int halving = 0; halving < 8; halving++) // where the last leg of the way enters
        {
            var middle = (beyond + entry) / 2;
            if (Holds(middle)) entry = middle;
            else beyond = middle;
        }
        var way = entry - Position;
        return MathF.Abs(way.X) / Size.X > MathF.Abs(way.Z) / Size.Y ? new(-MathF.Sign(way.X), 0, 0) : new(0, 0, -MathF.Sign(way.Z));
    }

    private void Draw(Vector3 outwards)
    {
        var along = Vector3.Cross(Vector3.UnitY, outwards);
        float length = (outwards.X != 0 ? Size.Y : Size.X) + 2 * BeforeTheEdge, depth = (outwards.X != 0 ? Size.X : Size.Y) / 2 + BeforeTheEdge;
        int count = Math.Max(1, (int)(length / Pitch));
        for (int i = 0; i < count; i++)
        {
            var at = Position + outwards * depth + along * ((i + 0.5f) / count - 0.5f) * length;
            if (!CanStepIn(at + outwards * Beside, at - outwards * Inside)) continue;
            at.Y = (World.Find<Terrain>()?.Height(at.X, at.Z) ?? 0) + Height;
            new SceneObject("Threshold", Object) { Position = at, Rotation = Euler.Of(Euler.Yaw(outwards)) }
                .Add<Prop>(mark => { mark.Model = pebbles[i % pebbles.Length]; mark.CastsShadow = false; });
        }
    }

    /// <summary>There is no fence between the two spots.</summary>
    private bool CanStepIn(Vector3 outside, Vector3 inside) => NavQuery.Nearest(outside, Slack, out outside) && NavQuery.Nearest(inside, Slack, out inside)
        && NavQuery.Find(outside, inside, path) && path.Status == NavPathStatus.Complete && path.Length < 3 * Beside;

    private bool Holds(Vector3 spot) => MathF.Abs(spot.X - Position.X) < Size.X / 2 && MathF.Abs(spot.Z - Position.Z) < Size.Y / 2;
}
