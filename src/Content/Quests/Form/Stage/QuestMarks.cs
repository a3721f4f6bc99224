namespace Tavrel.Content.Quests;

/// <summary>What leads the hero to the next step: a mark that hovers over it and shows on the small map, and footprints.</summary>
internal static class QuestMarks
{
    /// <summary>Metres from one pair of footprints to the next.</summary>
    private const float Stride = 1.5f;

    public static readonly Model Footprint = Print(Paints.Rgb(0x3B2E22)), RedFootprint = Print(Paints.Rgb(0xA81E30));

    private static readonly Vector3 orange = Paints.Rgb(0xF29A22);

    private static readonly Model star = new(() => Dotted(orange, Star), loose: true),
        diamond = new(() => Dotted(orange, static kit => Diamond(kit, 1)), loose: true),
        offer = new(() => Dotted(Paints.Rgb(0xE8DFC8), static kit => Diamond(kit, 0.7f)), loose: true);

    private static readonly PerRun<List<Hover>> standing = new(() => []);

    /// <summary>Whether one of them hovers over what is there.</summary>
    public static bool AreOver(Vector3 place)
    {
        const float Beside = 1;
        foreach (var mark in standing.Value)
            if (mark.Sign.IsActive && new Vector2(mark.Position.X - place.X, mark.Position.Z - place.Z).Length() < Beside) return true;
        return false;
    }

    /// <summary>Evenly spaced on each straight line, beginning at its corner: for what is laid.</summary>
    public static IEnumerable<(float X, float Z, float Turn)> Pieces((float X, float Z)[] way) => way.Zip(way.Skip(1)).SelectMany(leg =>
    {
        Vector3 from = new(leg.First.X, 0, leg.First.Z), along = new Vector3(leg.Second.X, 0, leg.Second.Z) - from;
        int pairs = Math.Max(1, (int)(along.Length() / Stride));
        return Enumerable.Range(0, pairs).Select(pair => from + along * pair / pairs).Select(print => (print.X, print.Z, Euler.Yaw(along)));
    });

    /// <summary>Pair after pair at an even stride, however often the way turns.</summary>
    /// <param name="isClear">Whether one can walk there in a straight line. Where one can't, a pair stands at the corner itself.</param>
    public static IEnumerable<(float X, float Z, float Turn)> Steps((float X, float Z)[] way, Func<(float X, float Z), (float X, float Z), bool>? isClear = null)
    {
        var last = way[0];
        float next = 0;
        foreach (var (from, to) in way.Zip(way.Skip(1)))
        {
            Vector3 start = new(from.X, 0, from.Z), along = new Vector3(to.X, 0, to.Z) - start;
            float length = along.Length();
            if (next > 0 && isClear?.Invoke(last, next < length ? On(next) : to) == false) next = 0;
            for (; next < length; next += Stride)
            {
                last = On(next);
                yield return (last.X, last.Z, Euler.Yaw(along));
            }
            next -= length;

            (float X, float Z) On(float metres) => (from.X + along.X * metres / length, from.Z + along.Z * metres / length);
        }
    }

    /// <summary>Footprints as one object of the scene, for a script to switch.</summary>
    public static SceneObject Footprints(this Site site, params (float X, float Z)[] way) => site.Footprints(Footprint, way);

    public static SceneObject Footprints(this Site site, Model print, params (float X, float Z)[] way)
    {
        var trail = new SceneObject("Footprints");
        foreach (var (x, z, turn) in Steps(way)) trail.Stand(print, new(x, site.Land.Height(x, z), z), turn);
        return trail;
    }

    /// <summary>Somebody who has something to do for the hero: smaller and pale, since no task leads to him yet.</summary>
    public static SceneObject OverGiver(Func<Vector3?> giver)
    {
        var mark = Over(giver, "talk", offer);
        mark.Need<MapMarker>().markerColor = Palette.Bone;
        return mark;
    }

    /// <param name="target">Asked twice a second; null hides the mark.</param>
    /// <param name="icon">For the map.</param>
    public static SceneObject Over(Func<Vector3?> target, string icon) => Over(target, icon, icon == QuestUtilities.MainIcon ? star : diamond);

    /// <summary>On the map alone, on the nearest of many things that would do.</summary>
    /// <param name="nearest">Asked twice a second; null hides the mark.</param>
    public static SceneObject OnTheMap(Func<Vector3?> nearest, Quest quest)
    {
        var mark = new SceneObject("Quest mark on the map");
        var onMap = mark.Mark(MarkerKind.Quest, shown: false);
        onMap.markerSprite = QuestUtilities.IconOf(quest);
        onMap.NotDisable = false; // the rim of the small map is for what has one place
        mark.Add<Keeps>(keeps => (keeps.Target, keeps.OnMap) = (nearest, onMap));
        Name(mark, quest);
        return mark;
    }

