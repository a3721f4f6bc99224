using System.Buffers.Binary;

namespace Tavrel.Engine.Sound;

/// <summary>
/// Sound in a fifth of its size, in the open format QOA. Each sample is foretold from the four before it, and only how far that was off is
/// stored, as one of eight steps. Twenty samples make a slice and share the size of their steps; 256 slices of each channel make a frame.
/// </summary>
public static class Qoa
{
    private const uint Magic = 0x716f6166; // "qoaf"
    private const int SliceLength = 20, Sizes = 16, Steps = 8;

    internal const int FrameLength = 256 * SliceLength;

    /// <summary>For each size its eight steps: up and down by turns, from the smallest.</summary>
    private static readonly int[] steps =
    [
        .. from size in Enumerable.Range(1, Sizes)
           let unit = Math.Round(Math.Pow(size, 2.75))
           from step in (double[])[0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7]
           select (int)Math.Round(unit * step, MidpointRounding.AwayFromZero),
    ];

    /// <param name="samples">Of all channels by turns.</param>
    public static byte[] Encode(ReadOnlySpan<short> samples, int channels, int rate)
    {
        int length = samples.Length / channels;
        using var file = new MemoryStream();
        Write(file, (ulong)Magic << 32 | (uint)length);
        var foretellers = new Foreteller[channels];
        for (int channel = 0; channel < channels; channel++) foretellers[channel] = Prepare(samples, channels, channel);
        for (int begin = 0; begin < length; begin += FrameLength)
        {
            int end = Math.Min(begin + FrameLength, length), slices = (end - begin + SliceLength - 1) / SliceLength;
            Write(file, (ulong)channels << 56 | (ulong)rate << 32 | (ulong)(end - begin) << 16 | (uint)(8 + channels * 8 * (2 + slices)));
            foreach (var one in foretellers)
            {
                Write(file, Pack(one.H0, one.H1, one.H2, one.H3));
                Write(file, Pack(one.W0, one.W1, one.W2, one.W3));
            }
            for (int at = begin; at < end; at += SliceLength)
                for (int channel = 0; channel < channels; channel++)
                    Write(file, EncodeSlice(samples[(at * channels + channel)..], channels, Math.Min(SliceLength, end - at),
                        ref foretellers[channel]));
        }
        return file.ToArray();
    }

    /// <exception cref="InvalidDataException">It is another format.</exception>
    public static short[] Decode(ReadOnlySpan<byte> file, out int channels)
    {
        int length = Measure(file, out channels);
        var samples = new short[length * channels];
        for (int frame = 0; frame * FrameLength < length; frame++) DecodeFrame(file, frame, samples.AsSpan(frame * FrameLength * channels));
        return samples;
    }

    /// <returns>Samples of each channel.</returns>
    internal static int Measure(ReadOnlySpan<byte> file, out int channels)
    {
        if (file.Length < 16 || BinaryPrimitives.ReadUInt32BigEndian(file) != Magic) throw new InvalidDataException("This is no QOA file.");
        channels = file[8];
        return (int)BinaryPrimitives.ReadUInt32BigEndian(file[4..]);
    }

    /// <summary>Each frame can be read by itself. All but the last are equally long.</summary>
    internal static void DecodeFrame(ReadOnlySpan<byte> file, int frame, Span<short> samples)
    {
        int length = Measure(file, out int channels), place = 8 + frame * (8 + channels * 8 * (2 + FrameLength / SliceLength)) + 8;
        int end = Math.Min(FrameLength, length - frame * FrameLength);
        Span<Foreteller> foretellers = stackalloc Foreteller[channels];
        foreach (ref var one in foretellers)
        {
            (one.H0, one.H1, one.H2, one.H3) = Unpack(Read(file, ref place));
            (one.W0, one.W1, one.W2, one.W3) = Unpack(Read(file, ref place));
        }
        for (int at = 0; at < end; at += SliceLength)
            for (int channel = 0; channel < channels; channel++)
            {
                ulong slice = Read(file, ref place);
                int size = (int)(slice >> 60) * Steps;
                for (int i = at; i < Math.Min(at + SliceLength, end); i++, slice <<= 3)
                    samples[i * channels + channel] = (short)foretellers[channel].Next(steps[size + (int)(slice >> 57 & 7)]);
            }
    }

