namespace Tavrel.Content.Quests;

/// <summary>
/// A plane comes in low over the row, sees somebody wave, and thinks again. The camera flies along at its side, and stays behind with him who waved.
/// </summary>
internal static class GoingRound
{
    public const string IsOver = "PlaneHasGoneRound";

    private const float Seconds = 7.4f, PassesHim = 4, Size = 0.62f;

    /// <summary>Two seconds apart, as seen from him who waves: over the plain, over his head, and up over the sea.</summary>
    private static readonly Vector3[] way =
        [new(80, 17, -20), new(52, 10, -15), new(25, 6.6f, -8), new(0, 6, 0), new(-26, 11, 5), new(-50, 23, 18), new(-70, 38, 40)];

    /// <summary>One before it, red to the left and green to the right.</summary>
    private static readonly (Vector3 Place, Vector3 Light, float Reach)[] lamps =
        [(new(0, -2.6f, 7), new(7, 6.2f, 5), 14), (new(-5, -2, 0), new(4, 0.4f, 0.3f), 6), (new(5, -2, 0), new(0.3f, 4, 0.9f), 6)];

    /// <param name="pilot">What is heard of him: about the field, and that he goes round.</param>
    public static SceneObject Film(Vector3 waver, string[] pilot)
    {
        var film = new CutSceneBuilder(new SceneObject("Going round").Off(), Seconds).FadeIn(0.7f);
        var plane = new SceneObject("Plane", film.Root);
        plane.Part("Hull", QuestProps.Plane).LocalScale = new(Size);
        var propellers = new[] { 1, -1 }.Select(side => Propeller(plane, side)).ToArray();
        var engine = plane.Add<SoundSource>(source =>
        {
            source.Clip = Audio.Clip("engine");
            source.Loop = source.PlaysOnStart = true;
            (source.SpatialBlend, source.Near, source.Far) = (1, 12, 70);
        });
        if (World.Find<EnvironmentController>()?.currDayStage == DayStages.Night) foreach (var (place, light, reach) in lamps)
            new SceneObject("Lamp", plane) { LocalPosition = place }.Add<PointLight>(lamp => { lamp.Light = light; lamp.Reach = reach; });

        film.Scene.Moves += Fly;
        film.Follow(View).Cue(PassesHim - 2.2f, Wave).Caption(0.8f, pilot[0]).Caption(PassesHim + 1, pilot[1])
            .Cue(Seconds, () => QuestBus.Send(film.Root, IsOver)).Root.SetActive(true);
        return film.Root;

        void Fly(float time)
        {
            var ahead = Place(time + 0.1f) - Place(time);
            float bank = 24 * Ease((time - PassesHim) / 1.4f);
            plane.Position = waver + Place(time);
            plane.Angles = new(-MathF.Asin(ahead.Y / ahead.Length()) / Euler.Degree, Euler.Yaw(ahead), -bank);
            foreach (var propeller in propellers) propeller.LocalAngles = new(0, 0, time * 1300);
            engine.Pitch = 1.25f - 0.4f * Ease((time - PassesHim + 1) / 2);
        }

        // From before it, past its side, to behind it, and so steeply that the ground fills the picture.
        (Vector3, Lens) View(float time)
        {
            float passed = Ease((time - PassesHim + 0.3f) / 3);
            var at = Vector3.Lerp(Place(time), new(-4, 1, 2), passed);
            return (waver + at, new(float.Lerp(35, 40, passed), 34, 24, Height: -1, Turn: 70 - 58 * Ease(time / 6)));
        }
    }

    private static SceneObject Propeller(SceneObject plane, int side)
    {
        var propeller = plane.Part("Propeller", QuestProps.Propeller);
        propeller.LocalPosition = QuestProps.PropellerAt * new Vector3(side, 1, 1) * Size;
        propeller.LocalScale = new(Size);
        return propeller;
    }

    /// <summary>With the paddles that still stand beside him.</summary>
    private static void Wave()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        hero.Object.Yaw = 90;
        hero.Object.GetInChildren<Animator>()?.SetTrigger("WaveTrigger");
    }

    /// <summary>A smooth curve through the places of its way, of which the first and the last only give the direction.</summary>
    private static Vector3 Place(float time)
    {
        float along = Math.Clamp(time / 2, 0, way.Length - 3.001f);
        int from = (int)along;
        float t = along - from;
        Vector3 a = way[from], b = way[from + 1], c = way[from + 2], d = way[from + 3];
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }

    private static float Ease(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }
}
