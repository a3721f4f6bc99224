namespace Tavrel.Engine.Sound;

/// <summary>One take that is sounding now.</summary>
internal struct Voice
{
    public SoundClip? Clip;
    public SoundSamples Take;
    public SourceOutput Outlet;
    public double At;           // in frames; below 0 it waits
    public float Speed, Volume, Fade, Left, Right, Soft;
    public bool HasStarted, IsOnce;

    public readonly bool Loops => Outlet.Loop && !IsOnce;

    public readonly float Strength(Vector3 ear) =>
        Outlet.Volume * Volume * Outlet.At(Vector3.Distance(Outlet.Place, ear), Clip!.Reach) * MathF.Pow(10, Clip.Loudness / 20);

    /// <summary>How loud it is in either ear, and how much of its treble arrives.</summary>
    private readonly (float Left, float Right, float Soft) Hearing(Vector3 ear, Vector3 rightHand)
    {
        float space = Outlet.SpatialBlend;
        if (space <= 0) return (Outlet.Volume, Outlet.Volume, 1);
        var way = Outlet.Place - ear;
        float distance = way.Length(), side = 0;
        if (distance >= 0.01f) side = Vector3.Dot(way, rightHand) / distance * 0.8f * Math.Min(1, distance / SourceOutput.FullWithin);
        float near = Outlet.Volume * Outlet.At(distance, Clip!.Reach), angle = (side * space + 1) * MathF.PI / 4;
        float soft = 1 - MathF.Exp(-MathF.Tau * (400 + 16000 * MathF.Exp(-distance * space / 40)) / Mixer.Rate); // air takes the treble first
        return (MathF.Cos(angle) * 1.4142f * near, MathF.Sin(angle) * 1.4142f * near, soft);
    }

    /// <summary>Adds its next moments to a mix, left and right by turns. It is free again once it has no clip.</summary>
    public void AddTo(float[] mix, Vector3 ear, Vector3 rightHand)
    {
        if (Take.Length is not { } length) return;
        if (length == 0)
        {
            Clip = null;
            return;
        }
        var (left, right, soft) = Hearing(ear, rightHand);
        if (!HasStarted)
        {
            Left = left;
            Right = right;
            HasStarted = true;
        }
        double speed = Speed * Math.Max(0, Outlet.Pitch);
        bool isOutOfEarshot = left + right + Left + Right == 0 && Fade == 0 && At >= 0;
        if (isOutOfEarshot) PassUnheard(speed * (mix.Length / 2), length);
        else Sound(mix, speed, length, left, right, soft);
    }

    /// <summary>Time goes on at no cost, so that a fire is still burning when somebody comes back.</summary>
    private void PassUnheard(double frames, int length)
    {
        At += frames;
        if (Loops) At %= length;
        else if (At >= length) Clip = null;
    }

    /// <param name="left">How loud it is to be at the end of this mix; it gets there by steps too small to hear.</param>
    private void Sound(float[] mix, double speed, int length, float left, float right, float soft)
    {
        int channels = Take.Channels, frames = mix.Length / 2;
        bool loops = Loops;
        float space = Outlet.SpatialBlend;
        var samples = Take.Around((int)Math.Max(0, At), (int)(speed * frames) + 3, loops, out int origin, out bool goesOn);
        double at = At - origin;
        int end = goesOn ? int.MaxValue : length - origin;
        float stepLeft = (left - Left) / frames, stepRight = (right - Right) / frames;
        const float unit = 1f / 32768;
        for (int i = 0; i < frames; i++)
        {
            if (at < 0) { at++; continue; }
            int a = (int)at, b = a + 1;
            if (b >= end) b = loops ? 0 : a;
            float x = (float)(at - a) * unit, rest = unit - x, l, r; // between two samples
            if (channels == 1) l = r = samples[a] * rest + samples[b] * x;
            else
            {
                l = samples[2 * a] * rest + samples[2 * b] * x;
                r = samples[2 * a + 1] * rest + samples[2 * b + 1] * x;
            }
            if (space > 0)
            {
                float middle = Soft += ((l + r) / 2 - Soft) * soft;
                l = l + (middle - l) * space;
                r = r + (middle - r) * space;
            }

            Volume += Fade;
            Left += stepLeft;
            Right += stepRight;
            mix[2 * i] += l * Left * Volume;
            mix[2 * i + 1] += r * Right * Volume;

            at += speed;
            if (at >= end && loops) at %= end;
            if (at >= end || Volume <= 0) { Clip = null; return; }
        }
        At = at + origin;
        if (goesOn) At %= length;
        Left = left;
        Right = right;
        if (loops && Outlet.IsTune) Clip!.HeardUntil = At;
    }
}
