/*
 * Turns a model's mesh into that of its ruin, and shows the fall. Break makes the mesh part by
 * part, and Of keeps one ruin for each model, so all copies of a building break alike. Put sets
 * the ruin in the world, with or without the means to clear it away. Collapse is a separate call
 * that adds the chips, the sinking model and the sound, but puts up no ruin.
 */
namespace Tavrel.Content.Building;

/// <summary>The ruin of any model: its own stumps, broken off along a jagged line, among shards in its own colours.</summary>
internal static class Wreckage
{
    public const float SecondsToFall = 0.5f;

    /// <summary>The numbers of its own parts begin above those of the shards and splinters.</summary>
    private const int Shards = 9, Apart = 10000;
    private const float Soot = 0.72f;

    /// <summary>What stands is a row of boards, broken off nearly level. The wood inside is paler than the paint.</summary>
    private const float Slant = 0.1f, Lean = 0.05f;
    private static readonly Vector3 rawWood = Paints.Plank * 1.12f;

    private static readonly Dictionary<Model, Model> known = [];

    /// <summary>
    /// Break is handed over as a delegate. Its dice would fall differently for each new ruin, so
    /// the stored one is reused. Entries are never removed.
    /// </summary>
    public static Model Of(Model whole) => known.TryGetValue(whole, out var ruin) ? ruin : known[whole] = new(() => Break(whole.Mesh));

    public static void Put(SceneObject holder, Model whole, bool canBeCleared)
    {
        var ruin = BuiltTemplates.Part(holder, "Wreckage", Of(whole)).Object;
        // Without clearing, the ruin is only something to look at and gets no controllers.
        if (!canBeCleared) return;
        ruin.Add<ResourceController>();
        ruin.Add<BuildingDestroyedController>(clearing =>
        {
            clearing.interactionType = InteractionType.PickUp;
            clearing.InteractionTime = 0.3f;
            clearing.ObjectVerb = "Verb/Clear";
            clearing.ObjectName = "Thing/Ruin";
        });
    }

    /// <summary>The whole model sinks into a cloud of dust and chips.</summary>
    public static void Collapse(SceneObject holder, Model whole)
    {
        Debris.Of(Of(whole), ParticleStyle.Chip).SetParent(holder, keepPlace: false);
        BuiltTemplates.Part(holder, "Falling", whole).Object.Add<Falling>();
        SoundSource.PlayAt(Audio.Clip("door-breaks"), holder.Position);
    }

    private static MeshKit Break(Mesh whole)
    {
        var kit = new MeshKit(whole.Corners.Length);
        // Half the model's height, but at most 0.75: a wall 2.4 high gives 0.75, a fence 1 high
        // gives 0.5. Each part then breaks between 0.3 and 1 times that.
        float stump = MathF.Min(0.75f, whole.High.Y * 0.5f);
        bool isFlat = whole.High.Y < 0.2f;
        foreach (var part in whole.Corners.GroupBy(corner => corner.Part))
        {
            float top = stump * kit.Dice(0.3f, 1), tilt = kit.Dice(-Lean, Lean);
            // A part is kept or dropped whole. Something flat, such as a floor, loses about 45 in
            // 100 of its parts by chance; anything else loses those that begin above the break.
            if (isFlat ? kit.Dice(0, 1) < 0.45f : part.Min(corner => corner.Place.Y) > top) continue;
            foreach (var corner in part)
            {
                var place = corner.Place;
                // Corners above the break are pulled down to it, not cut off, so the part keeps
                // all its corners. The sine shifts the edge by up to a tenth of top. Flat parts
                // are lifted towards their ends instead.
                place.Y = isFlat ? place.Y + MathF.Abs(tilt * place.X) : MathF.Min(place.Y, top * (1 + Slant * MathF.Sin(place.X * 7 + place.Z * 5)));
                // Comes after the new height is set, so the lean grows with what is left standing
                // and a corner at height 0 stays in place.
                place.Z += tilt * place.Y;
                kit.Corners.Add(corner with { Place = place, Colour = corner.Colour * Soot, Glow = 0, Sway = 0, Part = corner.Part + Apart });
            }
            if (!isFlat && part.Max(corner => corner.Place.Y) > top) Splinter(kit, part, top);
        }

        // At least 0.55 to each side, so that the shards of a thin post don't all land on one
        // spot.
        var reach = Vector3.Max(whole.High, new(0.55f));
        // The test of Large keeps an empty mesh from being asked for a corner's colour.
        for (int i = 0; i < Shards && whole.Large > 0; i++)
            using (kit.At(new(kit.Dice(-reach.X, reach.X), 0.1f, kit.Dice(-reach.Z, reach.Z)),
                new(kit.Dice(-14, 14), kit.Dice(0, 180), kit.Dice(-12, 12))))
                kit.Paint(whole.Corners[(int)kit.Dice(0, whole.Large - 1)].Colour * 0.9f)
                    .Box(default, new(kit.Dice(0.25f, 0.8f), 0.07f, kit.Dice(0.1f, 0.22f)));
        return kit;
    }

    /// <summary>A broad splinter somewhere along the broken end of a board.</summary>
    private static void Splinter(MeshKit kit, IEnumerable<MeshKit.Corner> board, float top)
    {
        const float Shortest = 0.08f, Longest = 0.24f;
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in board) (low, high) = (Vector3.Min(low, corner.Place), Vector3.Max(high, corner.Place));
        var size = high - low;
        bool isAlongX = size.X > size.Z;
        // The base is 0.8 of the board's broader side, counted up to 0.3: a board 0.5 broad gives
        // half = 0.12, a base of 0.24.
        float half = MathF.Min(isAlongX ? size.X : size.Z, 0.3f) * 0.4f, thick = MathF.Min(isAlongX ? size.Z : size.X, 0.05f);
        // The base sits 0.06 below the break to hide its lower edge. The tip adds the same 0.06
        // back, so it rises 0.08 to 0.24 above the break.
        var middle = Vector3.Lerp(low, high, kit.Dice(0.35f, 0.65f)) with { Y = top - 0.06f };
        var tip = new Vector3(kit.Dice(-half, half), kit.Dice(Shortest, Longest) + 0.06f, 0);
        using (kit.At(middle, new(0, isAlongX ? 0 : 90, 0)))
            foreach (float side in (ReadOnlySpan<float>)[-thick / 2, thick / 2])
                kit.Paint(rawWood, 0.08f).Blade(new(-half, 0, side), new(half, 0, side), tip);
    }

    private sealed class Falling : Component
    {
        private float part;

        protected override void Frame()
        {
            part = MathF.Min(1, part + GameTime.Delta / SecondsToFall);
            // Squaring makes the fall start slowly: after 0.25 seconds part is 0.5 and the height
            // still 0.75. The lower limit of 0.02 keeps the scale from reaching zero.
            Object.LocalScale = new(1, MathF.Max(0.02f, 1 - part * part), 1);
            Object.LocalAngles = new(12 * part, 0, 4 * part);
        }
    }
}
