using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Sites;

/// <summary>A line on the ground where a way out begins: whoever steps over it leaves. It shines, so that it is seen by night and in a fight.</summary>
internal sealed class Threshold : Component
{
    /// <summary>The hero leaves when he touches the volume, which is half his width before its edge. So he does as soon as his toes are on the line.</summary>
    private const float BeforeTheEdge = 0.1f;
    private const float Pitch = 0.9f, Beside = 0.6f, Inside = 0.4f, Slack = 0.2f, Height = 0.07f;

    private static readonly Model dash = new(() =>
    {
        const float HalfLength = 0.34f, HalfWidth = 0.08f, Rim = 0.05f;
        var kit = new MeshKit();
        foreach (var (colour, glow, wider, lift) in ((Vector3, float, float, float)[])[(Charcoal, 0, Rim, 0), (Paper, 0.75f, 0, 0.008f)])
        {
            float x = HalfLength + wider, z = HalfWidth + wider;
            kit.Shine(colour, glow).Blade(new(-x, lift, -z), new(x, lift, -z), new(x, lift, z)).Blade(new(-x, lift, -z), new(x, lift, z), new(-x, lift, z));
        }
        return kit;
    }, loose: true);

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
                .Add<Prop>(mark => { mark.Model = dash; mark.CastsShadow = false; });
        }
    }

    /// <summary>There is no fence between the two spots.</summary>
    private bool CanStepIn(Vector3 outside, Vector3 inside) => NavQuery.Nearest(outside, Slack, out outside) && NavQuery.Nearest(inside, Slack, out inside)
        && NavQuery.Find(outside, inside, path) && path.Status == NavPathStatus.Complete && path.Length < 3 * Beside;

    private bool Holds(Vector3 spot) => MathF.Abs(spot.X - Position.X) < Size.X / 2 && MathF.Abs(spot.Z - Position.Z) < Size.Y / 2;
}
