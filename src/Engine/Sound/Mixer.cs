namespace Tavrel.Engine.Sound;

/// <summary>
/// Mixes what the game plays: by place, by group, with the loud making room for itself. It knows no device, so tests can
/// listen to it too. The game calls it from its own thread while another one fetches the result; nothing is allocated.
/// </summary>
public sealed class Mixer
{
    public const int Rate = 44100;
    internal const int Block = 256;
    private const int sameKind = 4;

    /// <summary>All of it is 4 dB louder than its recipes say, which leaves them room for a shot.</summary>
    private const float Lift = 1.585f;

    /// <summary>What is louder is bent towards the ceiling.</summary>
    private const float Bend = 0.78f;

    /// <summary>The sum of all voices never reaches it.</summary>
    private const float Ceiling = 0.9f;

    private readonly Voice[] voices = new Voice[96];
    private readonly SourceOutput[] points = new SourceOutput[96]; // for sounds without a source, one for each voice
    private readonly float[] mix = new float[Block * 2];
    private readonly float[] world = new float[Block * 2]; // those of the effects that have a place, on their way through its echo
    private readonly Reverb reverb = new();
    private readonly SoundGroup[] groups;
    private readonly Lock gate = new();
    private readonly Random chance = new(); // not the game's own chance, which must be the same without ears
    private Vector3 ear, rightHand = Vector3.UnitX;
    private Echo echo;
    private float loud, hold = 1;
    private int given = Block * 2;

    public Mixer()
    {
        groups = [Effects, Music];
        for (int i = 0; i < points.Length; i++) points[i] = new() { Group = Effects };
    }

    public SoundGroup Effects { get; } = new("effects", "VolumeSound");

    /// <summary>
    /// Players' full volume is 10 dB below that of effects. Most of that is given back, so that music lies 3 dB lower than written.
    /// </summary>
    public SoundGroup Music { get; } = new("music", "VolumeMusic") { Lift = 7, IsDucked = true };

    /// <summary>Without a listener (no device, no window) nothing is started, and nothing costs anything.</summary>
    public bool IsHeard { get; set; }

    /// <summary>Everything stands still, to go on later.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Sets the volume of a group by the name of its parameter, in decibels.</summary>
    public bool Set(string parameter, float decibels)
    {
        foreach (var group in groups)
            if (group.Parameter == parameter && parameter != "")
            {
                group.Decibels = decibels;
                return true;
            }
        return false;
    }

    public void Listen(Vector3 place, Vector3 right)
    {
        lock (gate) (ear, rightHand) = (place, right);
    }

    /// <summary>What the walls answer from now on; nothing in the open.</summary>
    public void Enter(Echo place)
    {
        if (place == echo) return;
        lock (gate) reverb.Enter(echo = place);
    }

    /// <param name="once">The sound ends by itself, even if the outlet loops.</param>
    public void Play(SoundClip clip, SourceOutput outlet, float volume = 1, bool once = false) => Start(clip, outlet, default, volume, once);

    /// <summary>Plays once at a place of the world, with the effects. Too far away or too many of a kind: nothing happens.</summary>
    public void PlayAt(SoundClip clip, Vector3 place, float volume = 1) => Start(clip, null, place, volume, once: true);

    /// <summary>Ends all that comes from there, softly enough not to click.</summary>
    public void Stop(SourceOutput outlet)
    {
        lock (gate)
            foreach (ref var voice in voices.AsSpan())
                if (voice.Clip is not null && voice.Outlet == outlet) End(ref voice);
    }

    public int VoicesNow
    {
        get
        {
            lock (gate) return voices.Count(voice => voice.Clip is not null);
        }
    }

    private static void End(ref Voice voice) => voice.Fade = -1 / (0.01f * Rate);

    private void Start(SoundClip clip, SourceOutput? outlet, Vector3 place, float volume, bool once)
    {
        if (!IsHeard) return;
        lock (gate)
            foreach (var layer in clip.Layers)
            {
                if (layer.Next(chance) is not { } take) continue;
                int slot = Array.FindIndex(voices, static voice => voice.Clip is null);
                if (slot < 0) slot = Faintest(null);
                if (slot < 0) return;
                var source = outlet ?? points[slot];
                if (outlet is null)
                {
                    source.SpatialBlend = 1;
                    source.Place = place;
                }
                var voice = new Voice
                {
                    Clip = layer, Take = take, Outlet = source, IsOnce = once, Volume = volume, Speed = 1,
                };
                if (layer.IsVaried)
                {
                    voice.Speed = 0.97f + 0.06f * chance.NextSingle();
                    voice.Volume *= MathF.Pow(10, (chance.NextSingle() - 0.5f) * 0.2f); // up to 2 dB either way
                }
                if (voice.Loops) voice.At = Beginning(layer, source);
                else if (!MakesRoom(ref voice)) continue;
                voices[slot] = voice;
            }
    }

