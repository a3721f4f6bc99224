using System.Text.RegularExpressions;

namespace Tavrel.Content.Quests;

/// <summary>
/// Makes a cut scene of an object that is switched off: once shown it plays between two black bars, without the HUD and with a button to skip it,
/// and then switches itself off with all that stands below it. Times are seconds from its start.
/// </summary>
/// <example><code>
/// new CutSceneBuilder(set.Group("Reunion"), seconds: 5).Look(0, kennel).Caption(1, "Quest/Reunion/Kennel").Cue(4, Bark);
/// </code></example>
internal sealed partial class CutSceneBuilder
{
    private const float BarHeight = 120, SecondsBackToHero = 0.8f, ComesNearer = 0.14f;

    private readonly Label caption, speaker;
    private bool movesCamera, beginsDark;

    /// <summary>When there is first something to see or to read. Whoever holds the key before that means something else.</summary>
    private float begins;

    public CutSceneBuilder(SceneObject root, float seconds)
    {
        Screen = root.Put<Canvas>("Screen", canvas => canvas.Order = 50);
        foreach (var side in (Vector2[])[Side.Top, Side.Bottom]) Black("Bar").Area.Place(side, 0, 0, 8000, BarHeight);
        caption = Screen.Put<Label>("Caption", label =>
        {
            label.Style = TextStyle.Speech with { Size = 32 };
            label.Alignment = Side.Center;
            label.Wraps = true;
        });
        caption.Area.Place(Side.Bottom, 0, 0, 1400, BarHeight);
        speaker = Screen.Put<Label>("Speaker", label =>
        {
            label.Style = TextStyle.Overline with { Size = 18 };
            label.Color = Palette.Amber;
            label.Alignment = Side.Center;
        });
        speaker.Area.Place(Side.Bottom, 0, BarHeight - 32, 1400, 26);

        Scene = root.Add<CutScene>(scene =>
        {
            scene.Duration = seconds;
            scene.PlaysWhenShown = true;
            scene.Screen = Screen.Object;
            scene.Released += () =>
            {
                ShowHud(true);
                if (movesCamera && CameraController.Instance is { IsActive: true } camera) camera.ComeBackToHero(SecondsBackToHero);
            };
        });
        var skip = SkipButton.On(Screen);
        skip.Clicked = Scene.Skip;
        skip.IsDue = () => Scene.Time > begins;
        Cue(0, () => ShowHud(false));
    }

    public CutScene Scene { get; }
    public SceneObject Root => Scene.Object;

    private Canvas Screen { get; }

    public CutSceneBuilder Cue(float time, Action act)
    {
        Scene.Cues = [.. Scene.Cues.Append((Time: time, Act: act)).OrderBy(cue => cue.Time)];
        return this;
    }

    /// <summary>Whoever fights when it should begin has a minute for that. Only for a scene that nothing else keeps time with.</summary>
    public CutSceneBuilder AfterTheFight()
    {
        Scene.Patience = 60;
        return this;
    }

    /// <summary>A line in the lower bar, until the next one. What somebody says, as in <c>Rick: "Two."</c>, stands below his name.</summary>
    public CutSceneBuilder Caption(float time, string term)
    {
        begins = MathF.Min(begins, time);
        return Cue(time, () => Write(term));
    }

    private void Write(string term)
    {
        string text = term.Length == 0 ? "" : Translations.Format(term);
        var said = Said().Match(text);
        speaker.Text = said.Groups["who"].Value;
        caption.Text = said.Success ? said.Groups["words"].Value : text;
        caption.Area.Place(Side.Bottom, 0, 0, 1400, said.Success ? BarHeight - 24 : BarHeight);
    }

    /// <summary>
    /// The camera glides over that place. At the end it is back with the hero. A scene that begins in the dark shows the place from the first, and
    /// the camera only comes nearer.
    /// </summary>
    /// <param name="distance">As a share of the usual one.</param>
    public CutSceneBuilder Look(float time, Vector3 place, float seconds = 1, float distance = 0.85f) =>
        LookFor(time, () => place, seconds, distance);

    /// <summary>The same for a place that is known only then.</summary>
    /// <param name="isCut">It is there at once, as after the dark of <see cref="Later"/>, and comes nearer.</param>
    public CutSceneBuilder LookFor(float time, Func<Vector3> place, float seconds = 1, float distance = 0.85f, bool isCut = false)
    {
        movesCamera = true;
        return Cue(time, () =>
        {
            if (CameraController.Instance is not { } camera) return;
            var middle = camera.FrameWhole(place(), distance);
            if (isCut || beginsDark && time == 0) camera.CutTo(middle, distance + ComesNearer);
            camera.GlideOver(middle, distance, seconds);
        });
    }

    /// <summary>From the first moment to the last the camera looks at whatever that is, and goes along with it.</summary>
    public CutSceneBuilder Follow(Func<float, (Vector3 Place, Lens Lens)> view)
    {
        movesCamera = true;
        Scene.Moves += time =>
        {
            var (place, lens) = view(time);
            CameraController.Instance?.Show(place, lens);
        };
        return this;
    }

