/*
 * Holds the intro film as data and builds the screen that plays it. The film is a row of shots,
 * each with its length, its pictures that glide from one stand to another, its lines of text and
 * its sounds. Build makes the canvas, gives film, frame and labels to a FilmPlayer, and lets
 * PlayMovieVP2 control that player; the two buttons end in its methods.
 */
namespace Tavrel.Content.Startup;

/// <summary>How you came here: a letter, row fourteen, the Tower's friendly voice, trees, and a filing error.</summary>
internal static class Opening
{
    private static readonly Vector2 frame = new(1920, 840);

    /// <summary>
    /// Times within a shot count from that shot's start and have to stay below its length: the
    /// explosion at 5.9 just fits into 6 seconds. The six lengths add up to 46 seconds. A picture's
    /// scale must leave enough spare edge for its shift: the cabin at 1.08 has about 77 to spare at
    /// each side and is moved by 50. A second key in a line names its speaker.
    /// </summary>
    private static readonly Film film = new(
        new(8, [View("letter", new(0, 0, 1.01f), new(-30, 10, 1.09f))],
            [new(.6f, "Intro/Letter"), new(4.4f, "Intro/Plan")],
            [new(0, "Audio/rain", .5f, GoesOn: true), new(.8f, "Audio/letterbox"), new(2, "Audio/paper"), new(4.6f, "Audio/item-take-metal")]),
        new(8, [View("cabin", new(50, 0, 1.08f), new(-40, 0, 1.06f))],
            [new(.6f, "Intro/Seat"), new(4.4f, "Intro/Seated", "Intro/MissAdair")],
            [new(0, "Audio/engine", .35f, GoesOn: true, Pitch: .6f), new(3.6f, "Audio/doorbell", .5f), new(4.6f, "Audio/talk-woman")]),
        new(8.5f, [View("islands", new(0, 20, 1.06f), new(0, -10, 1.03f)), Plane(new(-640, 240, 1.05f, -2), new(-230, 150, .8f, -6))],
            [new(.6f, "Intro/Ferry"), new(4.4f, "Intro/Cleared", "Intro/Tower")],
            [new(0, "Audio/wind", GoesOn: true), new(3.7f, "Audio/radio-tune"), new(4.6f, "Audio/talk-man")]),
        new(6, [View("runway", new(0, 0, 1.01f), new(0, 24, 1.22f))],
            [new(.6f, "Intro/Runway")],
            [new(0, "Audio/surf", GoesOn: true), new(1.6f, "Audio/alarm", .6f), new(2.9f, "Audio/alarm", .6f), new(4, "Audio/engine-fails"),
                new(5.4f, "Audio/tree-fall"), new(5.9f, "Audio/explosion", .6f)]),
        new(8, [View("trees", new(70, 0, 1.1f), new(-10, 0, 1.02f))],
            [new(1, "Intro/Trees"), new(4, "Intro/LateShift")],
            [new(0, "Audio/birds", GoesOn: true), new(0, "Audio/fire", .5f, GoesOn: true), new(5, "Audio/clerk-idle", .7f)]),
        new(7.5f, [View("drawer", new(0, 0, 1.02f, 0), new(0, -10, 1.12f, 1.2f))],
            [new(.8f, "Intro/Filed"), new(4.2f, "Intro/Error", "Intro/You")],
            [new(0, "Audio/neon", GoesOn: true), new(.2f, "Audio/drawer"), new(3, "Audio/heartbeat"), new(4, "Audio/heartbeat"),
                new(4.9f, "Audio/heartbeat"), new(5.7f, "Audio/heartbeat")]));

    public static void Build(Scene scene)
    {
        CommonObjects.State();
        var canvas = new SceneObject("IntroCanvas").Add<Canvas>(canvas => canvas.Order = Title.Order);
        // Put in first, so that it lies behind all the rest and fills the bands above and below
        // the frame.
        canvas.Put<Picture>("Black", picture => picture.Color = SKColors.Black).Area.Fill();
        var player = canvas.Object.Add<FilmPlayer>(player =>
        {
            player.film = film;
            player.frame = new SceneObject("Frame", canvas.Object).Area().Place(Side.Center, 0, 56, frame.X, frame.Y);
            player.frame.Clips = true;
            player.dark = canvas.Put<Picture>("Dark");
            // Reaches 2 beyond the frame on every side, so that no bright rim is left when it
            // covers the picture.
            player.dark.Area.Place(Side.Center, 0, 56, frame.X + 4, frame.Y + 4);
            player.speaker = canvas.Put<Label>("Speaker", label =>
            {
                label.Style = TextStyle.Overline with { Size = 18 };
                label.Alignment = Side.Center;
            });
            // The frame's lower edge is at 56 - 420 = -364. The speaker's box begins at -371 and
            // the line's at -400, so both stay clear of the picture; a taller frame would run into
            // them.
            player.speaker.Area.Place(Side.Center, 0, -386, 800, 30);
            player.line = canvas.Put<Label>("Line", label =>
            {
                label.Style = TextStyle.Speech with { Size = 32 };
                label.Alignment = Side.Top;
                label.Wraps = true;
            });
            player.line.Area.Place(Side.Center, 0, -450, 1480, 100);
        });

        var skip = SkipButton.On(canvas);
        skip.Key = Key.Escape; // there is no menu yet
        skip.PadKey = Key.GamepadStart;
        var training = canvas.Put<Button>("Training", button =>
        {
            button.Term = "Intro/Training";
            button.Kind = ButtonKind.Quiet;
            button.Action = GameKeys.Pocket;
        });
        training.Area.Place(Side.BottomLeft, Gap.Screen, Gap.Screen, 420, Sizes.Button);
        var movie = canvas.Object.Add<PlayMovieVP2>(movie =>
        {
            movie.videoPlayer = player;
            // The skip button starts invisible, and the movie gets its group to change that.
            movie.canvasGroup = skip.Object.Add<ElementGroup>(group => group.Opacity = 0);
            movie.audioSource = canvas.Object.Add<SoundSource>(source => source.Clip = Audio.Clip("music-night"));
        });
        // The buttons are wired last, since their handlers belong to the movie, which itself needs
        // the skip button's group.
        skip.Clicked += movie.SkipVideo;
        training.Clicked += movie.BeginAtThePlane;
    }

    /// <summary>
    /// Uses the frame's size, so at scale 1 a picture fills it exactly. The plane is smaller, and
    /// is listed after the islands to fly in front of them.
    /// </summary>
    private static Layer View(string name, Stand from, Stand to) => new("intro-" + name, frame, from, to);

    private static Layer Plane(Stand from, Stand to) => new("intro-plane", new(640, 240), from, to);
}
