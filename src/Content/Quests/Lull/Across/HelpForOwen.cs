/*
 * Takes the hero from Owen's drone and box along a fixed way through fog to Owen, and then has him
 * wave off a plane, which is shown as a film. Write strings the steps together and names with each
 * the extras that belong to it. During Follow, GoesAhead moves the drone from point to point,
 * while BeyondTheLamp on the same object decides how far its light reaches and when it has to
 * stand still. UnderHisArm hangs the box on the hero until PutDownBox ends that.
 */
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>The hero carries Owen's box to the bird hide, through fog, by the lamp of his drone. There he hears who said "stand by".</summary>
internal sealed class HelpForOwen() : QuestStory(QuestId)
{
    public const string QuestId = "Main_HelpForOwen";

    protected override string MayFollow => AnyOtherBusiness.QuestId;

    /// <summary>Round the drivers, and past the row.</summary>
    private static readonly Vector2[] way =
        [new(-18.4f, -21.6f), new(-21, -17.4f), new(-23.6f, -8.6f), new(-17.6f, 0), new(-14.6f, 6), new(-19, 13), new(-22, 19)];

    /// <summary>Where others wait in the fog.</summary>
    private static readonly Vector2[] offTheWay = [new(-27, -0.5f), new(-9, 4), new(-25.6f, 7)];

    protected override void Write()
    {
        StartsInStory(order: 620, level: 24, after: SparePartsForOwen.QuestId, chapter: "08");

        Go("Location", SceneName.Second_Isle_Behind_the_bridge);
        var fog = Extra(At(way[0].X, way[0].Y), _ => WeatherEffects.ThickFog());
        var box = Takeable("Box", QuestProps.OwensBox, At("HelpForOwen_BoxPoint"), seconds: 1);
        fog.Vanishes = true;
        Use("Drone", Prop("Drone", QuestProps.OwensDrone, At("HelpForOwen_DronePoint"), "Verb/Read", seconds: 1)).With(fog);
        Use("TakeBox", box).With(fog);
        string reminder = Term("StandBy"), seen = Term("Fog/Shape"), comes = Term("Fog/Comes"), fails = Term("Fog/Fails"), goesOn = Term("Fog/GoesOn"), waits = Term("Fog/Waits");
        var lamp = Extra(At(way[0].X, way[0].Y), place =>
        {
            var drone = GuidingLamp(place, reminder, waits);
            // The lamp fails once the drone is within 1.5 metres of way[4], (-14.6, 6), so FailsAt
            // has to lie on the drone's path. The order of offTheWay counts too: its last post
            // gets the runner.
            drone.Add<BeyondTheLamp>(fog => (fog.Posts, fog.FailsAt, fog.Seen, fog.Comes, fog.Fails, fog.GoesOn) = (offTheWay, way[4], seen, comes, fails, goesOn));
            return drone;
        });
        lamp.Vanishes = true;
        var end = At(way[^1].X, way[^1].Y);
        var carried = Extra(At(way[0].X, way[0].Y), CarriedBox);
        carried.Vanishes = true;
        var owen = Person(Owen, At("Owen")); // he is seen before he speaks
        owen.HasTheStage = true;
        var follow = Go("Follow", end).With(fog, lamp, carried, owen);
        follow.Node.Objective = new Objective.Reach(end) { IsLed = true };

        var putDown = Extra(At(way[^1].X - 3.4f, way[^1].Y + 0.4f, turn: 160), PutDownBox);
        owen.TellsHisNameIn(Talk("Meet", owen).With(putDown, fog));
        var paddles = Prop("Paddles", QuestProps.Paddles, At(-18.6f, 19.4f, turn: 150), "Verb/Wave", seconds: 3);
        paddles.Dress = thing => thing.Add<WavedPaddles>();
        Use("WaveOff", paddles).With(owen, putDown);
        string[] pilot = [Term("Plane/Field"), Term("Plane/Round")];
        // The place given here is taken for that of the waver, so it has to move along with the
        // paddles. The film sends IsOver at its end, and the Plane step waits for that same
        // message.
        var film = Extra(At(-18.6f, 19.4f), place => GoingRound.Film(place, pilot), GoingRound.IsOver);
        film.Vanishes = true;
        Await("Plane", GoingRound.IsOver).With(owen, putDown, paddles, film);
        Talk("Thanks", owen).With(putDown);

        Reward(experience: 2250, gold: 15, ItemName.Heal_Hyperstimulator, (ItemName.Food_CoffeeFlask, 2));
        OnSuccess(new LaunchQuestQuestAction(JaneInFortTidy.QuestId)); // Buddy calls on the Tower's frequency
    }

    private static SceneObject CarriedBox(Vector3 place)
    {
        var box = new SceneObject("Carried box") { LocalPosition = place };
        box.Add<UnderHisArm>();
        return box;
    }

    private static SceneObject PutDownBox(Vector3 place)
    {
        var box = new SceneObject("Box put down") { LocalPosition = place };
        box.Part("Look", QuestProps.OwensBox);
        // The carried box goes in the same moment as this one appears, so that the hero is not
        // seen with two. Destroying the holder also frees his arm, through SwitchedOff.
        World.Find<UnderHisArm>()?.Object.Destroy();
        return box;
    }