    /// <summary>On the map, it has the name of its task.</summary>
    public static void Name(SceneObject mark, Quest quest)
    {
        mark.Need<MapMarker>().Caption = quest.Title;
        mark.Add<HasTheArrow>().Task = quest.Id;
    }

    private static SceneObject Over(Func<Vector3?> target, string icon, Model model)
    {
        var mark = new SceneObject("Quest mark") { LocalPosition = target() ?? default };
        var onMap = mark.Mark(MarkerKind.Quest, shown: target() != null);
        onMap.markerSprite = icon;
        var sign = new SceneObject("Sign", mark).Add<Prop>(prop => (prop.Model, prop.CastsShadow) = (model, false)).Object;
        mark.Add<Hover>(hover =>
        {
            hover.Target = target;
            hover.Sign = sign;
            hover.OnMap = onMap;
        });
        return mark;
    }

    /// <summary>With a dotted line down to its target: from above, it would seem to lie on whatever is behind a low one.</summary>
    private static MeshKit Dotted(Vector3 colour, Action<MeshKit> shape)
    {
        var kit = new MeshKit().Shine(colour, 0.5f);
        shape(kit);
        for (int dot = 1; dot <= 5; dot++) kit.Box(new(0, -0.32f * dot, 0), new(0.06f, 0.12f, 0.06f));
        return kit;
    }

    private static void Diamond(MeshKit kit, float size) => kit.Lathe(4, (0, 0), (0.42f * size, 0.24f * size), (0.62f * size, 0));

    private static void Star(MeshKit kit)
    {
        const float Outer = 0.42f, Inner = 0.19f, Depth = 0.14f;
        Vector3 middle = new(0, 0.4f, 0);
        for (int corner = 0; corner < 10; corner++)
        {
            Vector3 from = Corner(corner), to = Corner(corner + 1), front = middle - new Vector3(0, 0, Depth), back = middle + new Vector3(0, 0, Depth);
            kit.Face(front, from, to).Face(back, to, from);
        }

        Vector3 Corner(int index)
        {
            var (sin, cos) = MathF.SinCos(index * MathF.PI / 5);
            return middle + new Vector3(sin, cos, 0) * (index % 2 == 0 ? Outer : Inner);
        }
    }

    /// <summary>A sole and a heel, pressed in: earth that was pushed aside shows at one side, or they wouldn't be seen on dark ground at night.</summary>
    private static Model Print(Vector3 paint) => new(() =>
    {
        Vector3 pushed = Vector3.Lerp(paint, Paints.Rgb(0xC8AE86), 0.7f), aside = new(-0.016f, -0.008f, 0.012f);
        var kit = new MeshKit();
        foreach (var foot in (Vector3[])[new(-0.13f, 0.04f, 0), new(0.13f, 0.04f, Stride / 2)])
        {
            Vector3 sole = foot + new Vector3(0, 0, 0.08f), heel = foot - new Vector3(0, 0, 0.13f);
            kit.Paint(pushed, 0.05f);
            Oval(kit, sole + aside, 0.075f, 0.135f);
            Oval(kit, heel + aside, 0.058f, 0.062f);
            kit.Paint(paint, 0.05f);
            Oval(kit, sole, 0.075f, 0.135f);
            Oval(kit, heel, 0.058f, 0.062f);
        }
        return kit;
    }, loose: true);

