namespace Tavrel.Content.Tutorial;

/// <summary>The pointer's arrow. It lies on the ground round the hero's feet, where no wall or tree can hide it, and never over anybody.</summary>
internal sealed class PointerArrow : Component, IGoalArrow
{
    private const float Size = 56, Rim = 4, LeastTurn = 2, OutOfReach = 7, HalfAThing = 24, Bleed = 12;

    /// <summary>Metres from the hero.</summary>
    private const float Usual = 1.4f, Step = 0.1f, Nearest = 0.8f, Farthest = 4;

    /// <summary>Whoever is farther from the hero can't be under the arrow. Of a body, so much lies beside the line from its feet to its head.</summary>
    private const float Near = 6, HalfABody = 0.35f;

    /// <summary>From the neck to the top of a helmet, against the back from the hips to the neck.</summary>
    private const float ToTheCrown = 1.3f;

    /// <summary>The arrow swells once or twice when the player has asked for it, and when it has turned to another task.</summary>
    private const float SecondsOfAnswer = 0.9f, Swelling = 0.35f, Beats = 2;

    private const float ToTheRight = 90;

    private static readonly InstanceHolder<PointerArrow> last = new();

    private readonly List<Creature> everybody = [];
    private readonly List<SKRect> bodies = [];
    private SceneObject pointer = null!;

    /// <summary>For how long it then has the name of that task beside it.</summary>
    private const float SecondsToRead = 4;

    /// <summary>The name beside it, while there is room for one.</summary>
    private string? name;

    /// <summary>The task to which it leads, and when it turned there from another one.</summary>
    private (string? Task, double Since) led = (null, double.NegativeInfinity);
    private float angle, size = 1;

    /// <summary>Where it points in the picture.</summary>
    public static float Angle => last.Value?.angle ?? ToTheRight;

    /// <summary>The name stands on the side away from the hero.</summary>
    private bool IsNameAbove => MathF.Abs(angle) < ToTheRight;

    public Vector3? PointedGoal => Object.Get<CustomGraphic>() is { Enabled: true } tip && tip.Area.Contains(Controls.Pointer)
        ? pointer.Get<PointerHandler>()?.goal?.Position : null;

    /// <returns>Switched off.</returns>
    public static SceneObject Build(SceneObject pointer)
    {
        var layer = new SceneObject("Arrow").Off();
        var graphic = layer.Add<Canvas>(canvas => canvas.Order = -2).Put<CustomGraphic>("Tip", tip =>
        {
            tip.TakesPointer = false;
        });
        graphic.Area.Place(Side.BottomLeft, 0, 0, Size, Size);
        graphic.Draw = graphic.Object.Add<PointerArrow>(arrow => arrow.pointer = pointer).Draw;
        graphic.Object.Add<TutorialMapArrowController>(follower => follower.target = pointer);
        return layer;
    }

    protected override void Created() => last.Value = this;

    protected override void LateFrame()
    {
        if (Camera.Main is not { } camera) return;
        var tip = Object.Need<CustomGraphic>();
        if (Guide.Led is { } task && task != led.Task) led = (task, led.Task == null ? double.NegativeInfinity : GameTime.RealNow);
        string? before = name;
        var way = Vector2.Normalize(camera.ToScreen(pointer.Position + pointer.Forward) - camera.ToScreen(pointer.Position));
        tip.Enabled = !MakesWay && BuildingAssistant.Instance is not { isBuildingMode: true } && FindRoom(camera) is { } place && !CoversItsGoal(camera, place);
        float now = MathF.Atan2(way.X, way.Y) / Euler.Degree;
        float answer = (float)(GameTime.RealNow - Math.Max(PlayersChoice.At, led.Since)) / SecondsOfAnswer, wanted = 1;
        if (answer is >= 0 and < 1) wanted += Swelling * MathF.Abs(MathF.Sin(answer * Beats * MathF.PI));
        if (MathF.Abs(now - angle) < LeastTurn && wanted == size && name == before) return;
        (angle, size) = (now, wanted);
        tip.Reach = Bleed + (name == null ? 0 : Painter.Measure(name, TextStyle.Strong) / 2);
        tip.Redraw();
    }

    /// <summary>In a fight, and while the hero searches something, whatever leads him on has time.</summary>
    public static bool MakesWay => InteractionProgressUI.Instance is { IsActive: true } || IsInAFight;

    /// <summary>Whoever is about to strike stands where the arrow would.</summary>
    private static bool IsInAFight
    {
        get
        {
            if (PlayerMainCharacterController.Instance is not { } hero) return false;
            if (hero.Object.Get<BlowByBlow>() is { IsAtCloseQuarters: true }) return true;
            foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
                if (enemy != null && !enemy.IsDead && enemy.MovementController is EnemyMovementController { IsOnHunt: true }
                    && Vector3.Distance(enemy.Position, hero.Position) < OutOfReach) return true;
            return false;
        }
    }

