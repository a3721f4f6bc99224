namespace Tavrel.Content.Places;

/// <summary>
/// A plot on which one of two late builders goes on building for whoever has put his name down. The house is a step file; the yard around it
/// and the tenant's letter to the post office tell what has happened since the last visit.
/// </summary>
internal abstract class BuildingPlot : Place
{
    private const int Hour = 3600;

    private static readonly Region house = Region.Box(0, 4, 21, 17), road = Region.Way(3, new(3, -60), new(2, -30), new(2, -12), new(1, -7));

    /// <summary>From the middle of the road to each foot of the builder's gate.</summary>
    protected const float RoadSide = 2.5f;

    protected abstract TerrainPalette Soil { get; }
    protected abstract Flora Flora { get; }

    protected abstract Vector3 Roof { get; }

    /// <summary>Under this the name of the present tenant is stored.</summary>
    protected abstract string TenantKey { get; }

    /// <summary>What can have happened between two visits. The quick builder has other habits than the thorough one.</summary>
    protected abstract ActionNeighborBase[] Habits { get; }

    /// <summary>The yard, south of the house and on both sides of it.</summary>
    protected abstract Region Yard { get; }

    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override bool HasPlan => true;

    /// <summary>The builder's own corner.</summary>
    protected abstract void Furnish(Site site);

    /// <summary>The builder's gate, which whoever comes walks through. Only its feet are in the way.</summary>
    protected static void StandOverRoad(Site site, Model gate)
    {
        var at = new Vector2(2, -15);
        var stands = site.Decorate(gate, at, 180).Object;
        foreach (float side in (float[])[-RoadSide, RoadSide])
        {
            stands.Block(new(0.8f, 2, 0.8f), new(side, 1, 0));
            site.Take(at.X + side, at.Y, 1);
        }
    }

    protected static int Hours(int count) => count * Hour;

    public override void Register()
    {
        base.Register();
        Catalogue.Add(NeighborPlot.Key(Scene), () => new NeighborPlot(Scene, TenantKey, Habits));
    }

    protected override Site Build()
    {
        var open = (Yard + house).Ragged(0.7f) + (road.Grown(1.8f) & Region.Box(0, 0, 70, 70));
        var site = new Site(Soil, size: 104);
        site.OpenSky();
        site.Walkable(open);
        site.Paint(GroundCover.Earth, road + (house - Region.Patches(5, 0.3f)));
        site.Take(0, 4, 10);
        Furnish(site);

        site.Put(Stock.Letterbox, -1.8f, -11.4f, 160);
        Letter(site.Put(Nameplate(), -3.6f, -10.6f, 165));
        site.Forest(!(open + road.Grown(2)), Flora);
        site.Dress(Flora, !house);
        site.Building<NeighborLocation>(Roof);
        new SceneObject("Raid flag").Add<RaidFlag>();
        site.NoiseCalls(_ => Breed.Walker, [new(-14, -12), new(14, -10), new(13, 12), new(-14, 10)]);
        site.Driveway(site.Arrive(Scene, new(2.4f, -19), new(1, -8)), from: new(2, -30), to: new(4.4f, -22));
        site.WayOut(new(2.4f, -32), new(8, 4), sign: new(-1.4f, -25), "NO. 3/NO. 4");
        return site;
    }

    private Model Nameplate() => Lettering.Board($"HERE LIVES/{GameManager.Instance?.CurrentNeighbor.ToUpperInvariant()}", Paints.Linen, Paints.Navy);

    /// <summary>The tenant writes to the post office: about the house, and about what has been done to it.</summary>
    private void Letter(SceneObject board)
    {
        string tenant = GameManager.Instance?.CurrentNeighbor ?? "";
        int index = Array.IndexOf(LocationNumberHandler.Numbers, NeighborLocation.BuildingOf(tenant)) % RaidParts.Houses;
        List<string> letter = [$"Tenant/House{index}_{NeighborLocation.StepOf(tenant)}"];
        if (NeighborLocation.LastStateOf(tenant) is nameof(DestroyNextStep) or nameof(RestoreCurrentStep))
            letter.Add($"Tenant/{Scene}_{NeighborLocation.LastStateOf(tenant)}");
        if (PlayerPrefsExtend.HasKey(RaidFlag.Key(tenant))) letter.Add("Tenant/Raided");
        board.ToTry("Verb/Read", "TenantsLetter");
        board.Add<DialogueOnApplyInteraction>(read => read.dialogueItems = [.. letter]);
    }
}
