using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// The tram stands between two stops, with a bride at one and a groom at the next. At each nine o'clock it moves on: to her, to him, and
/// into the depot. They are on it then, and aren't seen again.
/// </summary>
internal sealed class Tram : Component
{
    /// <summary>How often it has been nine. Stored.</summary>
    private const string Key = "PortLullNineOClocks";

    private const float Speed = 2.6f, Line = -3.6f;

    /// <summary>How far east it stands after each nine o'clock.</summary>
    private static readonly float[] stops = [FirstStop, BridesStop, GroomsStop];

    /// <summary>Beside the lane to the quay.</summary>
    public const float FirstStop = 9.5f;

    public const float BridesStop = 17, GroomsStop = -17, Depot = -44;

    /// <summary>Up to its windows. This half never makes way for the hero: whoever stands behind it is seen over its seats.</summary>
    private static readonly Model car = new(() =>
    {
        var kit = new MeshKit(2310).Paint(Charcoal).Cuboid(0, 0.2f, 0, 1.9f, 0.4f, 8.4f).Paint(PlankDark, 0.03f)
            .Cuboid(0, 0.55f, 0, 2.1f, 0.1f, 8.9f);
        kit.Both(() => kit.Paint(Teal).Cuboid(1.05f, 0.55f, 0, 0.1f, 0.88f, 9, 0.02f).Paint(Mustard).Cuboid(1.06f, 1.4f, 0, 0.12f, 0.1f, 9.02f));
        kit.Around(2, _ => kit.Paint(Teal).Cuboid(0, 0.55f, 4.45f, 2.2f, 0.88f, 0.1f, 0.02f).Paint(Mustard)
            .Cuboid(0, 1.4f, 4.45f, 2.24f, 0.1f, 0.12f));
        return kit.Both(() => kit.Repeat(7, 1.1f, (z, i) => kit.Paint(i % 3 == 1 ? Red * 0.8f : Leather, 0.04f)
            .Cuboid(0.62f, 0.65f, z, 0.72f, 0.34f, 0.5f, 0.03f)
            .Cuboid(0.62f, 0.9f, z - 0.25f, 0.72f, 0.48f, 0.08f, 0.02f)));
    }, shade: 3) { StaysWhole = true };

    private static readonly Model top = new(() =>
    {
        var kit = new MeshKit(2311).Paint(Linen).Cuboid(0, 1.5f, 0, 2.16f, 1.25f, 8.9f).Paint(Teal * 0.8f)
            .Cuboid(0, 2.75f, 0, 2.3f, 0.22f, 9.1f, 0.1f);
        kit.Both(() => kit.Repeat(6, 1.4f, (z, i) => kit.Shine(i % 3 == 1 ? LampLight : Rgb(0x56707C), 0.4f)
            .Cuboid(1.08f, 1.7f, z, 0.03f, 0.85f, 1.1f)))
            .Shine(LampLight * 0.8f, 0.5f).Mark(new(0, 2.1f, 4.47f), 1.8f, 0.8f);
        return kit.Paint(Iron).Rod(new(0, 2.95f, 0), new(0, 4, -1.4f), 0.04f).Rod(new(-0.7f, 4, -1.4f), new(0.7f, 4, -1.4f), 0.04f);
    }, tall: true);

    /// <summary>Where those who go to work don't walk through who waits for the tram.</summary>
    private const float BesideTheStream = 1.7f;

    private readonly List<SceneObject> standing = [];
    private SceneObject moving = null!, bride = null!, groom = null!;

    /// <summary>How far east it stands.</summary>
    public float Stop => Nines < stops.Length ? stops[Nines] : Depot;

    private static int Nines => PlayerPrefsExtend.GetInt(Key);

    public static Tram Lay(Site site)
    {
        site.Lay(Stock.TramRails, 8, new(56, Line), new(-40, Line));
        foreach (float x in stops) site.Take(x, Line, 4.6f);
        site.Put(Stock.BusStop, BridesStop, 1.6f);
        site.Put(Stock.BusStop, GroomsStop, 1.6f);
        return site.Point("Tram", default).Add<Tram>(tram =>
        {
            foreach (float x in stops)
            {
                var standing = tram.Object.Barrier(car, new(x, Line), 90, new(2.3f, 2.6f, 9));
                standing.Shows(top);
                tram.standing.Add(standing);
            }
            tram.moving = new SceneObject("Moving tram", tram.Object) { LocalRotation = Euler.Of(270) }.Off();
            tram.moving.Shows(car);
            tram.moving.Shows(top);
            tram.bride = site.Put(Wedding.Bride, BridesStop + 2.3f, BesideTheStream, 170, Postures.Idle).Object;
            tram.groom = site.Put(Wedding.Groom, GroomsStop - 2.3f, BesideTheStream, 180, Postures.Idle).Object;
        });
    }

    public void MoveOn()
    {
        if (Nines >= stops.Length) return;
        StartRoutine(Drive(from: stops[Nines], to: Nines + 1 < stops.Length ? stops[Nines + 1] : Depot));
        PlayerPrefsExtend.SetInt(Key, Nines + 1);
    }

    protected override void Started() => Stand();

    private void Stand()
    {
        foreach (var (stop, tram) in standing.Index()) tram.SetActive(stop == Nines);
        moving.SetActive(false);
        bride.SetActive(Nines < 2);
        groom.SetActive(Nines < stops.Length);
    }

    /// <summary>Nobody is in the street, so it doesn't ring.</summary>
    private IEnumerator<Wait> Drive(float from, float to)
    {
        foreach (var tram in standing) tram.SetActive(false);
        bride.SetActive(Nines < 1);
        groom.SetActive(Nines < stops.Length - 1);
        moving.SetActive(true);
        for (float gone = 0; gone < MathF.Abs(to - from); gone += Speed * GameTime.Delta)
        {
            moving.LocalPosition = new(from + MathF.Sign(to - from) * gone, 0, Line);
            yield return Wait.Frame;
        }
        Stand();
    }
}
