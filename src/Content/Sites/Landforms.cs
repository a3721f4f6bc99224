namespace Tavrel.Content.Sites;

/// <summary>The shape of the land. Call these before anything is put down, since things stand at the height that the ground has then.</summary>
internal static class Landforms
{
    /// <summary>Sea, pond or river, with what the flora has on its banks.</summary>
    /// <param name="beach">Metres of sand or mud around it.</param>
    public static void Water(this Site site, Region water, Flora flora, float beach = 2, bool isStill = true)
    {
        water = water.Cached;
        var before = site.Land.Shore;
        site.Land.Shore = (x, z) => MathF.Max(before?.Invoke(x, z) ?? -100, Steepened(-water.Distance(x, z)));
        site.Land.Beach = Steepened(-beach) * -1;
        site.Bar(water.Grown(0.8f));
        site.Later(() => Banks(site, water, flora, isStill));

        static float Steepened(float depth) => depth * (depth < 0 ? 1.8f : 1.3f);
    }

    /// <summary>A plateau with a face of rock. One inside another makes a higher step. Keep them north and west of the ways.</summary>
    public static void Cliff(this Site site, Region plateau, float height = 3)
    {
        plateau = plateau.Cached;
        Raise(site, (x, z) => height * RegionMap.Falloff(plateau.Distance(x, z), -1.7f, -0.5f));
        site.Bar(plateau.Grown(0.4f));
        site.Later(() => Face(site, plateau, height));
    }

    /// <summary>A slope that nobody climbs. Put a wood, a fence or rocks on it, so that it is plain why.</summary>
    /// <param name="run">Metres from its foot to its full height.</param>
    public static void Hill(this Site site, Region hill, float height = 3, float run = 9)
    {
        hill = hill.Cached;
        Raise(site, (x, z) => height * RegionMap.Falloff(hill.Distance(x, z), -run, 0));
        site.Bar(hill);
    }

    /// <summary>A drop into the dark, with stones along its brink.</summary>
    public static void Chasm(this Site site, Region chasm)
    {
        chasm = chasm.Cached;
        Raise(site, (x, z) => -6 * RegionMap.Falloff(chasm.Distance(x, z), -2.2f, 0));
        site.Bar(chasm.Grown(0.5f));
        site.Later(() =>
        {
            var random = new Random(8);
            foreach (var at in site.Along(chasm, 1.3f).Where(at => site.HasRoom(at.X, at.Y, 0)))
                site.Decorate(random.OneOf(Stock.Slabs), at, random.Next(360), random.Between(0.6f, 1)).Paint = RockPaint(site, random);
        });
    }

    /// <summary>Planks over water or a chasm.</summary>
    /// <returns>Its pieces, in this order.</returns>
    public static SceneObject[] Bridge(this Site site, Vector2 from, Vector2 to)
    {
        site.Crossing(Region.Line(2, from, to));
        return [.. Arrangements.Pieces(2, [from, to]).Select(piece =>
        {
            site.Take(piece.At.X, piece.At.Y, 1.5f);
            return site.Decorate(Stock.Boardwalk, piece.At, piece.Turn, lift: -site.Land.Height(piece.At.X, piece.At.Y)).Object;
        })];
    }