    /// <summary>What it looks at from near by lies in the light of a lamp, and round that it is night.</summary>
    public CutSceneBuilder ByNight()
    {
        var night = Screen.Put<CustomGraphic>("Night", static veil => veil.Draw = static (painter, box) => painter.Night(box));
        night.Area.Fill();
        night.Object.Order = -1;
        return this;
    }

    /// <summary>The scene is about that thing of the place, which stays whole even where it covers some of somebody.</summary>
    public CutSceneBuilder About(SceneObject? thing)
    {
        if (thing != null) Scene.About.Add(thing);
        return this;
    }

    /// <summary>The scene is about somebody who lies there, and nobody else is in the picture, nor what is left of anybody.</summary>
    public CutSceneBuilder Alone(SceneObject fallen)
    {
        Scene.Subject = fallen;
        List<Creature> others = [];
        Cue(0, () => others = World.FindAll<Creature>().FindAll(body => body.Fade == 0 && !body.Object.IsWithin(fallen)));
        Scene.Moves += _ => Fade(1);
        Scene.Released += () => Fade(0);
        return this;

        void Fade(float share)
        {
            foreach (var body in others) if (body != null) body.Fade = share;
        }
    }

    /// <summary>The thing takes part, and moves through these places of the world, each at its second.</summary>
    public CutSceneBuilder Move(SceneObject thing, params (float Second, Vector3 Place)[] keys)
    {
        thing.Into(Root);
        thing.Position = keys[0].Place;
        Scene.Moves += time =>
        {
            int next = 1;
            while (next < keys.Length - 1 && keys[next].Second < time) next++;
            var (from, to) = (keys[next - 1], keys[next]);
            thing.Position = Vector3.Lerp(from.Place, to.Place, Math.Clamp((time - from.Second) / (to.Second - from.Second), 0, 1));
            if (from.Place != to.Place) thing.Yaw = Euler.Yaw(to.Place - from.Place);
        };
        return this;
    }

    /// <summary>The scene begins in the dark, and the light comes up after so many seconds of it.</summary>
    public CutSceneBuilder FadeIn(float seconds, float after = 0)
    {
        beginsDark = true;
        begins = after + seconds / 2;
        var dark = Dark();
        Scene.Moves += time => dark.Opacity = Math.Clamp(1 - (time - after) / seconds, 0, 1);
        return this;
    }

    /// <summary>It gets dark at its end, and the hero goes on elsewhere.</summary>
    public CutSceneBuilder FadeOut(float seconds)
    {
        var dark = Dark();
        Scene.Moves += time => dark.Opacity = Math.Clamp(1 - (Scene.Duration - time) / seconds, 0, 1);
        return this;
    }

    /// <summary>It gets dark for a moment, and when the light is back some time has passed, and so much has changed. What was said before is over.</summary>
    public CutSceneBuilder Later(float time, Action change)
    {
        const float SecondsOfFade = 0.6f, SecondsOfDark = 0.3f;
        var dark = Dark();
        Scene.Moves += now => dark.Opacity = Math.Clamp(1 - (MathF.Abs(now - time) - SecondsOfDark / 2) / SecondsOfFade, 0, 1);
        return Cue(time, () => Write("")).Cue(time, change);
    }

    /// <summary>As <see cref="Later"/>, until that hour.</summary>
    /// <param name="hour">From 0 to 1.</param>
    public CutSceneBuilder LaterAt(float time, float hour, Action? change = null) => Later(time, () =>
    {
        GameManager.Instance?.CurrentTimeOfDay = hour;
        change?.Invoke();
    });

    /// <summary>A picture between the bars, mostly over the dark of <see cref="FadeIn"/>. It comes nearer while it is seen.</summary>
    /// <param name="write">Adds what stands written in it, on its 1920 by 840.</param>
    public CutSceneBuilder Still(float time, float until, string image, Action<Picture>? write = null)
    {
        const float SecondsOfFade = 0.6f, Nearer = 0.06f;
        begins = MathF.Min(begins, time);
        var still = Screen.Put<Picture>("Still", picture => picture.Image = image);
        still.Area.Place(Side.Center, 0, 0, 1920, 1080 - 2 * BarHeight);
        still.Object.Order = 1;
        write?.Invoke(still);
        var fade = still.Object.Add<ElementGroup>(group => group.Opacity = 0);
        Scene.Moves += now =>
        {
            fade.Opacity = Math.Clamp(MathF.Min(now - time, until - now) / SecondsOfFade, 0, 1);
            still.Area.Scale = 1 + Nearer * Math.Clamp((now - time) / (until - time), 0, 1);
        };
        return this;
    }

    [GeneratedRegex("^(?<who>[^:.\"]+): (?<words>\"[^\"]+\")$")]
    private static partial Regex Said();

    private static void ShowHud(bool isShown)
    {
        foreach (string layer in (string[])["UI", "Signs"]) Status.Instance?.Object.Child(layer)?.SetActive(isShown);
    }

    private ElementGroup Dark()
    {
        var dark = Black("Dark");
        dark.Area.Fill();
        dark.Object.Order = 0;
        return dark.Object.Add<ElementGroup>();
    }

    private CustomGraphic Black(string name) =>
        Screen.Put<CustomGraphic>(name, veil => veil.Draw = (painter, box) => painter.Box(box, SKColors.Black));
}
