/*
 * Put places one shared model and gives each placed loft its own walking outlines, collider and
 * post blocks. Build draws the mesh from the same constants, so a size changed in only one of the
 * two parts what is seen from what is walked on. Positions count from the middle of the loft at
 * ground level.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>An upper floor on posts, with a rail round it and stairs that come down to the east.</summary>
public static class Loft
{
    private const float Height = 2.4f, Half = 2.5f, Run = 4, StairsHalf = 0.9f;
    private const int Treads = 11;

    private static readonly Model model = new(Build, tall: true, shade: 3);

    public static void Put(Site site, float x, float z)
    {
        var loft = site.Put(model, x, z, turn: 0);
        loft.Add<NavFloor>(floor => floor.Outline = NavFloor.Rectangle(new(2 * Half), new(0, Height, 0)));
        // Slopes from 2.4 at x = 2.5 down to 0 at x = 6.5; its upper edge lies on the platform's
        // edge, at the same height.
        loft.Add<NavFloor>(stairs => stairs.Outline =
            [new(Half, Height, -StairsHalf), new(Half + Run, 0, -StairsHalf), new(Half + Run, 0, StairsHalf), new(Half, Height, StairsHalf)]);
        // Centred half its thickness below Height, so that its top is level with the walking
        // outline.
        loft.Add<Collider>(boards => { boards.Size = new(2 * Half, 0.2f, 2 * Half); boards.Centre = new(0, Height - 0.1f, 0); });
        foreach (var corner in NavFloor.Rectangle(new(2 * Half - 0.2f), new(0, 1, 0))) loft.Block(new(0.24f, 2, 0.24f), corner);
        site.Take(x + Half + Run / 2, z, Run / 2);
    }

    private static MeshKit Build()
    {
        var kit = new MeshKit(28);
        for (int i = 0; i < 14; i++)
            kit.Paint(Plank, 0.09f).Box(new(0, Height - 0.04f, (i - 6.5f) * Half / 7), new(2 * Half, 0.08f, Half / 7 - 0.02f), 0.01f);
        var corners = NavFloor.Rectangle(new(2 * Half - 0.2f), default);
        for (int i = 0; i < corners.Length; i++)
        {
            Vector3 post = corners[i], next = corners[(i + 1) % corners.Length];
            kit.Paint(PlankDark).Box(post with { Y = (Height + 1) / 2 }, new(0.22f, Height + 1, 0.22f), 0.03f);
            kit.Tube(post with { Y = Height - 0.18f }, next with { Y = Height - 0.18f }, 0.12f, 0.12f, 4);
            // Only the east side has both ends at positive X; it gets no rail, since the stairs
            // arrive there.
            if (post.X < 0 || next.X < 0)
                kit.Paint(Weathered).Tube(post with { Y = Height + 0.85f }, next with { Y = Height + 0.85f }, 0.05f, 0.05f, 4);
        }
        for (int i = 0; i < Treads; i++)
        {
            // Taken at the middle of the tread: the first is at 0.045, about 2.29 high, the last
            // at 0.955, about 0.11.
            float down = (i + 0.5f) / Treads;
            kit.Paint(Plank, 0.09f).Box(new(Half + Run * down, Height * (1 - down) - 0.04f, 0), new(Run / Treads, 0.07f, 2 * StairsHalf), 0.01f);
        }
        foreach (float side in (ReadOnlySpan<float>)[-StairsHalf, StairsHalf])
            kit.Paint(PlankDark).Tube(new(Half, Height - 0.1f, side), new(Half + Run, -0.05f, side), 0.11f, 0.11f, 4);
        return kit;
    }
}
