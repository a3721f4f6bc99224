namespace Tavrel.Content.Tutorial;

/// <summary>The pointer's arrow. It circles the hero on the screen, where no wall or tree can hide it.</summary>
internal sealed class PointerArrow : Component
{
    private const float Size = 92, Rim = 10, Radius = 124, Lift = 46, LeastTurn = 2, Step = 8, Nearest = 70, Farthest = 320, OutOfReach = 7, HalfAThing = 24,
        RoomForAName = 90;

    /// <summary>The arrow swells once or twice when the player has asked for it.</summary>
    private const float SecondsOfAnswer = 0.9f, Swelling = 0.35f, Beats = 2;

    private SceneObject pointer = null!;
    private string? thing;
    private float angle, size = 1;

    /// <returns>Switched off.</returns>
    public static SceneObject Build(SceneObject pointer)
    {
        var layer = new SceneObject("Arrow").Off();
        var graphic = layer.Add<Canvas>(canvas => canvas.Order = -2).Put<CustomGraphic>("Tip", tip =>
        {
            tip.TakesPointer = false;
            tip.Reach = RoomForAName;
        });
        graphic.Area.Place(Side.BottomLeft, 0, 0, Size, Size);
        graphic.Draw = graphic.Object.Add<PointerArrow>(arrow => arrow.pointer = pointer).Draw;
        graphic.Object.Add<TutorialMapArrowController>(follower => follower.target = pointer);
        return layer;
    }

    protected override void LateFrame()
    {
        if (Camera.Main is not { } camera) return;
        var tip = Object.Need<CustomGraphic>();
        var way = Vector2.Normalize(camera.ToScreen(pointer.Position + pointer.Forward) - camera.ToScreen(pointer.Position));
        var place = Object.Need<TutorialMapArrowController>().dPos = BesideThePrompt(camera, way);
        tip.Enabled = !MakesWay && BuildingAssistant.Instance is not { isBuildingMode: true } && !CoversItsGoal(camera, place);
        float now = MathF.Atan2(way.X, way.Y) / Euler.Degree;
        float answer = (float)(GameTime.RealNow - PlayersChoice.At) / SecondsOfAnswer, wanted = 1;
        if (answer is >= 0 and < 1) wanted += Swelling * MathF.Abs(MathF.Sin(answer * Beats * MathF.PI));
        if (MathF.Abs(now - angle) < LeastTurn && wanted == size && thing == Guide.Thing) return;
        (angle, size, thing) = (now, wanted, Guide.Thing);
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
        const float OneThing = 1, Beyond = 0.7f;
        if (pointer.Get<PointerHandler>()?.goal.OrNone() is not { } goal || Status.Instance?.UsePrompt is not { IsActive: true, Thing: { } thing }
            || Vector3.Distance(thing.Position, goal.Position) > OneThing) return false;
        var canvas = Object.Parent!.Area();
        var middle = canvas.ToLocal(camera.ToScreen(pointer.Position)) + place + new Vector2(Size / 2);
        return Vector2.Distance(middle, canvas.ToLocal(camera.ToScreen(goal.Position + Vector3.UnitY * 0.4f))) < Size * Beyond;
    }

    /// <summary>The arrow goes as far out as it must, or nearer, not to cover what is at hand, its key, or a message.</summary>
    private Vector2 BesideThePrompt(Camera camera, Vector2 way)
    {
        var canvas = Object.Parent!.Area();
        var hero = canvas.ToLocal(camera.ToScreen(pointer.Position));
        Vector2? atHand = Status.Instance?.UsePrompt is { IsActive: true, Thing: { } thing }
            ? canvas.ToLocal(camera.ToScreen(thing.Position + Vector3.UnitY * 0.4f)) : null;
        for (float radius = Radius; radius < Farthest; radius += Step) if (IsFree(radius)) return At(radius);
        for (float radius = Radius; radius > Nearest; radius -= Step) if (IsFree(radius)) return At(radius);
        return At(Radius);

        Vector2 At(float radius) => new(way.X * radius - Size / 2, Lift + way.Y * radius - Size / 2);

        bool IsFree(float radius)
        {
            var corner = hero + At(radius) + new Vector2(Rim);
            var box = SKRect.Create(corner.X, corner.Y, Size - 2 * Rim, Size - 2 * Rim);
            if (atHand is { } point && SKRect.Inflate(box, HalfAThing, HalfAThing).Contains(point.X, point.Y)) return false;
            return !IsUnder(Status.Instance?.UsePrompt, canvas, box) && !IsUnder(Status.Instance?.WaySign, canvas, box)
                && MessageRoom.Instance?.IsFree(box, canvas) != false;
        }
    }

    private static bool IsUnder(WorldSign? sign, Area canvas, SKRect box) => sign is { IsActive: true } && sign.Area.BoxIn(canvas).IntersectsWith(box);

    private void Draw(Painter painter, SKRect box)
    {
        painter.MapArrow(box.MidX, box.MidY, Size * 0.72f * size, angle, Palette.Energy);
        if (thing != null) painter.TextOnWorld(thing, box.MidX, box.Bottom + TextStyle.Strong.Size / 2, TextStyle.Strong, Palette.Bone, Align.Center);
    }
}
