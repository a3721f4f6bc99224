/*
 * Plays the shots of a film in order, with pictures, lines, darkness and sounds all driven by one
 * clock. Play resets the clock and calls Cut, which builds the stage of a shot; Frame then
 * advances the clock, cuts when a shot's time is used up, and has Show set everything from the
 * time within the shot. Past the last shot, Cut stops the player and raises Ended.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Startup;

/// <summary>Shows a <see cref="Film"/> once.</summary>
public sealed class FilmPlayer : Component
{
    private const float SecondsOfFade = .7f, SecondsOfLineFade = .35f;

    private readonly List<Area> layers = [];
    private readonly List<(SoundSource Source, float Volume)> lasting = [];
    /// <summary>
    /// The index of the next sound to start, so a shot's Sounds must be sorted by At: a late one in
    /// front holds back those behind it.
    /// </summary>
    private int shotNumber = -1, sounded;
    private float shotBegan;
    private SceneObject? stage;

    public Film film = new();

    /// <summary>The pictures are put into it.</summary>
    public Area frame = null!;

    /// <summary>Lies over them, and is what they fade from and to.</summary>
    public Picture dark = null!;
    public Label line = null!, speaker = null!;

    public event Action? Ended;

    /// <summary>Seconds that have been shown.</summary>
    public float Time { get; private set; }
    public bool IsPlaying { get; private set; }

    private Shot Shot => film.Shots[shotNumber];

    public void Play()
    {
        Time = 0;
        shotBegan = 0;
        IsPlaying = true;
        Cut(0);
    }

    /// <summary>Dark and silent at once, without <see cref="Ended"/>.</summary>
    public void Stop()
    {
        IsPlaying = false;
        stage.OrNone()?.Destroy();
        line.Text = speaker.Text = "";
    }

    protected override void Frame()
    {
        if (!IsPlaying) return;
        Time += GameTime.Delta;
        if (Time - shotBegan >= Shot.Seconds)
        {
            // Adds the shot's length instead of taking Time, so no overshoot is lost: if a 4
            // second shot ends at 4.02, the next one is already .02 old.
            shotBegan += Shot.Seconds;
            Cut(shotNumber + 1);
        }
        if (IsPlaying) Show(Time - shotBegan);
    }

    private void Cut(int number)
    {
        stage.OrNone()?.Destroy();
        // A film without shots ends here too, so Ended can come while Play is still running.
        if (number >= film.Shots.Length)
        {
            Stop();
            Ended.Call(this);
            return;
        }
        shotNumber = number;
        sounded = 0;
        layers.Clear();
        lasting.Clear();
        stage = new SceneObject("Shot", frame.Object).Area().Fill().Object;
        foreach (var layer in Shot.Layers)
            layers.Add(stage.Put<Picture>(layer.Picture, picture => picture.Image = layer.Picture)
                .Area.Place(Side.Center, 0, 0, layer.Size.X, layer.Size.Y));
        // Light is 0 at this moment, so the new pictures are covered in black before the next
        // frame moves them.
        Show(0);
    }

    private void Show(float time)
    {
        float moment = time / Shot.Seconds, light = Fade(time, Shot.Seconds, SecondsOfFade);
        for (int i = 0; i < layers.Count; i++)
        {
            var from = Shot.Layers[i].From;
            var to = Shot.Layers[i].To;
            layers[i].AnchoredPosition = Vector2.Lerp(new(from.X, from.Y), new(to.X, to.Y), moment);
            layers[i].Scale = float.Lerp(from.Scale, to.Scale, moment);
            layers[i].Angle = float.Lerp(from.Angle, to.Angle, moment);
        }
        dark.Color = light < 1 ? SKColors.Black.Fade(1 - light) : null;
        Say(time);
        while (sounded < Shot.Sounds.Length && Shot.Sounds[sounded].At <= time) Sound(Shot.Sounds[sounded++]);
        // Works from the stored volume, since fading the source's own value would compound from
        // frame to frame.
        foreach (var (source, volume) in lasting) source.Volume = volume * light;
    }

    private void Say(float time)
    {
        var lines = Shot.Lines;
        // Looks back for the latest line that has begun, which needs Lines sorted by At; -1 means
        // none has.
        int now = lines.Length - 1;
        while (now >= 0 && lines[now].At > time) now--;
        float seen = 0;
        if (now >= 0)
        {
            float until = now + 1 < lines.Length ? lines[now + 1].At : Shot.Seconds;
            // For lines at 2 and 5 seconds the length is 3: the first is half visible at 2.175 and
            // gone at 5, when the next starts to rise.
            seen = Fade(time - lines[now].At, until - lines[now].At, SecondsOfLineFade);
            line.Term = lines[now].Term;
            if (lines[now].Speaker is { } name) speaker.Term = name;
            else speaker.Text = "";
        }
        line.Color = Palette.Bone.Fade(seen);
        speaker.Color = Palette.Amber.Fade(seen);
    }

    private void Sound(FilmSound sound)
    {
        var clip = Catalogue.Find<SoundClip>(sound.Clip);
        // A lasting sound belongs to the stage and goes with it at the cut; a short one sits on
        // the player's object and may ring on into the next shot.
        var source = (sound.GoesOn ? stage! : Object).Add<SoundSource>(source =>
        {
            source.Clip = clip;
            source.Volume = sound.Volume;
            source.Pitch = sound.Pitch;
            source.Loop = sound.GoesOn;
        });
        if (sound.GoesOn) lasting.Add((source, sound.Volume));
        (AudioSettings.Instance?.SetMixerSound(source) ?? source).Play();
    }

    /// <summary>Rises from 0 to 1 at the beginning of something that lasts so long, and sinks again at its end.</summary>
    private static float Fade(float time, float length, float fade) => Math.Clamp(MathF.Min(time, length - time) / fade, 0, 1);
}