    /// <summary>
    /// Who foretells the first sample has just heard the last four, as in a loop, and has been through the first frame once.
    /// Otherwise he would need some milliseconds to learn, and every round of a loop would begin with a crackle.
    /// </summary>
    private static Foreteller Prepare(ReadOnlySpan<short> samples, int channels, int channel)
    {
        var foreteller = new Foreteller { W2 = -(1 << 13), W3 = 1 << 14 };
        int length = samples.Length / channels;
        if (length < SliceLength) return foreteller;

        var end = samples[((length - 4) * channels + channel)..];
        var (a, b, c, d) = (end[0], end[channels], end[2 * channels], end[3 * channels]);
        (foreteller.H0, foreteller.H1, foreteller.H2, foreteller.H3) = (a, b, c, d);
        for (int at = 0; at + SliceLength <= Math.Min(FrameLength, length); at += SliceLength)
            EncodeSlice(samples[(at * channels + channel)..], channels, SliceLength, ref foreteller);
        (foreteller.H0, foreteller.H1, foreteller.H2, foreteller.H3) = (a, b, c, d);
        return foreteller;
    }

    /// <summary>Tries all sizes and keeps the one that comes nearest.</summary>
    private static ulong EncodeSlice(ReadOnlySpan<short> samples, int channels, int count, ref Foreteller foreteller)
    {
        ulong best = 0;
        long least = long.MaxValue;
        var before = foreteller;
        for (int size = 0; size < Sizes; size++)
        {
            var trial = before;
            ulong slice = (uint)size;
            long off = 0;
            for (int i = 0; i < SliceLength; i++)
            {
                int step = 0;
                if (i < count && off < least)
                {
                    int sample = samples[i * channels];
                    step = Nearest(sample - trial.Foretell(), size);
                    long error = sample - trial.Next(steps[size * Steps + step]);
                    off += error * error + trial.Unrest;
                }
                slice = slice << 3 | (uint)step;
            }
            if (off >= least) continue;
            (best, least, foreteller) = (slice, off, trial);
        }
        return best;
    }

    private static int Nearest(int difference, int size)
    {
        int far = Math.Abs(difference) * 2, sign = difference < 0 ? 1 : 0;
        var up = steps.AsSpan(size * Steps, Steps);
        int step = 0;
        while (step < 6 && far >= up[step] + up[step + 2]) step += 2;
        return sign + step;
    }

    private static void Write(MemoryStream file, ulong value)
    {
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(bytes, value);
        file.Write(bytes);
    }

    private static ulong Read(ReadOnlySpan<byte> file, ref int place)
    {
        place += 8;
        return BinaryPrimitives.ReadUInt64BigEndian(file[(place - 8)..]);
    }

    private static ulong Pack(int a, int b, int c, int d) => (ulong)(ushort)a << 48 | (ulong)(ushort)b << 32 | (ulong)(ushort)c << 16 | (ushort)d;

    private static (int, int, int, int) Unpack(ulong four) => ((short)(four >> 48), (short)(four >> 32), (short)(four >> 16), (short)four);

    /// <summary>The last four samples and what each says about the next. It learns from every step.</summary>
    private struct Foreteller
    {
        public int H0, H1, H2, H3, W0, W1, W2, W3;

        /// <summary>Grows when the weights run away, which would soon spoil everything.</summary>
        public readonly long Unrest
        {
            get
            {
                long excess = Math.Max(0, ((long)W0 * W0 + (long)W1 * W1 + (long)W2 * W2 + (long)W3 * W3 >> 18) - 0x8ff);
                return excess * excess;
            }
        }

        public readonly int Foretell() => H0 * W0 + H1 * W1 + H2 * W2 + H3 * W3 >> 13;

        /// <returns>The sample.</returns>
        public int Next(int step)
        {
            int sample = Math.Clamp(Foretell() + step, short.MinValue, short.MaxValue), lesson = step >> 4;
            W0 += H0 < 0 ? -lesson : lesson;
            W1 += H1 < 0 ? -lesson : lesson;
            W2 += H2 < 0 ? -lesson : lesson;
            W3 += H3 < 0 ? -lesson : lesson;
            (H0, H1, H2, H3) = (H1, H2, H3, sample);
            return sample;
        }
    }
}
