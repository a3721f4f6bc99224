/*
 * Checks the QOA encoder and decoder against each other: length, number of channels, size of the
 * file and the error that is left. The tones are computed, so what is read can be compared sample
 * by sample with what was written.
 */
namespace Tavrel.Engine.Tests.Sound;

public class QoaTests
{
    /// <summary>A slice has 20 samples and a frame 5120.</summary>
    [Theory]
    [InlineData(1, 1), InlineData(19, 2), InlineData(5120, 1), InlineData(5121, 2), InlineData(20_479, 1)]
    public void What_is_read_is_as_long_as_what_was_written_and_sounds_like_it(int length, int channels)
    {
        // Channels alternate in the array: i / channels is the moment and i % channels the
        // channel, which gives each its own pitch, so swapped channels would show as noise.
        short[] tone = [.. Enumerable.Range(0, length * channels)
            .Select(i => (short)(12_000 * Math.Sin(i / channels * (0.05 + i % channels * 0.02))))];
        var file = Qoa.Encode(tone, channels, 44100);
        var read = Qoa.Decode(file, out int known);
        Assert.Equal(tone.Length, read.Length);
        Assert.Equal(channels, known);
        // A slice packs 20 samples, 40 bytes, into 8, a ratio of 5. Asking for 4.8 leaves room for
        // frame headers, and the fixed part covers short tones.
        Assert.True(file.Length < 64 * channels + tone.Length * 2 / 4.8 + 24, $"{file.Length} bytes");

        double noise = tone.Zip(read, (one, other) => Math.Pow(one - other, 2)).Average();
        Assert.True(noise < 60 * 60, $"it is off by {Math.Sqrt(noise):0}");
        Assert.Throws<InvalidDataException>(() => Qoa.Decode(new byte[99], out _));
    }

    [Fact]
    public void A_loop_begins_as_cleanly_as_it_goes_on()
    {
        // 44,100 samples hold exactly 100 periods of 441, so the end joins the beginning. It
        // starts at the peak of the wave, where a decoder that has learnt nothing yet would be
        // furthest off.
        short[] hum = [.. Enumerable.Range(0, 44_100).Select(i => (short)(9_000 * Math.Cos(i * Math.Tau / 441)))];
        var read = Qoa.Decode(Qoa.Encode(hum, 1, 44100), out _);
        Assert.True(Noise(0..400) < 2 * Noise(..), $"{Noise(0..400):0.0}, and later {Noise(..):0.0}");

        double Noise(Range part) => Math.Sqrt(hum[part].Zip(read[part], (one, other) => Math.Pow(one - other, 2)).Average());
    }
}
