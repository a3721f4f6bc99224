using static Tavrel.Content.Models.Stock;

namespace Tavrel.Content.Sites;

/// <summary>What grows and lies about in a kind of country. A model named twice is twice as common. Vary one with <c>with</c>.</summary>
internal sealed record Flora
{
    /// <summary>The trees of a wood.</summary>
    public Model[] Trees { get; init; } = [];

    /// <summary>The radius of their crowns, if those are wide and high.</summary>
    public float Crown { get; init; }

    /// <summary>The back walls of a cavern, facing the room with +Z. Without any they are plain rock.</summary>
    public Model[] Walls { get; init; } = [];

    /// <summary>Chest high and without a gap along the edge of a wood; here and there at the foot of a cavern's walls.</summary>
    public Model[] Hedge { get; init; } = [];

    /// <summary>On open ground: single things higher than the hero, and things up to his hip.</summary>
    public Model[] High { get; init; } = [];
    public Model[] Middle { get; init; } = [];

    /// <summary>Walked through. Each inner array grows in drifts of its own.</summary>
    public Model[][] Low { get; init; } = [];

    /// <summary>Flat things, which also lie on paths and floors.</summary>
    public Model[] Litter { get; init; } = [];

    /// <summary>At the edge of water.</summary>
    public Model[] Bank { get; init; } = Reeds;

    /// <summary>What shows through the grass in patches.</summary>
    public GroundCover[] Patches { get; init; } = [];

    /// <summary>Where the wind has combed all of it, the way it leans.</summary>
    public float? Combed { get; init; }

    /// <summary>The way that the next of it grows.</summary>
    public float Turn(Random random)
    {
        int turn = random.Next(360);
        return Combed is { } wind ? wind + turn / 12f - 15 : turn;
    }

    public static readonly Flora Pinewood = new()
    {
        Trees = [.. Spruces, .. Spruces, .. Firs, .. Firs, .. Birches, Oaks[1], Oaks[2]], Hedge = Thickets,
        High = [.. Snags, .. YoungFirs, .. YoungFirs, RootPlate], Middle = [.. Bushes, .. Saplings, Stump, Stump, Stock.Log, Boulders[0], Anthill],
        Low = [Bracken, Ferns, LongGrass, Bracken, Foxgloves, Ferns], Litter = [.. Twigs, .. Pebbles, .. Twigs],
        Patches = [GroundCover.Litter, GroundCover.Moss],
    };

    public static readonly Flora Meadow = Pinewood with
    {
        Trees = [.. Oaks, .. Birches, .. Birches, Spruces[0]], Hedge = Thickets, High = [Snags[0]], Middle = [.. Bushes, .. Gorse, Boulders[1]],
        Low = [LongGrass, Flowers, LongGrass, Foxgloves, Ferns], Patches = [GroundCover.Moss],
    };

    public static readonly Flora Rainforest = new()
    {
        Trees = [.. JungleTrees, .. JungleTrees, .. Palms, .. TreeFerns], Crown = 2, Hedge = [.. Thickets, .. LeafWalls, .. LeafWalls],
        High = [.. TreeFerns, .. TreeFerns, RootPlate], Middle = [.. GiantLeaves, .. GiantLeaves, Stock.Log, Bushes[1], Boulders[2]],
        Low = [Ferns, Bromeliads, Ferns, LongGrass, Bracken], Litter = Twigs, Patches = [GroundCover.Moss, GroundCover.Mud],
    };

    public static readonly Flora Heath = new()
    {
        Trees = [.. Firs, .. Snags, .. YoungFirs, Birches[1]], Hedge = [.. Gorse, .. Gorse, .. Gorse, .. Gorse, Tors[0], .. LoneRocks],
        High = [Tors[0], .. LoneRocks, Snags[1]],
        Middle = [.. Boulders, .. Gorse, .. Slabs], Low = [Heather, DryGrass, DryGrass, Heather], Litter = Pebbles,
        Patches = [GroundCover.Gravel],
    };

    public static readonly Flora Coast = new()
    {
        Trees = [.. Palms, .. Palms, .. Firs], Hedge = [.. Gorse, .. Thickets, .. Gorse, .. Thickets, Tors[0], .. LoneRocks],
        High = [Tors[0], .. LoneRocks], Middle = [.. Slabs, BleachedLog, .. Gorse],
        Low = [DryGrass, DryGrass, LongGrass, [Flowers[2]]], Litter = [.. Shells, .. Pebbles], Bank = [.. Seaweed, .. Shells],
        Patches = [GroundCover.Gravel],
    };

    /// <summary>Towns, yards and works that nobody has swept.</summary>
    public static readonly Flora Wasteground = Meadow with
    {
        High = [], Middle = [.. Bushes, .. Rubble, Tyres, Pallets], Low = [DryGrass, LongGrass, Foxgloves], Litter = [.. Papers, .. Pebbles],
        Patches = [GroundCover.Gravel, GroundCover.Mud],
    };

    public static readonly Flora Underground = new()
    {
        High = Stalagmites, Middle = [.. Slabs, .. Slabs, .. Rubble], Low = [Pebbles, Dripstones],
        Litter = Pebbles, Bank = GlowCaps, Patches = [GroundCover.Earth],
    };
}
