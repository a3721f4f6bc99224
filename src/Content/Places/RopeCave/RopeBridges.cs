/*
 * Makes rope bridges between two points and keeps track of which can be crossed. Span, Hoists and
 * WornBridges all go through Bridge, which clears the ends and builds a root with a deck and two
 * pairs of posts. Hoists gives each bridge a gate and hands it to BridgeHoists, where a pulled
 * rope flips IsDown, the new standing is saved, and Frame swings the decks after it. WornBridges
 * instead lays a broken twin over each whole bridge and lets the repair swap them. Bridges must be
 * listed in a steady order, since saved state is matched to them by position or number.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Hanging bridges between ledges: planks on white ropes. Some are hoisted, some break, and one never got its other half.</summary>
internal static class RopeBridges
{
    /// <summary>
    /// Shared by the planks, the side ropes, the posts, the crossing strip and the gate, so these
    /// stay in step when it changes.
    /// </summary>
    public const float Width = 1.5f;

    private static readonly Vector3 hemp = Rgb(0xE4E0D2);

    private static readonly Model posts = new(() => Posts(new(2350)), tall: true);

    /// <summary>One that is always there.</summary>
    public static void Span(this Site site, Vector2 from, Vector2 to) => site.Bridge(site.Ground, from, to);

    /// <summary>Bridges that stand upright until the right ropes have been pulled. The place remembers how they stand.</summary>
    /// <param name="bridges">Each with the numbers of the ropes that move it, as on its plate.</param>
    public static BridgeHoists Hoists(this Site site, string name, params (Vector2 From, Vector2 To, string Plate, bool IsDown)[] bridges)
    {
        // The name matters beyond display: BridgeHoists keeps its saved state under Name.
        var root = new SceneObject(name, site.Ground);
        return root.Add<BridgeHoists>(all =>
        {
            foreach (var (from, to, plate, isDown) in bridges)
            {
                var bridge = site.Bridge(root, from, to);
                // The offset is turned with the bridge, so the plate stands 1.4 to the side and
                // 0.7 back from the start whichever way the bridge runs.
                var aside = Vector3.Transform(new(1.4f, 0, -0.7f), bridge.Rotation);
                site.Put(Lettering.Board(plate, Paper, Charcoal, 0.42f), from.X + aside.X, from.Y + aside.Z, 150);
                // The plate is also the data: "1/2" becomes the ropes 1 and 2, and a part that is
                // no number makes int.Parse throw. The gate sits on the bridge's root and not on
                // the deck, so it does not tilt with it.
                all.Bridges.Add(new(bridge.Child("Deck")!, Gap(bridge, from, to), [.. plate.Split('/').Select(int.Parse)]) { IsDown = isDown });
            }
        });
    }

    /// <summary>Each may be found broken whenever the place begins anew, and is mended with rope and branches from where it begins.</summary>
    public static void WornBridges(this Site site, params (Vector2 From, Vector2 To)[] bridges)
    {
        var controller = new SceneObject("Worn bridges", site.Ground).Add<RepairObjectsController>();
        foreach (var (number, (from, to)) in bridges.Index())
        {
            var whole = site.Bridge(site.Ground, from, to);
            float length = Vector2.Distance(from, to);
            // Takes the pose of the whole bridge, so that one can stand in for the other, and
            // starts switched off.
            var broken = new SceneObject("Broken bridge", site.Ground) { LocalPosition = whole.Position, LocalRotation = whole.Rotation }.Off();
            broken.Shows(new Model(() => Torn(length), loose: true));
            // The gate belongs to the broken twin alone: it bars the gap while that twin is active
            // and goes with it after the repair.
            Gap(broken, from, to);
            var repair = broken.Broken("RopeBridge", ItemManager.database[ItemName.Resources_Rope].icon!, sets: RepairOptions.Set2);
            // The number comes from the place in the argument list, so reordering the bridges
            // would give one bridge the saved state of another.
            broken.Need<LocationSavingObject>().UniqueName = $"Rope bridge {number + 1}";
            repair.MaximumInteractionDistance = 1.8f;
            broken.Add<RepairBridgeOnApplayInteraction>(mended =>
            {
                mended.Controller = controller;
                mended.activateObjects = [whole];
                mended.deactiveObjects = [broken];
            });
            controller.ListOfObjects.Add(new(whole, broken));
        }
    }

    /// <summary>Its deck is hinged where it begins.</summary>
    private static SceneObject Bridge(this Site site, SceneObject parent, Vector2 from, Vector2 to)
    {
        // The two points must differ, or the direction has no length to normalise by and turns
        // into NaN.
        var way = Vector2.Normalize(to - from);
        float length = Vector2.Distance(from, to);
        // The strip reaches 1.2 past both ends, so that it overlaps the ledges and leaves no break
        // in the walkable ground.
        site.Crossing(Region.Line(Width, from - way * 1.2f, to + way * 1.2f));
        site.Take(from.X, from.Y, 1.4f);
        site.Take(to.X, to.Y, 1.4f);
        // Local Z runs along the bridge from its start, so the children are placed by plain
        // distance: 0 is the near end, length the far one.
        var bridge = new SceneObject("Bridge", parent) { LocalPosition = new(from.X, 0, from.Y),
            LocalRotation = Euler.Of(Euler.Yaw(new(way.X, 0, way.Y))) };
        // A child of its own with its origin at the start, so that turning it about X swings the
        // deck there while the posts stay put.
        new SceneObject("Deck", bridge).Add<Prop>(deck => deck.Model = new(() => Hung(new(2351), length), loose: true));
        foreach (float end in (float[])[0, length])
            new SceneObject("Posts", bridge) { LocalPosition = new(0, 0, end) }.Add<Prop>(prop => prop.Model = posts);
        return bridge;
    }

    private static NavGate Gap(SceneObject bridge, Vector2 from, Vector2 to) => bridge.Add<NavGate>(gate =>
    {
        float length = Vector2.Distance(from, to);
        // The gate stops 0.6 short of each end: a bridge of length 10 is barred from 0.6 to 9.4,
        // and the ledges stay free.
        gate.Size = new(Width + 1.4f, 3, length - 1.2f);
        gate.Centre = new(0, 0, length / 2);
    });

    /// <summary>
    /// The posts begin 0.4 below the deck's level, so no foot shows. The rope binding covers 1 to
    /// 1.14, where the handrail arrives at 1.05.
    /// </summary>
    private static MeshKit Posts(MeshKit kit) => kit.Both(() => kit.Paint(PlankDark, 0.06f).Column(Width / 2 + 0.06f, -0.4f, 0, 1.7f, 0.1f)
        .Paint(hemp).Column(Width / 2 + 0.06f, 1, 0, 0.14f, 0.13f));

    private static MeshKit Hung(MeshKit kit, float length)
    {
        // A length of 10 gives 27 planks and 10 hangers. At least two hangers are kept, so that
        // even a short handrail has a middle point to sag to.
        int planks = (int)(length / 0.36f), hangers = Math.Max(2, (int)length);
        // About one plank in seventeen is left out. Positions depend on the index alone, so a
        // missing plank leaves a hole and does not shift the rest.
        for (int i = 0; i < planks; i++)
            if (kit.Dice(0, 1) > 0.06f)
                kit.Paint(Vector3.Lerp(Plank, Weathered, kit.Dice(0.2f, 1)), 0.05f)
                    .Cuboid(kit.Dice(-0.05f, 0.05f), -0.05f, length * (i + 0.5f) / planks, Width, 0.06f, 0.27f);
        return kit.Both(() =>
        {
            kit.Paint(hemp, 0.04f).Rod(new(Width / 2, -0.04f, 0), new(Width / 2, -0.04f, length), 0.045f);
            for (int i = 0; i < hangers; i++)
            {
                Vector3 here = Rail(i), next = Rail(i + 1);
                kit.Rod(here, next, 0.035f);
                // No hanger at either end, where the posts stand: the first is skipped here and
                // the loop stops before the last.
                if (i > 0) kit.Rod(here, here with { Y = 0 }, 0.018f, 3);
            }
        });

        Vector3 Rail(int i)
        {
            // Without the cast the integer division would give 0 for each i below hangers.
            float part = i / (float)hangers;
            // A parabola: 1.05 at both ends and, with 1.8 * 0.25 taken off, 0.6 in the middle.
            return new(Width / 2 + 0.05f, 1.05f - 1.8f * part * (1 - part), part * length);
        }
    }

    /// <summary>What is left of it hangs down at both ends.</summary>
    private static MeshKit Torn(float length)
    {
        var kit = new MeshKit(2352);
        // The far end is moved out by length and turned round, so both halves are built from their
        // own ledge towards the gap.
        foreach (bool isFar in (ReadOnlySpan<bool>)[false, true])
            using (kit.At(new(0, 0, isFar ? length : 0), new(0, isFar ? 180 : 0, 0)))
            {
                Posts(kit);
                // Only the deck is tilted, after the posts were built straight. The pieces are
                // 0.36 and 0.44 of the length, so they never add up to a whole bridge.
                using (kit.At(default, new(isFar ? 52 : 38, 0, isFar ? 5 : -5))) Hung(kit, length * (isFar ? 0.44f : 0.36f));
            }
        return kit;
    }
}

/// <summary>Moves bridges by ropes. Each rope turns over all that bear its number.</summary>
internal sealed class BridgeHoists : Component
{
    /// <summary>
    /// Degrees about the hinge and degrees for each unit of GameTime.Delta. A full swing takes 82 /
    /// 70, about 1.2. Turn takes any angle but 0 as not lying.
    /// </summary>
    private const float Upright = -82, Speed = 70;

    private static readonly Model bellRope = new(() => new MeshKit(2353).Paint(Rgb(0xE4E0D2), 0.04f).Column(0, 0.7f, 0, 2.2f, 0.05f)
        .Blob(new(0, 0.7f, 0), new(0.2f, 0.26f, 0.2f), 0.05f).Blob(new(0, 1.5f, 0), new(0.15f, 0.17f, 0.15f), 0.05f), loose: true);

    private static readonly Model gallows = Stock.Tall(() => new MeshKit(2354).Paint(PlankDark, 0.08f).Column(-0.5f, 0, 0, 3, 0.1f)
        .Rod(new(-0.6f, 2.9f, 0), new(0.25f, 2.9f, 0), 0.08f).Rod(new(-0.5f, 2.3f, 0), new(-0.05f, 2.85f, 0), 0.05f)
        .Paint(Iron).Rod(new(0, 2.85f, -0.08f), new(0, 2.85f, 0.08f), 0.14f, 8), 0.3f, 2, 0.3f);

    /// <summary>
    /// The order is part of the saved state, one character for each bridge.
    /// </summary>
    public readonly List<Hoisted> Bridges = [];

    /// <summary>A rope to pull, with its number.</summary>
    public void Rope(Site site, int number, Vector2 at)
    {
        var frame = site.Put(gallows, at.X, at.Y, 180);
        site.Put(Lettering.Board($"{number}", Paper, Charcoal, 0.42f), at.X + 0.75f, at.Y - 0.4f, 165);
        // Hung on the gallows at its origin, which puts the top of the rope at 2.9, the height of
        // the beam.
        var rope = new SceneObject($"Rope {number}", frame);
        rope.Shows(bellRope);
        rope.ToTry("Verb/Pull", $"HoistRope{number}");
        rope.Need<SimpleInteractionObject>().interactionType = InteractionType.Interacting;
        rope.Add<Pulls>(pull => { pull.Hoists = this; pull.Number = number; });
    }

    public void Pull(int number)
    {
        // Flips and does not lower: pulling the same rope twice brings everything back.
        foreach (var bridge in Bridges.Where(bridge => bridge.Ropes.Contains(number))) bridge.IsDown = !bridge.IsDown;
        SoundSource.PlayAt(Audio.Clip("rope"), Position);
        // Comes after the flip, so the message names the bridges as they will stand once the decks
        // have swung.
        Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("RopeCave/Bridges"), ("down", Named(isDown: true)), ("up", Named(isDown: false))));
        // Saved at once and not when the decks arrive, as a string such as "1101" in list order.
        LocationManager.SetAdditionalData(Name, string.Concat(Bridges.Select(bridge => bridge.IsDown ? '1' : '0')));
    }

    /// <summary>As they stand on the boards beside them.</summary>
    private string Named(bool isDown)
    {
        string[] names = [.. Bridges.Where(bridge => bridge.IsDown == isDown).Select(static bridge => string.Join('/', bridge.Ropes))];
        return names.Length > 0 ? string.Join(", ", names) : Translations.Format("RopeCave/NoBridge");
    }

    protected override void Started()
    {
        // A saved string counts only if it has one character for each bridge; otherwise the
        // standing given by the layout is kept.
        if (LocationManager.HasAdditionalData(Name) && LocationManager.GetAdditionalData(Name) is { } state && state.Length == Bridges.Count)
            foreach (var (number, bridge) in Bridges.Index()) bridge.IsDown = state[number] == '1';
        // The first turn jumps straight to the goal, so the bridges already stand right on
        // entering and do not swing into place.
        foreach (var bridge in Bridges) bridge.Turn(0);
    }

    protected override void Frame()
    {
        foreach (var bridge in Bridges) bridge.Turn(Speed * GameTime.Delta);
    }

    public sealed class Hoisted(SceneObject deck, NavGate gap, int[] ropes)
    {
        /// <summary>
        /// Null until the first Turn, which tells "not placed yet" from a real angle.
        /// </summary>
        private float? angle;

        public int[] Ropes => ropes;
        public bool IsDown { get; set; }

        /// <summary>The bridge can only be walked on once it lies.</summary>
        public void Turn(float degrees)
        {
            float goal = IsDown ? 0 : Upright;
            if (angle == goal) return;
            // Moves by at most degrees towards the goal: from -82 with a step of 7 to -75. The
            // last step adds just what is left, so a lowered deck ends at exactly 0. The step must
            // not be negative, or Clamp throws.
            float now = angle is { } was ? was + Math.Clamp(goal - was, -degrees, degrees) : goal;
            angle = now;
            deck.LocalAngles = new(now, 0, 0);
            // The gap stays barred during the whole swing and opens only when the deck lies at 0.
            gap.Enabled = now != 0;
        }
    }

    private sealed class Pulls : EventOnApplyInteraction
    {
        public BridgeHoists Hoists = null!;
        public int Number;

        public override void OnApply()
        {
            Hoists.Pull(Number);
            StartRoutine(Sink());
        }

        private IEnumerator<Wait> Sink()
        {
            // Half a sine wave over 0.7: the rope is lowest, 0.45 down, at the middle and comes
            // back up.
            for (float part = 0; part < 1; part += GameTime.Delta / 0.7f)
            {
                Object.LocalPosition = new(0, -0.45f * MathF.Sin(part * MathF.PI), 0);
                yield return Wait.Frame;
            }
            // The loop ends at whatever part the last frame reached, so the rope is put back
            // exactly.
            Object.LocalPosition = default;
        }
    }
}
