namespace Tavrel.Content.Places;

/// <summary>Nineteen white figures in a row of twenty. They may look at anything, and help nobody.</summary>
internal sealed partial class Tollside
{
    private const int Places = 20, Gap = 12;

    /// <summary>Where the westernmost stands. The others follow at every metre.</summary>
    private static readonly Vector2 firstPlace = new(-9, 6);

    /// <summary>What all of them look at.</summary>
    private static readonly Vector2 tuft = new(0.5f, -1.6f);

    private static void Observers(Site site)
    {
        for (int place = 0; place < Places; place++)
        {
            var at = firstPlace + Vector2.UnitX * place;
            if (place == Gap) site.Point("Gap in the row", at, turn: 180);
            else Observer(site, at);
        }
        site.Put(greatTuft, tuft.X, tuft.Y, East);
        site.Take(tuft.X, tuft.Y, 2.6f);
        site.Glade("ObserversPlato", new(0.5f, 3), 1.4f);
        site.Glade("GuideFire_SISB_FirePlace", new(-14.6f, 8.4f), 1.6f);
        site.Put(beacon, -16.4f, 10);

        site.Put(Stock.Bench, 12.6f, 8.6f, 200);
        site.Decorate(kite, new(12.6f, 8.6f), East).Object.Sways(new(0.1f, 0.06f, 0.25f), seconds: 3);
    }

    private static void Observer(Site site, Vector2 at)
    {
        var role = Role.Of(TypeCharacter.Observer);
        float turn = Euler.Yaw(new(tuft.X - at.X, 0, tuft.Y - at.Y));
        site.Put(role.Model, at.X, at.Y, turn, Bearings.Of(Bearing.Holding), role.Outfit.Tool).Object.Block(new(0.5f, 1.7f, 0.4f), new(0, 0.85f, 0));
        site.Take(at.X, at.Y, 1);
    }
}
