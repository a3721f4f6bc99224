namespace Tavrel.Sounds.Kit;

/// <summary>What a room adds to a recording.</summary>
public static class Echoes
{
    /// <summary>The answer alone. In a loop (<paramref name="ring"/>) the room is still full of the end when it begins.</summary>
    public static (Wave Left, Wave Right) Of(Wave left, Wave right, Echo echo, bool ring = false)
    {
        var room = new Reverb(echo);
        float[] a = new float[left.Length], b = new float[left.Length];
        for (int turn = ring ? 0 : 1; turn < 2; turn++)
            for (int i = 0; i < a.Length; i++) (a[i], b[i]) = room.Answer(left.Samples[i], right.Samples[i]);
        return (new(a), new(b));
    }
}
