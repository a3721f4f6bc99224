namespace Tavrel.Engine.Sound;

/// <summary>The samples of one file, read when first wanted and dropped again when no longer heard.</summary>
public sealed class SoundSamples
{
    private static readonly List<SoundSamples> read = [];

    private readonly string? file;
    private volatile short[]? samples;
    private volatile bool wasWanted;
    private int asked;

    public SoundSamples(string file) => this.file = file;
    public SoundSamples(short[] samples, int channels = 1)
    {
        this.samples = samples;
        Channels = channels;
    }

    public int Channels { get; private set; } = 1;

    /// <summary>Left and right by turns; none until they are read, empty if they can't be.</summary>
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
                    take.asked = 0;
                }
                take.wasWanted = false;
            }
            read.RemoveAll(take => take.samples is null);
        }
    }

    /// <summary>Never waits: whoever plays it starts when it is there, a moment later.</summary>
    public void Fetch()
    {
        wasWanted = true;
        if (samples is null && Interlocked.Exchange(ref asked, 1) == 0)
            ThreadPool.UnsafeQueueUserWorkItem(static take => take.Read(), this, preferLocal: false);
    }

    private void Read()
    {
        try
        {
            short[] all = Qoa.Decode(File.ReadAllBytes(file!), out int channels);
            Channels = channels;
            lock (read)
            {
                samples = all;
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