    /// <summary>Rooms and tunnels in rock: walkable inside, with walls that are high behind them and low in front.</summary>
    public static void Cavern(this Site site, Region rooms, Flora flora)
    {
        rooms = rooms.Cached;
        site.Walkable(rooms);
        site.Land.Darken(!rooms.Grown(1.6f));
        site.Paint(GroundCover.Gravel, rooms.Grown(1.6f));
        site.Later(() =>
        {
            var random = new Random(9);
            foreach (var at in site.Along(rooms.Grown(1.45f), 1.8f))
            {
                var inwards = -rooms.Outwards(at);
                bool isLow = site.WouldHide(at, 5), isOwn = !isLow && flora.Walls.Length > 0;
                float turn = Euler.Yaw(new(inwards.X, 0, inwards.Y));
                var models = isLow ? Cave.Low : Cave.High;
                if (isOwn) models = flora.Walls;
                var wall = site.Decorate(random.OneOf(models), at, isOwn ? turn : random.Next(360));
                wall.Paint = (isOwn ? Vector3.One : Ratio(site.Land.Soil.Rock, Paints.CaveRock)) * random.Between(0.9f, 1.1f);
                wall.Object.Add<Collider>(rock => { rock.Size = new(1.7f, 2.4f, 1.7f); rock.Centre = new(0, 1.2f, 0); });
                var foot = at + inwards * 0.85f;
                if (isLow || flora.Hedge.Length == 0 || random.Next(2) == 0 || !site.HasRoom(foot.X, foot.Y, 0.2f)) continue;
                var thing = site.Decorate(random.OneOf(flora.Hedge), foot, turn, random.Between(0.85f, 1.2f));
                if (Stock.IsRock(thing.Model!)) thing.Paint = site.RockPaint(random);
            }
        });
        foreach (var cover in flora.Patches) site.Paint(cover, rooms & Region.Patches(2.6f, 0.2f, seed: 3));
        site.Dress(flora with { Patches = [] }, rooms, density: 0.45f);
    }

    /// <summary>Makes a model of plain stone take the colour of this place's rock.</summary>
    public static Vector3 RockPaint(this Site site, Random random) => Ratio(site.Land.Soil.Rock, Paints.Stone) * random.Between(0.88f, 1.08f);

    /// <summary>Paint multiplies light, and colours are its square roots.</summary>
    private static Vector3 Ratio(Vector3 wanted, Vector3 own) => wanted * wanted / (own * own);

    private static void Raise(Site site, Func<float, float, float> rise)
    {
        var before = site.Land.Relief;
        site.Land.Relief = before is null ? rise : (x, z) => before(x, z) + rise(x, z);
    }

    private static void Face(Site site, Region plateau, float height)
    {
        var random = new Random(7);
        foreach (var edge in site.Along(plateau, 1.9f))
        {
            if (!site.HasRoom(edge.X, edge.Y, -1)) continue;
            var outwards = plateau.Outwards(edge);
            var rock = site.Decorate(random.OneOf(Stock.Crags), edge - outwards * random.Between(0.8f, 1.1f), random.Next(360));
            rock.Object.LocalPosition = rock.Object.LocalPosition with { Y = site.Land.Height(edge.X, edge.Y) };
            rock.Object.LocalScale = new(1, height / Cliffs.Height * random.Between(0.98f, 1.14f), 1);
            rock.Paint = site.RockPaint(random);
            if (site.Open.Distance(edge) < 2)
                rock.Object.Add<Collider>(solid => { solid.Size = new(1.7f, 3, 1.7f); solid.Centre = new(0, 1.5f, 0); });
            if (random.Next(3) == 0) continue;
            var scree = site.Decorate(random.OneOf(random.Next(2) == 0 ? Stock.Slabs : Stock.Pebbles), edge + outwards * 0.3f, random.Next(360),
                random.Between(0.6f, 1));
            scree.Paint = site.RockPaint(random);
        }
    }

    private static void Banks(Site site, Region water, Flora flora, bool isStill)
    {
        var random = new Random(5);
        foreach (var at in site.Spots(0.85f, random))
        {
            float depth = -water.Distance(at);
            if (depth is < -1.2f or > 3 || !site.HasRoom(at.X, at.Y, 0.2f)) continue;
            if (depth > 0.8f)
            {
                if (isStill && random.Next(8) == 0)
                    site.Decorate(random.OneOf(Stock.Lilies), at, random.Next(360), lift: Terrain.WaterLevel - site.Land.Height(at.X, at.Y));
            }
            else if (Region.Noise(at.X, at.Y, 3, 4) > 0.5f && flora.Bank.Length > 0)
            {
                if (isStill || random.Next(3) == 0) site.Decorate(random.OneOf(flora.Bank), at, random.Next(360), random.Between(0.75f, 1.15f));
            }
            else if (random.Next(7) == 0)
                site.Decorate(random.OneOf(Stock.Slabs), at, random.Next(360), random.Between(0.4f, 0.9f)).Paint = site.RockPaint(random);
        }
    }
}
