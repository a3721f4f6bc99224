using System.Runtime.InteropServices;

namespace Tavrel.Engine.Sound;

/// <summary>The samples of one file, read when first wanted.</summary>
public sealed class SoundSamples
{
    private readonly string? file;
    private int asked;

    public SoundSamples(string file) => this.file = file;
    public SoundSamples(short[] samples, int channels = 1)
    {
        Samples = samples;
        Channels = channels;
    }

    public int Channels { get; private set; } = 1;

    /// <summary>Left and right by turns; none until they are read, empty if they can't be.</summary>
    public volatile short[]? Samples;

    /// <summary>Never waits: whoever plays it starts when it is there, a moment later.</summary>
    public void Fetch()
    {
        if (Samples is null && Interlocked.Exchange(ref asked, 1) == 0)
            ThreadPool.UnsafeQueueUserWorkItem(static take => take.Read(), this, preferLocal: false);
    }

    private void Read()
    {
        try
        {
            var bytes = File.ReadAllBytes(file!); // our own files: 16 bits behind a header of 44 bytes
            Channels = bytes[22];
            Samples = MemoryMarshal.Cast<byte, short>(bytes.AsSpan(44)).ToArray();
        }
        catch (Exception error)
        {
            Samples = [];
            Log.Warn($"{file} can't be played: {error.Message}");
        }
    }
}
