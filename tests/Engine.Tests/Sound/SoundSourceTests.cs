/*
 * Checks when a sound source counts as playing, using clips that have a length but no samples. The
 * constructor begins a World with one source and a clip of two seconds, and Pass advances the
 * clock in steps of 0.1 s. The tests then look at IsPlaying shortly before and after the moment at
 * which the sound should end.
 */
namespace Tavrel.Engine.Tests.Sound;

/// <summary>Rules wait for sounds to end, so the clock decides, not the sound card.</summary>
public sealed class SoundSourceTests
{
    private readonly SoundSource source;

    public SoundSourceTests()
    {
        World.Begin(seed: 1);
        source = new SceneObject("radio").Add<SoundSource>(radio => radio.Clip = new("song", length: 2));
    }

    private static void Pass(float seconds)
    {
        // Half a step is taken off so that rounding in t cannot add a step: 1.8 s gives 18 of
        // them.
        for (float t = 0; t < seconds - 0.05f; t += 0.1f) World.Advance(0.1f);
    }

    [Fact]
    public void It_ends_when_its_clip_does_even_while_the_game_stands_still()
    {
        Assert.False(source.IsPlaying);
        source.Play();
        // The game's time stands still from here on, for the chime as well, but both sounds must
        // still end.
        GameTime.Scale = 0;
        Pass(1.8f);
        Assert.True(source.IsPlaying);
        Pass(0.4f);
        Assert.False(source.IsPlaying);

        source.PlayOnce(new("chime", length: 1));
        Pass(0.8f);
        Assert.True(source.IsPlaying);
        Pass(0.4f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Pitch_and_loop_can_change_on_the_way()
    {
        source.Play();
        Pass(1);
        source.Pitch = 0.5f; // the second half takes two seconds
        // One second at full pitch and 1.8 at half pitch make 1.9 of the clip's 2 seconds.
        Pass(1.8f);
        Assert.True(source.IsPlaying);
        source.Loop = true;
        Pass(9);
        Assert.True(source.IsPlaying);
        source.Loop = false;
        // Nine seconds of looping at half pitch lead from 1.9 to 6.4, which is 0.4 into a round.
        // The other 1.6 take 3.2 s, so the sound is over within 4.2.
        Pass(4.2f);
        Assert.False(source.IsPlaying);
        source.Loop = true; // what has ended doesn't come back
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Switched_off_it_is_silent_and_by_itself_it_begins_anew()
    {
        source.PlaysOnStart = source.Loop = true;
        source.Object.SetActive(false);
        source.Play();
        Assert.False(source.IsPlaying);
        source.Object.SetActive(true);
        // PlaysOnStart begins the sound when the object is switched on. The Play before that had
        // no effect.
        Assert.True(source.IsPlaying);
        var copy = source.Object.Copy();
        copy.Get<SoundSource>()!.Stop();
        // The copy has its own playing state, so stopping it leaves this one alone.
        Assert.True(source.IsPlaying);
        source.Enabled = false;
        Assert.False(source.IsPlaying);
    }
}
