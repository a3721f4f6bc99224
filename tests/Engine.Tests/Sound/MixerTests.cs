/*
 * Checks the mixer by rendering its output into arrays and measuring it, without a sound card.
 * Tone makes a clip, Play or PlayAt starts it, and Hear renders a stretch and returns the strength
 * of each side. Rendering is what moves the sounds on, so each call of Hear also passes time.
 * After a change the tests often call Hear once and drop the result, so that the next call
 * measures the settled sound.
 */
namespace Tavrel.Engine.Tests.Sound;

public sealed class MixerTests
{
    private readonly Mixer mixer = new() { IsHeard = true };

    private static SoundClip Tone(string name = "tone", float seconds = 1, float loudness = -20) => new(name, seconds, loudness,
        new SoundSamples([.. Enumerable.Range(0, (int)(seconds * Mixer.Rate)).Select(i => (short)(3000 * MathF.Sin(i * 0.06f)))]));

    /// <summary>What comes out in the given time: the strength of the left and the right side.</summary>
    private (float Left, float Right) Hear(float seconds = 0.2f)
    {
        // Left and right samples alternate, hence two floats for each frame.
        var frames = new float[(int)(seconds * Mixer.Rate) * 2];
        mixer.Render(frames);
        float left = 0, right = 0;
        for (int i = 0; i < frames.Length; i += 2)
        {
            left = left + frames[i] * frames[i];
            right = right + frames[i + 1] * frames[i + 1];
        }
        // The root of the mean square. Each side has half of the samples, hence the factor of two.
        return (MathF.Sqrt(left * 2 / frames.Length), MathF.Sqrt(right * 2 / frames.Length));
    }

    [Fact]
    public void Distance_side_and_group_decide_what_is_heard()
    {
        var fire = new SourceOutput { Loop = true, SpatialBlend = 1, Near = 1, Far = 12, Group = mixer.Effects };
        mixer.Play(Tone(), fire);
        var near = Hear();
        // 6.5 is the middle between Near 1 and Far 12, and +X is to the right.
        fire.Place = new(6.5f, 0, 0);
        Hear();
        var halfWay = Hear();
        Assert.InRange((halfWay.Left + halfWay.Right) / (near.Left + near.Right), 0.3f, 0.55f);
        Assert.True(halfWay.Right > 2 * halfWay.Left);

        fire.Place = new(12.5f, 0, 0);
        Hear();
        // Beyond Far the sound must be exactly zero, not just faint.
        Assert.Equal((0, 0), Hear());
        fire.Place = default; // a loop goes on when somebody comes back
        Hear();
        Assert.InRange(Hear().Left / near.Left, 0.95f, 1.05f);

        Assert.True(mixer.Set("VolumeSound", -20));
        Hear();
        // -20 decibels are a tenth of the strength.
        Assert.InRange(Hear().Left / near.Left, 0.09f, 0.11f);
        mixer.Set("VolumeSound", -80);
        Hear();
        // At -80 the arithmetic would leave a ten-thousandth, but the lowest setting has to mean
        // silence.
        Assert.Equal(0, Hear().Left);
        Assert.False(mixer.Set("VolumeSmell", 0));
    }

    [Fact]
    public void The_slider_of_effects_also_silences_what_has_no_source()
    {
        mixer.Set("VolumeSound", -80);
        Hear();
        // PlayAt is given no group, so it must follow the slider of effects by itself.
        mixer.PlayAt(Tone(), Vector3.Zero);
        Assert.Equal((0, 0), Hear());
    }

    [Fact]
    public void A_tune_goes_on_at_the_next_place_where_it_was_left()
    {
        // Its second half is silent, so that one can hear where it begins.
        var tune = new SoundClip("tune", 1, -20,
            new SoundSamples([.. Enumerable.Range(0, Mixer.Rate).Select(i => (short)(i < Mixer.Rate / 2 ? 3000 : 0))]));
        SourceOutput here = new() { Loop = true, Group = mixer.Music }, there = new() { Loop = true, Group = mixer.Music };
        mixer.Play(tune, here);
        // After 0.6 s the tune is in its silent half.
        Assert.NotEqual(0, Hear(0.6f).Left);
        mixer.Stop(here);
        Hear(0.05f);
        mixer.Play(tune, there);
        // From the start it would be loud at once. Going on from about 0.6 s, it stays silent
        // until it loops at 1 s, which falls into the next 0.3 s.
        Assert.Equal(0, Hear(0.2f).Left);
        Assert.NotEqual(0, Hear(0.3f).Left);
    }