    /// <summary>A tune goes on where it was last heard, and a second fire doesn't crackle in step with the first.</summary>
    private double Beginning(SoundClip loop, SourceOutput source)
    {
        if (source.IsTune) return loop.HeardUntil;
        return Array.Exists(voices, voice => voice.Clip == loop) ? 0.99 * chance.NextDouble() * loop.Length * Rate : 0;
    }

    /// <summary>Four of a kind are a crowd: the faintest makes way, unless the newcomer is fainter still.</summary>
    private bool MakesRoom(ref Voice newcomer)
    {
        float strength = newcomer.Strength(ear);
        if (strength <= 0) return false;
        int kin = 0;
        bool chorus = false;
        foreach (ref var voice in voices.AsSpan())
        {
            if (voice.Clip != newcomer.Clip || voice.Fade < 0) continue;
            kin++;
            chorus |= voice.At < 0.03 * Rate;
        }
        if (kin >= sameKind && Faintest(newcomer.Clip) is >= 0 and var loser)
        {
            if (voices[loser].Strength(ear) > strength) return false;
            End(ref voices[loser]);
        }
        if (chorus) newcomer.At = -Rate * (0.01 + 0.04 * chance.NextDouble()); // ten equal shots in one frame would add up to one giant
        return true;
    }

    /// <summary>Loops never make way: nobody would start them again.</summary>
    private int Faintest(SoundClip? kind)
    {
        int found = -1;
        for (int i = 0; i < voices.Length; i++)
        {
            ref var voice = ref voices[i];
            if (voice.Clip is not { } clip || voice.Loops || voice.Fade < 0 || kind != null && clip != kind) continue;
            if (found < 0 || voice.Strength(ear) < voices[found].Strength(ear)) found = i;
        }
        return found;
    }

    /// <summary>The next moments, left and right by turns.</summary>
    public void Render(Span<float> frames)
    {
        if (IsPaused)
        {
            frames.Clear();
            return;
        }
        while (frames.Length > 0)
        {
            if (given == mix.Length)
            {
                lock (gate) MixBlock();
                given = 0;
            }
            int part = Math.Min(frames.Length, mix.Length - given);
            mix.AsSpan(given, part).CopyTo(frames);
            given += part;
            frames = frames[part..];
        }
    }

    private void MixBlock()
    {
        foreach (var group in groups) Array.Clear(group.Mix);
        Array.Clear(world);
        foreach (ref var voice in voices.AsSpan())
        {
            if (voice.Clip is null) continue;
            var group = voice.Outlet.Group ?? Effects;
            voice.AddTo(group == Effects && voice.Outlet.SpatialBlend > 0 ? world : group.Mix, ear, rightHand);
        }
        for (int i = 0; i < world.Length; i += 2)
        {
            var (left, right) = echo.Level > 0 ? reverb.Answer(world[i], world[i + 1]) : default;
            Effects.Mix[i] += world[i] + left;
            Effects.Mix[i + 1] += world[i + 1] + right;
        }

        // Music and surroundings step back for whatever is loud at the ear: a near shot, not a far one.
        float now = 0;
        foreach (var group in groups)
            if (!group.IsDucked)
                foreach (float x in group.Mix) now += x * x;
        now = MathF.Sqrt(now / Block);
        loud += (now - loud) * (now > loud ? 0.25f : 0.008f);
        float aside = 1 / (1 + 9 * Math.Min(loud, 0.25f));

        Array.Clear(mix);
        foreach (var group in groups)
        {
            float from = group.Before, to = group.Gain * Lift * (group.IsDucked ? aside : 1);
            group.Before = to;
            for (int i = 0; i < mix.Length; i++) mix[i] += group.Mix[i] * (from + (to - from) * i / mix.Length);
        }
        HoldDown();
    }

    /// <summary>Keeps the sum below full scale: the gain slides over the block, the curve catches what is left.</summary>
    private void HoldDown()
    {
        float peak = 0;
        foreach (float x in mix) peak = Math.Max(peak, MathF.Abs(x));
        float before = hold, wanted = peak > Bend ? Bend / peak : 1;
        hold = wanted < hold ? wanted : hold + (wanted - hold) * 0.03f;
        for (int i = 0; i < mix.Length; i++)
        {
            float x = mix[i] * (before + (hold - before) * i / mix.Length), over = MathF.Abs(x) - Bend;
            mix[i] = over <= 0 ? x : MathF.CopySign(Bend + (Ceiling - Bend) * MathF.Tanh(over / (Ceiling - Bend)), x);
        }
    }
}
