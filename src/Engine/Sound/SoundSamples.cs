namespace Tavrel.Engine.Sound;

/// <summary>The samples of one file, read when first wanted and dropped again when no longer heard. Tunes and the like stay packed.</summary>
public sealed class SoundSamples
{
    /// <summary>Bytes of a file that is unpacked bit by bit.</summary>
    private const int Long = 500_000;

    private static readonly List<SoundSamples> read = [];
    private static short[] window = [];

    private readonly string? file;
    private volatile short[]? samples;
    private volatile QoaStream? stream;
    private volatile bool wasWanted;
    private int asked;

    public SoundSamples(string file) => this.file = file;
    public SoundSamples(short[] samples, int channels = 1)
    {
        this.samples = samples;
        Channels = channels;
    }

    public int Channels { get; private set; } = 1;

    /// <summary>How many samples each channel has; none until they are read.</summary>
    internal int? Length
    {
        get
        {
            Fetch();
            return stream?.Length ?? samples?.Length / Channels;
        }
    }

    /// <summary>Left and right by turns; none until they are read or if they stay packed, empty if they can't be read.</summary>
    public short[]? Samples
    {
        get
        {
            Fetch();
            return samples;
        }
    }

    /// <summary>Frees the files that nobody has wanted since the last call: all the music together is larger than any place.</summary>
    public static void DropUnheard()
    {
        lock (read)
        {
            foreach (var take in read)
            {
                if (!take.wasWanted)
                {
                    take.samples = null;
                    take.stream = null;
                    take.asked = 0;
                }
                take.wasWanted = false;
            }
            read.RemoveAll(take => take.samples is null && take.stream is null);
        }
    }

    /// <summary>Never waits: whoever plays it starts when it is there, a moment later.</summary>
    public void Fetch()
    {
        wasWanted = true;
        if (samples is null && stream is null && Interlocked.Exchange(ref asked, 1) == 0)
            ThreadPool.UnsafeQueueUserWorkItem(static take => take.Read(), this, preferLocal: false);
    }

    /// <summary>What a voice needs next. It is good until the next call.</summary>
    /// <param name="origin">Which sample is the first of them.</param>
    /// <param name="goesOn">They have been laid end to end where the sound begins anew.</param>
    internal ReadOnlySpan<short> Around(int first, int count, bool loops, out int origin, out bool goesOn)
    {
        if (stream is not { } packed)
        {
            origin = 0;
            goesOn = false;
            return samples;
        }
        count *= packed.Channels;
        if (window.Length < count) window = new short[count * 2];
        packed.Read(origin = first, window.AsSpan(0, count), loops);
        goesOn = loops;
        return window.AsSpan(0, count);
    }

    private void Read()
    {
        try
        {
            byte[] all = File.ReadAllBytes(file!);
            Qoa.Measure(all, out int channels);
            Channels = channels;
            var packed = all.Length > Long ? QoaStream.Open(all) : null;
            short[]? unpacked = packed is null ? Qoa.Decode(all, out _) : null;
            lock (read)
            {
                (samples, stream) = (unpacked, packed);
                read.Add(this);
            }
        }
        catch (Exception error)
        {
            samples = [];
            Log.Warn($"{file} can't be played: {error.Message}");
        }
    }
}
