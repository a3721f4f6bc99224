using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>One of the things that lie together on a roof, in metres from their middle.</summary>
internal readonly record struct RoofThing(Model Model, float X, float Z, float Turn = 0, float Scale = 1);

/// <summary>
/// What people keep where nobody looks. Seen from above, flat roofs and ledges fill much of the picture, so there is something on them every few metres:
/// first the joke of their place, then others, none of them twice.
/// </summary>
internal static class Rooftops
{
    /// <summary>Metres between the middles of two groups of things, which reach less than half as far.</summary>
    private const float Apart = 4.5f;

    /// <summary>He began at the door, and painted himself into the corner. That was three coats ago.</summary>
    private static readonly Model painter = new(() =>
    {
        var kit = new MeshKit(2131);
        kit.OnGround(() =>
        {
            kit.Paint(Red * 0.72f, 0.03f).Mark(new(0, 1.05f, 0), 3.2f, 0.9f).Mark(new(-0.95f, -0.1f, 0), 1.3f, 1.4f).Mark(new(1.15f, 0.1f, 0), 0.9f, 1);
            for (int i = 0; i < 5; i++) kit.Mark(new(i * 0.6f - 1.3f, 1.55f, 0), 0.5f, kit.Dice(0.15f, 0.6f)); // where the brush turned round
        }, 0.02f);
        kit.Paint(Paper * 0.94f, 0.02f).Both(() => kit.Tube(new(0.1f, 0.12f, 0), new(0.2f, 0.34f, 0.36f), 0.045f, 0.04f, 4)
            .Tube(new(0.2f, 0.34f, 0.36f), new(0.2f, 0.05f, 0.66f), 0.04f, 0.035f, 4).Tube(new(0.19f, 0.58f, -0.06f), new(0.3f, 0.32f, 0.08f), 0.035f, 0.03f, 4)
            .Tube(new(0.3f, 0.32f, 0.08f), new(0.2f, 0.3f, 0.36f), 0.03f, 0.025f, 4));
        kit.Tube(new(0, 0.08f, 0), new(0, 0.68f, -0.08f), 0.05f, 0.04f, 4).Box(new(0, 0.1f, 0), new(0.26f, 0.12f, 0.16f));
        for (int rib = 0; rib < 4; rib++) kit.Box(new(0, 0.34f + rib * 0.08f, -0.02f), new(0.3f - rib % 3 * 0.03f, 0.035f, 0.2f));
        kit.Blob(new(0, 0.83f, -0.02f), new(0.26f, 0.28f, 0.28f), 0.05f).Paint(Charcoal).Both(() => kit.Blob(new(0.06f, 0.82f, 0.11f), new(0.07f), 0, 0));
        kit.Paint(Mustard).Lathe(8, (0.88f, 0.23f), (0.91f, 0.17f), (1, 0.13f), (1.05f, 0.02f));
        return kit.Paint(Tin).Column(0.62f, 0, 0.2f, 0.26f, 0.14f, 8).Paint(Red * 0.8f).Column(0.62f, 0.26f, 0.2f, 0.01f, 0.12f, 8)
            .Paint(Plank).Tube(new(0.22f, 0.32f, 0.36f), new(0.34f, 0.14f, 0.62f), 0.02f, 0.02f, 4).Paint(Red * 0.8f).Box(new(0.36f, 0.08f, 0.66f), new(0.14f, 0.12f, 0.06f));
    });

    public static readonly RoofThing[] Painter = [new(painter, 0, 0, 200)],
        Sunbather = [new(Stock.Parasol, 0.8f, 0.6f), new(Stock.Deckchair, -0.1f, 0, 160), new(Stock.Books[0], -0.9f, -0.4f, 30), new(Stock.Pails[0], 0.9f, -0.7f)],
        Washing = [new(Stock.Washing, 0, 0, 25, 0.8f), new(Stock.Pails[1], 0.5f, -0.9f)],
        Garden = [new(Stock.VegetableBeds[0], 0, 0.4f), new(Stock.Pots, -0.7f, -1.1f, 40), new(Stock.Pails[2], 1, -1, 70)],
        Queue = [new(Stock.TicketPost, -1.4f, -0.4f, 150), .. Enumerable.Range(0, 4).Select(i => new RoofThing(Stock.Chair, i * 0.7f - 0.7f, 0.2f, 170 + i * 7))],
        AirMail = [new(Stock.Dovecote, 0.7f, 0.4f, 170), new(Stock.MailSacks, -0.9f, 0.2f, 150), new(Stock.Papers[1], 0.2f, -1, 60)],
        Pigeons = [new(Stock.Dovecote, 0.3f, 0.4f, 170), new(Stock.Stool, -0.8f, -0.3f), new(Stock.Papers[1], -0.4f, -1.1f, 60)],
        Stargazer = [new(Stock.Telescope, 0.4f, 0, 220), new(Stock.Stool, 0.4f, 0.7f), new(Stock.Bedrolls[1], -0.9f, -0.1f, 20), new(Stock.Papers[2], 0.3f, -1, 10)];

