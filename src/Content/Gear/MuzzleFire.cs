namespace Tavrel.Content.Gear;

/// <summary>The fire at a muzzle. Each picture draws it anew at the end of the barrel, however the gun jumps or its owner turns.</summary>
internal sealed class MuzzleFire : Component
{
    private const float Seconds = 0.13f;

    /// <summary>Where pictures are rare, the next one shows it as it was at its brightest, if it isn't later than this.</summary>
    private const float Latest = 0.25f;

    /// <summary>
    /// Short tongues round the long one, and how far they lean forward. It is little: with the long one they make a star, and leaning further they would
    /// make an arrow that points back at the shooter.
    /// </summary>
    private const int Spikes = 5;
    private const float Leans = 0.25f;

    /// <summary>A flame begins so far behind its place, as a part of its length.</summary>
    private const float Foot = 0.5f;

    /// <summary>Each is gone with the next picture. Only what flies fast is drawn out along its way: so many metres a second for each of its length.</summary>
    private const float OnePicture = 0.001f, Speed = 10;

    private static readonly ParticleStyle
        tongue = ParticleStyle.Fire with { SizeFrom = 0.1f, SizeTo = 0.1f, Life = OnePicture, Rise = 0, Spread = 0, Streak = 1 / Speed },
        spike = tongue with { SizeFrom = 0.05f, SizeTo = 0.05f },
        glow = new(Paints.LampLight * 1.3f, Paints.Ember, 0.3f, 0.3f, OnePicture) { Alpha = 0.6f, Soft = 1, Spread = 0, Glows = true };

    private ParticleEmitter? shot;
    private float age = Latest, untilNext, turn;
    private bool wasShot, wasSeen;

    /// <summary>1 for a carbine.</summary>
    public float Size = 1;

    /// <summary>It comes by itself so many times a second; with 0, only when it is told to.</summary>
    public float Rate;

    public void Flash()
    {
        (age, wasSeen) = (0, false);
        turn = Random.Shared.NextSingle() * MathF.Tau;
    }

    /// <summary>Where its object gives particles of a shot, it comes with them.</summary>
    protected override void Created() => shot = Object.Get<ParticleEmitter>();

    protected override void SwitchedOn()
    {
        (age, untilNext, wasShot) = (Latest, 0, false);
        World.System<ParticleQueue>().Painting += Draw;
    }

    protected override void SwitchedOff() => World.System<ParticleQueue>().Painting -= Draw;

    protected override void LateFrame()
    {
        if (Rate > 0 && (untilNext -= GameTime.Delta) <= 0)
        {
            untilNext = 1 / Rate;
            Flash();
        }
        bool isShot = shot is { IsEmitting: true };
        if (isShot && !wasShot) Flash();
        wasShot = isShot;
        age += GameTime.Delta;
    }

    /// <summary>It leaps out at once, and draws in from its sides.</summary>
    private void Draw()
    {
        if (age >= (wasSeen ? Seconds : Latest)) return;
        float left = wasSeen ? 1 - age / Seconds : 1;
        wasSeen = true;
        Object.GetInParent<BoneAttachment>()?.Settle();
        ParticleQueue.Emit(glow with { SizeFrom = glow.SizeFrom * Size * left }, Position);
        for (int i = 0; i < Spikes; i++)
        {
            var (up, aside) = MathF.SinCos(turn + i * MathF.Tau / Spikes);
            Lick(spike, Object.Forward * Leans + Object.Right * aside + Object.Up * up, (i % 2 == 0 ? 0.08f : 0.05f) * (0.4f + 0.6f * left), left);
        }
        Lick(tongue, Object.Forward, 0.12f, 0.4f + 0.6f * left);
    }

    private void Lick(ParticleStyle flame, Vector3 way, float length, float width) =>
        ParticleQueue.Emit(flame with { SizeFrom = flame.SizeFrom * Size * width }, Position + way * (length * Size * Foot), 1, way * (length * Size * Speed));
}