    private static SceneObject GuidingLamp(Vector3 place, string reminder, string waits)
    {
        var drone = new SceneObject("Guiding drone") { LocalPosition = place + new Vector3(0, 2, 0) };
        drone.Part("Body", QuestProps.OwensDrone);
        drone.Part("Glow", QuestProps.LampGlow).LocalPosition = new(0, 0.45f, 0); // on top, since he looks down on it
        drone.Sounds("engine", loops: true);
        new SceneObject("Lamp", drone) { LocalPosition = new(0, -0.4f, 0) }.Add<PointLight>(lamp =>
        {
            lamp.Light = new(8, 4.6f, 1.7f);
            // BeyondTheLamp reads this as the reach at full light and scales it from there: when
            // the light shrinks from 7 to 3, the lamp reaches 10 * 3 / 7, about 4.3. It looks for
            // the lamp among the drone's children, so the lamp has to hang there.
            lamp.Reach = 10;
        });
        drone.Add<GoesAhead>(guide =>
        {
            // The points have no height of their own and take that of the starting place, so the
            // drone follows its way at one level, whatever the ground does.
            guide.Way = [.. way.Select(point => new Vector3(point.X, place.Y, point.Y))];
            (guide.Reminder, guide.Waits) = (reminder, waits);
        });
        return drone;
    }

    private sealed class UnderHisArm : Component
    {
        private static readonly Bend arm = new(2, 34, 6), elbow = new(74);

        private SceneObject? box;
        private Creature? bearer;

        protected override void Frame()
        {
            // Tried in each frame until the hero has a body to carry the box, since this component
            // may run before there is one. From then on the existing box ends the method here.
            if (box.OrNone() != null || PlayerMainCharacterController.Instance?.currentBodyController.OrNone() is not { } body) return;
            box = new SceneObject("Owen's box", body.Object);
            box.Add<BoneAttachment>(mount => { mount.Bone = Bone.Chest; mount.Place = new(-0.32f, 0.98f, 0.08f); });
            var look = box.Part("Look", QuestProps.OwensBox);
            (look.LocalScale, look.LocalAngles) = (new(0.45f), new(0, 90, 0));
            bearer = body.Object.GetInParent<Creature>();
            if (bearer != null) bearer.Manner += Hold;
        }

        protected override void SwitchedOff()
        {
            // The box hangs on the hero's body and not on this component's object, so it would
            // stay with him if it were not destroyed here. Hold is taken off as well, or his arm
            // would stay bent.
            box.OrNone()?.Destroy();
            if (bearer.OrNone() is { } body) body.Manner -= Hold;
        }

        private static void Hold(Pose pose) => (pose[Bone.ArmL], pose[Bone.ElbowL]) = (arm, elbow);
    }

    /// <summary>
    /// The drone keeps so little ahead of the hero that he stays in its light, at a walker's pace. It waits for whoever stands, and says so, and comes back
    /// for whoever has lost it. One may cut a corner.
    /// </summary>
    private sealed class GoesAhead : Component
    {
        private const float WithinItsLight = 1.5f, Lost = 9, Found = 3.5f, Pace = 4.5f, Speed = 8, Height = 2, SecondsBetweenReminders = 9, Patience = 2.5f;

        private int next;
        private bool isComingBack;
        private double reminded;
        private float waited;

        public Vector3[] Way = [];
        public string Reminder = "", Waits = "";

        protected override void Started() => CameraController.Instance?.Guide = Object;

        protected override void Frame()
        {
            // While the lamp fails the drone stands still, and its count of waiting stands too.
            // Without a BeyondTheLamp on the same object it would not move at all.
            if (PlayerMainCharacterController.Instance is not { } hero || Object.Get<BeyondTheLamp>() is not { IsFailing: false, Radius: var light }) return;
            float away = Distance(hero.Position, Position);
            // Two limits keep it from wavering: it turns back beyond 9 metres and goes on again
            // within 3.5. At 6 metres it keeps to whatever it was doing.
            if (isComingBack ? away < Found : away > Lost) isComingBack = !isComingBack;
            // A hero who is nearer to the next point but one has cut the corner, so the drone
            // skips ahead instead of leading him back. The last point is never passed, which keeps
            // the index in range.
            bool isPast = next < Way.Length - 1 && Distance(hero.Position, Way[next + 1]) < Distance(hero.Position, Way[next]);
            if (isPast || next < Way.Length - 1 && Distance(Position, Way[next]) < 1) next++;

            var left = (isComingBack ? hero.Position : Way[next]) + new Vector3(0, Height + 0.15f * MathF.Sin((float)GameTime.Now * 2), 0) - Position;
            // The pace falls off over the last metre before the limit. With a light of 7, it goes
            // at full pace while the hero is within 4.5 metres, at 2.25 when he is 5 away, and not
            // at all from 5.5. After a failure the light grows from 3 again, so he has to stay
            // closer at first.
            float mayGo = Math.Clamp(light - WithinItsLight - away, 0, 1), speed = isComingBack ? Speed : Pace * mayGo;
            // The share is at most 1, so a long frame can't carry it past its goal, and the 0.01
            // prevents a division by zero on arrival.
            Position += left * MathF.Min(1, speed * GameTime.Delta / MathF.Max(left.Length(), 0.01f));
            waited = !isComingBack && mayGo < 0.1f ? waited + GameTime.Delta : 0;
            // Coming back is announced at once, but waiting only after 2.5 seconds of it. Both
            // share one timer, so two messages are at least 9 seconds apart.
            if (!isComingBack && waited < Patience || GameTime.Now < reminded + SecondsBetweenReminders) return;
            reminded = GameTime.Now;
            Status.Instance?.AddQuestMessage(isComingBack ? Reminder : Waits);
        }

        private static float Distance(Vector3 one, Vector3 other) => new Vector2(one.X - other.X, one.Z - other.Z).Length();
    }
}
