namespace Tavrel.Engine.Sound;

/// <summary>A long file that stays packed in memory, and of which only the frames that sound now are unpacked.</summary>
internal sealed class QoaStream(byte[] file)
{
    private readonly int[] held = [-1, -1];
    private readonly short[][] frames = [[], []];

    public int Channels { get; private init; }
    public int Length { get; private init; }

    /// <exception cref="InvalidDataException">It is another format.</exception>
    public static QoaStream Open(byte[] file)
    {
        int length = Qoa.Measure(file, out int channels);
        return new(file) { Length = length, Channels = channels };
    }

    /// <param name="first">Counted in samples of one channel.</param>
    /// <param name="loops">After the end comes the beginning; otherwise silence.</param>
    public void Read(int first, Span<short> into, bool loops)
    {
        while (into.Length > 0)
        {
            if (first >= Length && !loops)
            {
                into.Clear();
                return;
            }
            first %= Length;
            int frame = first / Qoa.FrameLength, from = first % Qoa.FrameLength;
            int count = Math.Min(into.Length / Channels, Math.Min(Qoa.FrameLength - from, Length - first));
            Unpacked(frame).AsSpan(from * Channels, count * Channels).CopyTo(into);
            into = into[(count * Channels)..];
            first += count;
        }
    }

    /// <summary>Neighbours are kept side by side.</summary>
    private short[] Unpacked(int frame)
    {
        int place = frame & 1;
        if (frames[place].Length == 0) frames[place] = new short[Qoa.FrameLength * Channels];
        if (held[place] != frame) Qoa.DecodeFrame(file, held[place] = frame, frames[place]);
        return frames[place];
    }
}
