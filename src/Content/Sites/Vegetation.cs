namespace Tavrel.Content.Sites;

/// <summary>Fills a place with its flora. All of it grows last, around whatever stands.</summary>
internal static class Vegetation
{
    /// <summary>A wood too dense to enter. Trees keep back where they would hide the hero, and undergrowth takes their place.</summary>
    public static void Forest(this Site site, Region wood, Flora flora)
    {
        wood = wood.Cached;
        site.Bar(wood);
        site.Hedge(flora);
        site.Paint(GroundCover.Litter, wood.Grown(0.9f));
        site.Later(() =>
        {
            var random = new Random(3);
            foreach (var at in site.Along(wood.Grown(-1.25f), 1.5f))
                if (CanGrow(site, at, -0.4f)) Plant(site, random, flora, flora.Hedge, at);

            foreach (var at in site.Spots(2.15f, random))
            {
                float depth = -wood.Distance(at);
                if (depth < 1.7f || !CanGrow(site, at, 0.2f)) continue;
                if (site.WouldHide(at, 5 + site.Land.Height(at.X, at.Y), flora.Crown) || random.Next(7) == 0) Plant(site, random, flora, flora.Hedge, at);
                else if (depth < 7 || random.Next(4) > 0) Plant(site, random, flora, InGroves(flora.Trees, at, random), at);
            }
        });
    }

    /// <summary>
    /// Leaves no lawn: patches in the ground, drifts of low growth, fringes along every edge, and groups of larger things. Ways stay free.
    /// </summary>
    /// <param name="where">All the land, without one.</param>
    /// <param name="density">1 is a wild wood; 0.3 a yard.</param>
    public static void Dress(this Site site, Flora flora, Region? where = null, float density = 1)
    {
        where = where?.Cached ?? Region.Everywhere;
        site.Hedge(flora);
        foreach (var (index, cover) in flora.Patches.Index())
            site.Paint(cover, where & Region.Patches(7 - index * 2, 0.3f - index * 0.08f, index + 1));
        site.Later(() =>
        {
            var random = new Random(11);
            Groups(site, flora, where, density, random);
            Drifts(site, flora, where, density, random);
        });
    }

    /// <summary>How far a low plant reaches.</summary>
    private const float LeafOverAFoot = 0.45f;

    private static void Groups(Site site, Flora flora, Region where, float density, Random random)
    {
        foreach (var at in site.Spots(4.1f, random))
        {
            var kinds = random.Next(4) == 0 ? flora.High : flora.Middle;
            if (kinds.Length == 0 || random.NextSingle() > density * 0.8f || where.Distance(at) > 0 || !IsWild(site, at, 1.1f)) continue;

            // Solid things leave a passage between themselves and any edge.
            bool isWalkedOn = site.Open.Distance(at) < 0;
            if (isWalkedOn ? site.Open.Distance(at) > -2.2f : !IsBareOutside(site, at)) continue;
            var model = random.OneOf(kinds);
            float turn = flora.Turn(random), scale = random.Between(0.8f, 1.15f);
            var prop = isWalkedOn ? site.Put(model, at.X, at.Y, turn, scale).Need<Prop>() : site.Decorate(model, at, turn, scale);
            if (Stock.IsRock(model)) prop.Paint = site.RockPaint(random);
            for (int i = 0; i < 3 && flora.Low.Length > 0; i++)
            {
                var (sine, cosine) = MathF.SinCos(random.Between(0, MathF.Tau));
                var beside = at + new Vector2(sine, cosine) * random.Between(0.8f, 1.3f);
                if (site.Land.IsUntrodden(beside.X, beside.Y)) Plant(site, random, flora, random.OneOf(flora.Low), beside);
            }
        }
    }

    private static void Drifts(Site site, Flora flora, Region where, float density, Random random)
    {
        foreach (var at in site.Spots(0.95f, random))
        {
            float inside = -site.Open.Distance(at), dice = random.NextSingle() / density;
            if (where.Distance(at) > 0 || inside < -0.3f && !IsBareOutside(site, at)) continue;
            float chance;
            if (inside is > -0.3f and < 1.1f) chance = 0.6f;
            else if (Region.Noise(at.X, at.Y, 3.5f, 5) > 0.58f) chance = 0.7f;
            else chance = 0.035f;
            if (dice < chance && flora.Low.Length > 0 && IsWild(site, at, 0))
                Plant(site, random, flora, flora.Low[(int)(Region.Noise(at.X, at.Y, 9, 6) * 14) % flora.Low.Length], at);
            else if (random.Next(13) == 0 && Region.Noise(at.X, at.Y, 5, 8) > 0.53f && flora.Litter.Length > 0 && CanGrow(site, at, 0))
                site.Decorate(random.OneOf(flora.Litter), at, random.Next(360), random.Between(0.7f, 1.1f)).CastsShadow = false;
        }
    }

    /// <summary>Ground beyond reach on which no wood stands, such as the top of a cliff.</summary>
    private static bool IsBareOutside(Site site, Vector2 at) => site.Land.Soil.Grows && site.Land.Wood[at.X, at.Y] < 0.9f;

    private static bool IsWild(Site site, Vector2 at, float room)
    {
        if (!CanGrow(site, at, room) || !site.Land.IsUntrodden(at.X, at.Y)) return false;
        if (room == 0) return true;
        return site.Land.IsUntrodden(at.X + room, at.Y) && site.Land.IsUntrodden(at.X - room, at.Y)
            && site.Land.IsUntrodden(at.X, at.Y + room) && site.Land.IsUntrodden(at.X, at.Y - room);
    }

    /// <summary>Dry, level enough, under the sky, and free.</summary>
    private static bool CanGrow(Site site, Vector2 at, float room)
    {
        var land = site.Land;
        if (land.Open[at.X, at.Y] < 0.5f || !site.HasRoom(at.X, at.Y, room)) return false;
        float height = land.Height(at.X, at.Y);
        return height > -0.1f && (land.Relief is null || MathF.Abs(land.Height(at.X + 0.6f, at.Y - 0.6f) - height) < 0.6f);
    }

    /// <summary>Neighbours tend to be of one kind.</summary>
    private static Model[] InGroves(Model[] trees, Vector2 at, Random random) =>
        [trees[(int)(Region.Noise(at.X, at.Y, 14, 7) * trees.Length * 2 + random.Between(0, 3)) % trees.Length]];

    private static void Plant(Site site, Random random, Flora flora, Model[] kinds, Vector2 at)
    {
        var prop = site.Decorate(random.OneOf(kinds), at, flora.Turn(random), random.Between(0.8f, 1.2f), random.Between(-0.16f, 0.12f));
        if (Stock.IsRock(prop.Model!)) prop.Paint = site.RockPaint(random);
        if (flora.Low.Contains(kinds)) prop.Object.Tag = RagdollDie.Undergrowth;
        if (!site.People.IsFree(at, LeafOverAFoot)) prop.Object.Destroy(); // last, so that all others grow where they did
    }
}
