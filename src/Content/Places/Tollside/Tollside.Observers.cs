namespace Tavrel.Content.Places;

/// <summary>Nineteen white figures in a row of twenty. They may look at anything, and help nobody.</summary>
internal sealed partial class Tollside
{
    private const int Places = 20, Gap = 12;

    /// <summary>The name of whoever lies in the grass that they look at.</summary>
    public const string InTheTuft = "Crawler in the tuft";

    /// <summary>Where the westernmost stands. The others follow at every metre.</summary>
    private static readonly Vector2 firstPlace = new(-9, 6);

    /// <summary>What all of them look at.</summary>
    public static readonly Vector2 WatchedTuft = new(0.5f, -1.6f);

    /// <summary>The ground along the whole row, as far as the grass that they look at.</summary>
    public static readonly (Vector2 From, Vector2 To) BeforeTheRow = (new(-10, 0.2f), new(11, 5.8f));

    private static void Observers(Site site)
    {
        var gaze = site.Point("Observers", new(0.5f, 6)).Add<Gaze>(row => row.Usual = new(WatchedTuft.X, 0, WatchedTuft.Y));
        for (int place = 0; place < Places; place++)
        {
            var at = firstPlace + Vector2.UnitX * place;
            if (place == Gap) site.Point("Gap in the row", at, turn: 180).WithRoundVolume(0.55f).Add<TakenForAnother>();
            else gaze.Join(Observer(site, at, place));
        }
        site.Put(cord, firstPlace.X, firstPlace.Y - 0.36f, turn: 0);
        foreach (float x in (float[])[-6, 1, 8]) site.LitAtNight(site.Lamp(x, 2, firstPlace.Y - 1.4f, new(1.3f, 1.6f, 1.7f),
            6.5f)); // nobody writes in the dark
        Tuft(site);
        UnderTheStone(site);
        site.Person(TypeCharacter.Observer, -2.4f, 3.6f, 160).Chats();
        site.Put(OldStation.FoldingChair, 5.6f, 3.2f, 200);
        site.Put(notebook, 5.6f, 3.2f, 150, lift: 0.47f).WithRemarks("Verb/Read", "ObserversNotebook");
        site.Glade("ObserversPlato", new(0.5f, 3), 1.4f);
        site.Glade("GuideFire_SISB_FirePlace", new(-14.6f, 8.4f), 1.6f);
        site.Put(beacon, -16.4f, 10);

        site.Put(Stock.Bench, 12.6f, 8.6f, 200);
        site.Decorate(kite, new(12.6f, 8.6f), East).Object.Sways(new(0.1f, 0.06f, 0.25f), seconds: 3);
    }

    /// <summary>An observer turns about, so what is in the way is his place and not he.</summary>
    private static SceneObject Observer(Site site, Vector2 at, int place)
    {
        var role = Role.Of(TypeCharacter.Observer);
        float turn = Euler.Yaw(new(WatchedTuft.X - at.X, 0, WatchedTuft.Y - at.Y));
        site.Point("Place in the row", at).Block(new(0.5f, 1.4f, 0.5f), new(0, 0.7f, 0));
        var observer = site.Put(role.Model, at.X, at.Y, turn, Bearings.Of(Bearing.Holding), role.Outfit.Tool);
        observer.Object.LocalScale = new(0.88f + place * 0.07f % 0.18f); // the coats are issued in one colour, and washed at home
        observer.Paint = new(0.8f + place * 0.11f % 0.3f);
        return observer.Object;
    }

    /// <summary>The first thing that they are right about.</summary>
    private static void Tuft(Site site)
    {
        site.Put(greatTuft, WatchedTuft.X, WatchedTuft.Y, East);
        site.Take(WatchedTuft.X, WatchedTuft.Y, 2.6f);
        site.LitAtNight(site.Lamp(WatchedTuft.X, 2.4f, WatchedTuft.Y, new(1.9f, 1.7f, 1.1f), 4.5f)); // or nobody sees what they look at
        Bestiary.Place(Bestiary.Key(Breed.Crawler, Tier.T4), WatchedTuft.X + 0.4f, WatchedTuft.Y, 200, InTheTuft);
    }

    /// <summary>The one stone that they never look at. It is their lunch.</summary>
    private static void UnderTheStone(Site site)
    {
        var stone = site.Put(Stock.Slabs[1], 3.4f, 12.4f, 30, 1.15f);
        Containers.Contents("FlatStone", "Oddments").Fix(stone, default, 0, "Flat stone")
            .Holding((ItemName.Food_StrikeBiscuits, 6), (ItemName.Clothes_ObserversRaincoat, 1), (ItemName.Resources_ObserversNotebook, 1))
            .Need<ResourceController>().outlined = stone;
    }
}