    private static void Oval(MeshKit kit, Vector3 middle, float halfWidth, float halfLength)
    {
        Span<Vector3> rim = stackalloc Vector3[12];
        for (int i = 0; i < rim.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / rim.Length);
            rim[i] = middle + new Vector3(sin * halfWidth, 0, cos * halfLength);
        }
        kit.Face(rim);
    }

    /// <summary>On the map, the sign of the task that the player follows has the arrow beside it, and those of tasks whose cards he doesn't see step back.</summary>
    private sealed class HasTheArrow : Component
    {
        public string Task = "";

        protected override void Frame()
        {
            var onMap = Object.Need<MapMarker>();
            onMap.IsFollowed = Guide.Followed == Task;
            onMap.IsAside = TrackQuestHUDController.Instance?.IsBehind(Task) == true;
        }
    }

    /// <summary>Stays on what is nearest.</summary>
    private sealed class Keeps : Component
    {
        public Func<Vector3?> Target = null!;
        public MapMarker OnMap = null!;

        protected override void Started()
        {
            Look();
            Every(0.5f, Look);
        }

        private void Look()
        {
            var target = Target();
            if (target is { } place) Object.Position = place;
            if (OnMap.isActive == (target != null)) return;
            if (target != null) OnMap.show();
            else OnMap.hide();
        }
    }

    private sealed class Hover : Component, IGoalSign
    {
        private const float Height = 2.3f, Bob = 0.12f, DegreesPerSecond = 90, Catching = 12, AtClosePlay = 4;

        /// <summary>In a fight it is smaller, and leaves the place over his head to the signs of his blows.</summary>
        private const float HeightInFights = 3.2f, SizeInFights = 0.6f;

        /// <summary>Of the star, which is the largest.</summary>
        private const float Size = 0.84f;

        public Func<Vector3?> Target = null!;
        public SceneObject Sign = null!;
        public MapMarker OnMap = null!;

        private readonly List<NavAgent> walkers = [];
        private Vector3 goal, aside;
        private bool hasTarget, isFighting;

        /// <summary>Whoever is the target. The sign keeps pace with him.</summary>
        private NavAgent? marked;

        bool IGoalSign.IsShown => Sign.IsActive;
        Vector3 IGoalSign.Goal => Position;
        Vector3 IGoalSign.Sign => Sign.Position;

        protected override void SwitchedOn() => standing.Value.Add(this);

        protected override void SwitchedOff() => standing.Value.Remove(this);

        protected override void Started()
        {
            goal = Position;
            Every(0.5f, () =>
            {
                var target = Target();
                hasTarget = target != null;
                goal = target ?? goal;
                World.FindAll(walkers);
                marked = hasTarget ? walkers.Find(walker => walker.Position == goal) : null;
                isFighting = marked.OrNone()?.Object.Get<EnemyMovementController>() is { isHunting: true, distanceToPlayer: < AtClosePlay };
                if (OnMap.isActive == hasTarget) return;
                if (hasTarget) OnMap.show();
                else OnMap.hide();
            });
        }

        protected override void Frame()
        {
            bool isHidden = CutScene.IsPlaying || CameraController.Instance is { IsWitnessing: true } || QuestWindows.IsAnyVisible || (isFighting ? HasASign : PointerArrow.MakesWay); // it would hang before the face of who speaks
            Sign.SetActive(hasTarget && !isHidden);
            if (marked.OrNone() is { } walker) goal = walker.Position;
            Position += (goal - Position) * MathF.Min(1, Catching * GameTime.SceneryDelta);
            var up = UpOnTheScreen();
            Sign.LocalScale = new(isFighting ? SizeInFights : 1);
            var hangs = up * ((isFighting ? HeightInFights : Height) + Bob * MathF.Sin((float)GameTime.SceneryNow * 3));
            aside += (AsideOfTheHud(Position + hangs + up * (Size / 2)) - aside) * MathF.Min(1, Catching * GameTime.SceneryDelta);
            Sign.LocalPosition = hangs += aside;
            up = Vector3.Normalize(hangs); // its dots go on pointing at what it marks
            var lean = Quaternion.Normalize(new(Vector3.Cross(Vector3.UnitY, up), 1 + up.Y));
            Sign.LocalRotation = lean * Euler.Of((float)(GameTime.SceneryNow * DegreesPerSecond % 360));
        }

        /// <summary>What the hero fights shows that it strikes, or has struck the air.</summary>
        private bool HasASign => marked.OrNone()?.Object.Get<Animator>() is { StateTag: "WindUp" or "Slam" or "Open" };

        /// <summary>How far it has to move so as to hang beside the HUD, where that lies over it.</summary>
        private static Vector3 AsideOfTheHud(Vector3 place)
        {
            if (Camera.Main is not { } camera || Status.Instance?.UsePrompt is not { } prompt) return default;
            Vector2 seen = WorldSign.Seen(place, prompt.Area), edge = prompt.Area.Canvas!.Room / 2;
            if (MathF.Abs(seen.X) > edge.X || MathF.Abs(seen.Y) > edge.Y) return default;
            float metre = Vector2.Distance(WorldSign.Seen(place + camera.Object.Right, prompt.Area), seen);
            var way = prompt.ClearOfTheHud(seen, new(Size * metre)) - seen;
            return (camera.Object.Right * way.X + camera.Object.Up * way.Y) / metre;
        }

        /// <summary>Towards the edges of the screen, what stands upright would seem to lean outwards.</summary>
        private Vector3 UpOnTheScreen()
        {
            if (Camera.Main is not { } camera) return Vector3.UnitY;
            var aside = Vector3.Normalize(Vector3.Cross(Position - camera.Position, camera.Object.Up));
            return Vector3.Normalize(Vector3.UnitY - aside * aside.Y);
        }
    }
}