    /// <summary>Once the use key is for what it leads to, the arrow needn't lie on that.</summary>
    private bool CoversItsGoal(Camera camera, Vector2 place)
    {
        const float OneThing = 1;
        if (pointer.Get<PointerHandler>()?.goal.OrNone() is not { } goal || Status.Instance?.UsePrompt is not { IsActive: true, Thing: { } thing }
            || Vector3.Distance(thing.Position, goal.Position) > OneThing) return false;
        var canvas = Object.Parent!.Area();
        return Vector2.Distance(place, canvas.ToLocal(camera.ToScreen(goal.Position + Vector3.UnitY * 0.4f))) < Size;
    }

    /// <summary>The arrow goes as far out as it must, or nearer, not to cover anybody, what is at hand, its key, or a message.</summary>
    /// <returns>Its middle on the canvas.</returns>
    private Vector2? FindRoom(Camera camera)
    {
        var canvas = Object.Parent!.Area();
        Vector2? atHand = Status.Instance?.UsePrompt is { IsActive: true, Thing: { } thing }
            ? canvas.ToLocal(camera.ToScreen(thing.Position + Vector3.UnitY * 0.4f)) : null;
        FindBodies(camera, canvas);
        name = Guide.Thing ?? (GameTime.RealNow - led.Since < SecondsToRead ? QuestJournal.Instance?.FindQuest(led.Task!)?.Title : null);
        var room = FindFree(mayBeBehindThings: false);
        if (room == null)
        {
            name = null;
            room = FindFree(mayBeBehindThings: false) ?? FindFree(mayBeBehindThings: true);
        }
        if (room is not { } free) return null;
        Object.Need<TutorialMapArrowController>().dPos = free - canvas.ToLocal(camera.ToScreen(pointer.Position)) - new Vector2(Size / 2);
        return free;

        Vector2? FindFree(bool mayBeBehindThings)
        {
            float half = name == null ? 0 : Painter.Measure(name, TextStyle.Strong) / 2;
            for (float away = Usual; away < Farthest; away += Step) if (IsRoomAt(away)) return At(away);
            for (float away = Usual; away > Nearest; away -= Step) if (IsRoomAt(away)) return At(away);
            return null;

            bool IsRoomAt(float away) => IsFree(At(away), half) && (mayBeBehindThings || !IsBehindAThing(Ground(away)));
        }

        Vector3 Ground(float away) => pointer.Position + pointer.Forward * away;

        Vector2 At(float away) => canvas.ToLocal(camera.ToScreen(Ground(away)));

        // It would seem to hang on that.
        bool IsBehindAThing(Vector3 ground)
        {
            const float Ankle = 0.3f, OverAThing = 4, HalfItsWidth = 0.4f;
            for (int side = -1; side <= 1; side++)
                if (PhysicsQuery.Ray(ground + Vector3.UnitY * Ankle + camera.Object.Right * (side * HalfItsWidth), -camera.Object.Forward, OverAThing, out _)) return true;
            return false;
        }

        bool IsFree(Vector2 place, float halfName)
        {
            var box = SKRect.Create(place.X - Size / 2 + Rim, place.Y - Size / 2 + Rim, Size - 2 * Rim, Size - 2 * Rim);
            foreach (var body in bodies) if (box.IntersectsWith(body)) return false;
            if (atHand is { } point && SKRect.Inflate(box, HalfAThing, HalfAThing).Contains(point.X, point.Y)) return false;
            if (halfName > 0)
            {
                float line = TextStyle.Strong.Size, edge = IsNameAbove ? Size / 2 : -Size / 2 - line;
                box.Union(new SKRect(place.X - halfName, place.Y + edge, place.X + halfName, place.Y + edge + line));
            }
            return !IsUnder(Status.Instance?.UsePrompt, canvas, box) && !IsUnder(Status.Instance?.WaySign, canvas, box) && !IsUnder(Status.Instance?.AutoSign, canvas, box)
                && MessageRoom.Instance?.IsFree(box, canvas) != false;
        }
    }

    private void FindBodies(Camera camera, Area canvas)
    {
        bodies.Clear();
        World.FindAll(everybody);
        var aside = camera.Object.Right * HalfABody;
        foreach (var one in everybody)
        {
            if (Vector3.Distance(one.Position, pointer.Position) > Near) continue;
            var head = one.Joint(Bone.Head);
            Vector2 feet = canvas.ToLocal(camera.ToScreen(one.Position)), top = canvas.ToLocal(camera.ToScreen(head + (head - one.Joint(Bone.Hips)) * ToTheCrown));
            float half = (canvas.ToLocal(camera.ToScreen(one.Position + aside)) - feet).Length();
            bodies.Add(new(MathF.Min(feet.X, top.X) - half, MathF.Min(feet.Y, top.Y), MathF.Max(feet.X, top.X) + half, MathF.Max(feet.Y, top.Y)));
        }
    }

    private static bool IsUnder(WorldSign? sign, Area canvas, SKRect box) => sign is { IsActive: true } && sign.Area.BoxIn(canvas).IntersectsWith(box);

    private void Draw(Painter painter, SKRect box)
    {
        painter.GroundArrow(box.MidX, box.MidY, Size * size, angle, Palette.Energy);
        if (name == null) return;
        float middle = IsNameAbove ? box.Top - TextStyle.Strong.Size / 2 : box.Bottom + TextStyle.Strong.Size / 2;
        painter.TextOnWorld(name, box.MidX, middle, TextStyle.Strong, Palette.Bone, Align.Center);
    }
}
