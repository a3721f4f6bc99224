namespace Tavrel.Content.Trading;

/// <summary>Makes somebody, or something, a counter to trade at.</summary>
/// <example><code>
/// site.Person(TypeCharacter.BarmenBar, 2, 6).Sells(TypeShop.Bar);
/// site.Person(TypeCharacter.Penny, 0, 4).Trades&lt;TraderTriggerC, TraderUIC&gt;(TraderUI.TraderKind);
/// </code></example>
internal static class Traders
{
    /// <summary>A warm light on the ground, which comes and goes under a trader whom the hero has yet to try.</summary>
    private static readonly ParticleStyle atTheirFeet = new(Paints.Flame, Paints.Flame, 0.75f, 0.85f, 1.1f)
        { Flat = 1, Soft = 1, Alpha = 0.5f, Spread = 0, Glows = true };

    /// <summary>On top of the lockers, leaning back towards whoever looks down at them.</summary>
    private static readonly Model luggageSign = new(() =>
    {
        var kit = new MeshKit(884);
        using (kit.At(new(0, 1.85f, 0.12f), new(-24, 0, 0)))
            return kit.Paint(Paints.Navy).Cuboid(0, 0, 0, 1.9f, 0.42f, 0.05f).Paint(Paints.Paper).Letters("LEFT LUGGAGE", new(0, 0.21f, 0.03f), 0.2f);
    });

    /// <summary>The keepers of sales and errands come with the first scene of a run, and stay.</summary>
    public static void Place()
    {
        if (ShareManager.Instance != null) return;
        new SceneObject("ShareManager").Add<ShareManager>();
        new SceneObject("AdventurerGiver").Add<AdventurerGiverController>(giver =>
        {
            giver.questsList = [JillWantsOne.Template];
            giver.isOpen = scene => Atlas.Places.Any(place => place.Scene == scene && place.MinLevel <= GameManager.Instance!.LVL);
        });
    }

    /// <param name="keeper">Whose counter it is, if he doesn't stand at it himself.</param>
    public static SceneObject Sells(this SceneObject counter, TypeShop kind, TypeCharacter? keeper = null)
    {
        counter.Trades<CapTrigger, CapUI>(kind.ToString(), keeper).typeShop = kind;
        return counter;
    }

    public static SceneObject Buys(this SceneObject person, bool forCaps) =>
        person.Trades<ScavengerTrigger, ScavengerUI>(forCaps ? ScavengerTrigger.CapsName : "CreditScavenger").Object;

    public static TTrigger Trades<TTrigger, TWindow>(this SceneObject person, string uniqueName, TypeCharacter? keeper = null)
        where TTrigger : CounterTrigger<TWindow>, new() where TWindow : Component
    {
        person.Counter<TraderObject>("Verb/TradeWith").NameTerm = "NPCs/" + (keeper is { } who ? Role.Of(who) : person.Part()).NameKey;
        return person.Add<TTrigger>(trigger =>
        {
            trigger.uniqueName = uniqueName;
            trigger.highlight = new SceneObject("Highlight", person) { LocalPosition = new(0, 0.03f, 0) }.Add<ParticleEmitter>(light =>
            {
                light.Kind = atTheirFeet;
                light.Rate = 0.8f;
                light.PlaysOnStart = false;
            });
        });
    }

    /// <summary>Jill's board, where errands are taken and handed in.</summary>
    public static SceneObject ErrandBoard(this Site site, float x, float z, float turn)
    {
        var board = new SceneObject("Errand board") { LocalPosition = new(x, site.Land.Height(x, z), z) };
        site.Take(x, z, 1.2f);
        board.Stand(Stock.NoticeBoard, default, turn);
        board.Add<ResourceController>();
        board.Counter<QuestObject>("Verb/Read").NameTerm = "Trader/ErrandBoard";
        board.Add<QuestTrigger>(trigger => trigger.uniqueName = TraderUI.QuestKind);
        board.Mark(MarkerKind.Friend);
        return board;
    }

    /// <summary>What is handed in here can be had at any other such counter.</summary>
    public static SceneObject LeftLuggage(this Site site, float x, float z, float turn)
    {
        var lockers = new SceneObject("Left luggage") { LocalPosition = new(x, site.Land.Height(x, z), z) };
        site.Take(x, z, 1.2f);
        lockers.Stand(Stock.LockerRow, default, turn);
        lockers.Add<ResourceController>();
        var counter = lockers.Counter<TraderObject>("Verb/Open");
        (counter.NameTerm, counter.IsByTheWay) = ("Thing/LeftLuggage", true);
        lockers.Add<BankObject>();
        site.Decorate(luggageSign, new(x, z), turn);
        lockers.Mark(MarkerKind.Loot).NotDisable = true; // a full bag sends him there from afar
        return lockers;
    }

    /// <summary>Speaks when the hero first comes within the radius.</summary>
    public static T Greeting<T>(this Site site, float x, float z, float radius, Action<T> setup) where T : GreetingTrigger, new()
    {
        var volume = new SceneObject("Greeting", site.Ground) { LocalPosition = new(x, 0, z) };
        volume.Add<Collider>(shape =>
        {
            shape.Form = ColliderShape.Capsule(radius, 2 * radius);
            shape.IsVolume = true;
        });
        return volume.Add(setup);
    }

    /// <summary>The terms prefix1, prefix2 and so on.</summary>
    public static string[] Lines(string prefix, int count) => [.. Enumerable.Range(1, count).Select(number => prefix + number)];

    private static T Counter<T>(this SceneObject thing, string verb) where T : ServiceObject, new()
    {
        thing.Add<Trigger>();
        new SceneObject("Range", thing).Add<TriggerRangeHandler>();
        return thing.Add<T>(use =>
        {
            use.interactionType = InteractionType.None;
            use.ObjectVerb = verb;
            use.MaximumInteractionDistance = 2;
            use.IgnoreAuto = true;
        });
    }
}