    [Fact]
    public void Walls_answer_what_sounds_in_the_world_and_nothing_else()
    {
        mixer.Enter(Echo.Cave);
        mixer.Play(Tone("button", 0.1f), new SourceOutput());
        Hear(0.15f);
        // The button lasts 0.1 s and is over, so an echo is the one thing that could still be
        // heard here.
        Assert.Equal(0, Hear().Left, 1e-6f);
        mixer.PlayAt(Tone("step", 0.1f), Vector3.Zero);
        float step = Hear(0.15f).Left;
        // The step is over as well, and what remains is its echo, weaker than the step itself.
        Assert.InRange(Hear().Left / step, 0.05f, 0.5f);
        mixer.Enter(default);
        Hear(0.01f);
        Assert.Equal(0, Hear().Left);
    }

    [Fact]
    public void A_crowd_stays_four_voices_and_never_clips()
    {
        var shot = Tone("shot", 1, -14);
        for (int i = 0; i < 30; i++) mixer.PlayAt(shot, new(i * 0.1f, 0, 0));
        Hear(0.1f);
        // Thirty calls with the same clip leave four voices.
        Assert.Equal(4, mixer.VoicesNow);

        // Each clip is a different one, so the limit of four does not hold them back. They run in
        // step, and thirty peaks of 3000 / 32768 would add up to 2.7 before any gain, far over
        // full scale.
        for (int i = 0; i < 30; i++) mixer.Play(Tone($"drum {i}"), new SourceOutput());
        var frames = new float[8192];
        mixer.Render(frames);
        Assert.InRange(frames.Max(MathF.Abs), 0.5f, 0.9f);
        Hear(1.5f);
        Assert.Equal(0, mixer.VoicesNow);
    }

    [Fact]
    public void Playing_and_mixing_make_no_garbage()
    {
        var clip = Tone(seconds: 0.01f);
        var source = new SourceOutput();
        var frames = new float[1024];
        void Work()
        {
            mixer.Play(clip, source);
            mixer.PlayAt(clip, Vector3.One);
            mixer.Render(frames);
        }
        // The first round may allocate, for example while code is compiled and lists grow. The 200
        // after it may not.
        Work();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 200; i++) Work();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Long files stay packed in memory.</summary>
    [Fact]
    public void A_long_tune_sounds_the_same_as_if_it_had_been_unpacked_whole()
    {
        // Neither a multiple of 20 nor of 5120, so the last slice and the last frame are partly
        // filled where the loop begins again.
        const int length = 1_300_003;
        using var folder = new TemporaryFolder();
        // The pitch rises slowly, so a wrong position gives different samples and not a similar
        // stretch of the same wave.
        var file = Qoa.Encode([.. Enumerable.Range(0, length).Select(i => (short)(9000 * MathF.Sin(i * 0.05f + i * 1e-7f * i)))], 1, 44100);
        File.WriteAllBytes(folder["tune.qoa"], file);
        var packed = new SoundSamples(folder["tune.qoa"]);
        packed.Fetch();
        // The reference comes from the same encoded file, so what encoding loses is equal on both
        // sides and the samples can be compared exactly.
        float[] expected = Play(new SoundSamples(Qoa.Decode(file, out _))), heard = [];
        // Loading goes on in the background and the mixer is silent until then, so the tune is
        // played anew until something is heard.
        Assert.True(SpinWait.SpinUntil(() => (heard = Play(packed)).Any(sample => sample != 0), TimeSpan.FromMinutes(10)));
        Assert.Equal(expected, heard);
        Assert.Null(packed.Samples);

        static float[] Play(SoundSamples take)
        {
            var player = new Mixer { IsHeard = true };
            player.Play(new("tune", length / 44100f, -20, take), new SourceOutput { Loop = true, Pitch = 1.3f, Group = player.Music });
            var frames = new float[2 * 3001];
            List<float> all = [];
            for (int i = 0; i < 400; i++)
            {
                player.Render(frames);
                // At pitch 1.3 a block of 3001 frames uses about 3901 samples, so the tune ends in
                // block 333. The beginning and the blocks around that seam are compared.
                if (i is < 3 or > 320 and < 345) all.AddRange(frames);
            }
            return [.. all];
        }
    }

    [Fact]
    public void A_file_is_dropped_only_when_it_is_no_longer_heard_and_comes_back_when_wanted()
    {
        using var folder = new TemporaryFolder();
        File.WriteAllBytes(folder["tune.qoa"], Qoa.Encode(new short[50], 1, 44100));
        var tune = new SoundSamples(folder["tune.qoa"]);
        short[] first = Read();
        SoundSamples.DropUnheard();
        // One sweep after a use leaves the array in place.
        Assert.Same(first, tune.Samples);

        // Two sweeps with no use between them let it go, and the next read has to fetch a new
        // array.
        SoundSamples.DropUnheard();
        SoundSamples.DropUnheard();
        Assert.NotSame(first, Read());
        Assert.Equal(50, Read().Length);

        short[] Read()
        {
            Assert.True(SpinWait.SpinUntil(() => tune.Samples != null, TimeSpan.FromMinutes(10)));
            return tune.Samples!;
        }
    }
}