    private static readonly RoofThing[][] all = [Painter, Sunbather, Garden, Washing, Stargazer, Pigeons];

    /// <summary>On ledges in the rock.</summary>
    public static readonly RoofThing[][] OnLedges =
    [
        [new(Stock.SurveyPole, -0.9f, 0.5f), new(Stock.SurveyPole, 0.1f, 0.2f), new(Stock.Telescope, 1, -0.5f, 250), new(Stock.Papers[0], -0.2f, -0.8f)],
        Sunbather, [new(Stock.PicnicTable, 0, 0.2f, 20), new(Stock.DownedTools, -0.6f, -1.2f, 70), new(Stock.Pails[0], 1.3f, -0.4f)], Painter,
        [new(Stock.CutBlocks[1], 0.3f, 0.3f, 15), new(Stock.Barrow, -0.9f, -0.7f, 130)], Washing, Garden,
    ];

    /// <summary>Patches where it leaked, pools where it will, and moss along the edge.</summary>
    /// <param name="words">Metres on either side of the middle that stay clear, to be read.</param>
    public static void Weather(MeshKit kit, float width, float depth, float top, Vector3 cover, float words)
    {
        int patches = (int)(width * depth / 9);
        kit.OnGround(() =>
        {
            for (int i = 0; i < patches; i++)
            {
                float wide = kit.Dice(0.7f, 2), deep = kit.Dice(0.6f, 1.5f);
                Vector3 at = new(kit.Dice(-0.5f, 0.5f) * (width - wide - 0.8f), kit.Dice(-0.5f, 0.5f) * (depth - deep - 0.8f), i * 0.002f);
                if (words > 0 && MathF.Abs(at.Y) < words + deep / 2) continue;
                kit.Paint(cover * 0.7f, 0).Mark(at, wide + 0.14f, deep + 0.14f)
                    .Paint(Vector3.Lerp(cover * kit.Dice(0.7f, 1.25f), i % 3 == 0 ? Rust : Slate, 0.22f), 0.03f).Mark(at + new Vector3(0, 0, 0.001f), wide, deep);
            }
        }, top + 0.006f);
        kit.Around(4, side =>
        {
            var (length, away) = side % 2 == 0 ? (width, depth / 2) : (depth, width / 2);
            for (float x = -length / 2 + kit.Dice(0.3f, 1.4f); x < length / 2 - 0.6f; x += kit.Dice(0.5f, 3.2f))
                kit.Paint(Vector3.Lerp(Moss, LeafDark, 0.5f) * 0.8f, 0.08f)
                    .Blob(new(x, top, away - kit.Dice(0.2f, 0.4f)), new(kit.Dice(0.4f, 1.3f), 0.1f, kit.Dice(0.25f, 0.6f)), 0.2f);
        });
    }

    /// <param name="building">What holds its roofs. No two of them have the same.</param>
    /// <param name="cells">The middles of its cells, which are two metres wide.</param>
    /// <param name="own">What lies on this roof first.</param>
    /// <param name="put">Gets each thing, where it lies, and its turn and size.</param>
    public static void Furnish(SceneObject? building, IReadOnlyCollection<Vector3> cells, RoofThing[]? own, Action<Model, Vector3, float, float> put)
    {
        const float Half = House.Cell / 2;
        var corners = cells.Select(cell => cell + new Vector3(Half, 0, Half))
            .Where(corner => cells.Count(cell => Vector3.Distance(cell, corner) < House.Cell * 0.8f) == 4);
        HashSet<Model?> used = [.. building?.GetAllInChildren<Prop>().Select(prop => prop.Model) ?? []];
        List<Vector3> taken = [];
        foreach (var corner in corners.OrderBy(corner => corner.Z - corner.X)) // from the side that is nearest to the camera
        {
            if (taken.Exists(other => Vector3.Distance(other, corner) < Apart)) continue;
            taken.Add(corner);
            int first = (int)MathF.Abs(corner.X + corner.Z * 2); // the same whenever the place is entered
            var choice = Enumerable.Range(first, all.Length).Select(i => all[i % all.Length]);
            var group = (own != null ? choice.Prepend(own) : choice).FirstOrDefault(group => !used.Contains(group[0].Model)) ?? all[first % all.Length];
            used.Add(group[0].Model);
            foreach (var thing in group) put(thing.Model, corner + new Vector3(thing.X, 0, thing.Z), thing.Turn, thing.Scale);
        }
    }
}
