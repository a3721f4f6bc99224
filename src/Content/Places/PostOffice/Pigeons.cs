/*
 * Moves a small flock round a closed circuit of spots, one leg each time the hero comes close. Put
 * creates the flock and sets its spots on the terrain, and Created makes the birds. LateFrame then
 * works out each bird's pose afresh from the time since the flock last started, and hands it to
 * Stand or Fly. Both take their positions from Place, so a bird leaves from and lands on the very
 * point where it stands.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// The aunt's pigeons, who pick over the garden. Whoever comes near sends them on, along the round that the first errands make: the beds, the washing,
/// the bamboo, the potting crate, and home.
/// </summary>
internal sealed class Pigeons : Component
{
    private const int Birds = 7;
    private const float Startled = 4, Speed = 6, Arc = 1.9f, Crowd = 1.1f, Size = 1.2f, SecondsApart = 0.08f, Beats = 26, StepsASecond = 0.7f;

    private static readonly Vector2[] round = [new(-13, -6.8f), new(-17.4f, -11.8f), new(-11, -15.2f), new(-7.6f, -13.4f), new(-1.2f, -18.6f)];

    private static readonly Model[] standing = [Standing(Steel), Standing(Linen * 1.1f)], flying = [Flying(Steel), Flying(Linen * 1.1f)];

    private readonly Prop[] birds = new Prop[Birds];
    /// <summary>
    /// Put fills this before LateFrame indexes it. The points are used as local positions and also
    /// compared with hero.Position, so the flock's own object has to stay unmoved.
    /// </summary>
    private Vector3[] spots = [];
    private int from, to;
    /// <summary>
    /// Minus infinity makes the first wait endless, so the birds begin settled at spot 0 and can be
    /// startled at once.
    /// </summary>
    private double left = double.NegativeInfinity;

    public static void Put(Site site) => new SceneObject("Pigeons", site.Ground).Add<Pigeons>(flock =>
        flock.spots = Array.ConvertAll(round, at => new Vector3(at.X, site.Land.Height(at.X, at.Y), at.Y)));

    protected override void Created()
    {
        for (int i = 0; i < Birds; i++) birds[i] = new SceneObject("Pigeon", Object).Add<Prop>();
    }

    protected override void LateFrame()
    {
        double since = GameTime.SceneryNow - left;
        float seconds = Vector3.Distance(spots[from], spots[to]) / Speed;
        // The last bird sets off 0.48 s after the first, so a margin of 7 * 0.08 = 0.56 s lets
        // them all land before the next leg.
        if (since > seconds + Birds * SecondsApart && PlayerMainCharacterController.Instance is { } hero
            && Vector3.Distance(hero.Position, spots[to]) < Startled)
        {
            (from, to, left, since) = (to, (to + 1) % spots.Length, GameTime.SceneryNow, 0);
            seconds = Vector3.Distance(spots[from], spots[to]) / Speed;
        }

        for (int i = 0; i < Birds; i++)
        {
            double age = since - i * SecondsApart;
            if (age <= 0) Stand(i, from);
            else if (age >= seconds) Stand(i, to);
            else Fly(i, (float)age / seconds);
        }
    }

    private void Stand(int bird, int spot)
    {
        var look = birds[bird];
        look.Model = standing[bird % 2];
        look.Object.LocalScale = new(Size);
        look.Object.LocalPosition = Place(bird, spot);

        // It turns a little with each step, and pecks in between.
        float time = (float)(GameTime.SceneryNow % 3600) * StepsASecond + bird * 0.37f;
        // The sine rises above zero twice in a step, which gives two pecks; one step in three has
        // none.
        float peck = MathF.Max(0, MathF.Sin(time % 1 * 4 * MathF.PI)) * (((int)time + bird) % 3 == 0 ? 0 : 1);
        look.Object.Angles = new(38 * peck, bird * 77 + (int)time * 50, 0);
    }

    private void Fly(int bird, float part)
    {
        var look = birds[bird];
        look.Model = flying[bird % 2];
        Vector3 start = Place(bird, from), end = Place(bird, to);
        // The added height is zero at both ends and greatest halfway: 1.9 for bird 0, 2.68 for
        // bird 6.
        look.Object.LocalPosition = Vector3.Lerp(start, end, part) + Vector3.UnitY * (4 * (Arc + bird * 0.13f) * part * (1 - part));
        look.Object.Angles = new(24 * (2 * part - 1), Euler.Yaw(end - start), 0);
        // Wingbeats are only a squeeze of the height, between 0.1 and 1 times Size, which is why
        // Stand sets the scale back.
        look.Object.LocalScale = new Vector3(1, 0.55f + 0.45f * MathF.Sin((float)(GameTime.SceneryNow % 60) * Beats + bird), 1) * Size;
    }

    private Vector3 Place(int bird, int spot)
    {
        // Turning 2.4 radians per bird, with the square root for distance, spreads them evenly
        // over a disc: bird 0 is 0.29 from the middle, bird 6 is 1.06.
        var (sine, cosine) = MathF.SinCos(bird * 2.4f + spot);
        float away = Crowd * MathF.Sqrt((bird + 0.5f) / Birds);
        return spots[spot] + new Vector3(sine * away, 0, cosine * away);
    }

    private static Model Standing(Vector3 colour) => new(() => Body(colour, 0.17f).Paint(Red).Tube(new(0, 0.12f, 0), new(0, 0, 0.01f), 0.015f, 0.015f, 3)
        .Paint(colour * 0.75f).Blob(new(0, 0.18f, -0.05f), new(0.2f, 0.12f, 0.3f), 0, 0));

    /// <summary>
    /// The body sits at height 0 so that Fly's squeeze doesn't shift it. The second wing lists its
    /// first two points in reverse because mirroring alone would flip the winding.
    /// </summary>
    private static Model Flying(Vector3 colour) => new(() => Body(colour, 0).Paint(colour).Blade(new(0.04f, 0.04f, 0.1f), new(0.04f, 0.04f, -0.1f), new(0.42f, 0.24f, -0.06f))
        .Blade(new(-0.04f, 0.04f, -0.1f), new(-0.04f, 0.04f, 0.1f), new(-0.42f, 0.24f, -0.06f)), loose: true);

    private static MeshKit Body(Vector3 colour, float height) => new MeshKit().Paint(colour).Blob(new(0, height, 0), new(0.17f, 0.16f, 0.34f), 0, 0)
        .Tube(new(0, height, -0.1f), new(0, height, -0.3f), 0.06f, 0.04f, 4).Paint(colour * 0.6f).Blob(new(0, height + 0.11f, 0.15f), new(0.11f), 0, 0)
        .Paint(Mustard).Tube(new(0, height + 0.1f, 0.19f), new(0, height + 0.08f, 0.26f), 0.02f, 0, 3);
}
