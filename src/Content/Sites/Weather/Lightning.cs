namespace Tavrel.Content.Sites;

/// <summary>
/// Lights up the whole place now and then, and is heard a little later. One soft flash at a time, far apart, so that it hurts no eye.
/// </summary>
internal sealed class Lightning : Component
{
    private const float Seconds = 0.5f;

    /// <summary>It is white: the blue of a night with more light would be that of a swimming pool.</summary>
    private static readonly Vector3 flash = new(1.3f, 0.95f, 0.65f);

    private Daylight sky = null!;
    private SoundSource thunder = null!;
    private Vector3 usual;
    private float untilFlash = 5;

    protected override void Created() => thunder = Object.Add<SoundSource>(source =>
    {
        source.Clip = Audio.Clip("thunder");
    });

    protected override void Started()
    {
        sky = Object.GetInParent<Daylight>()!;
        usual = sky.Paint;
    }

    protected override void Frame()
    {
        untilFlash -= GameTime.Delta;
        float left = 1 + untilFlash / Seconds;
        sky.Paint = usual * (Vector3.One + (untilFlash < 0 ? flash * (left * left) : Vector3.Zero));
        if (left > 0) return;
        sky.Paint = usual;
        After(Random.Shared.Next(1, 3), thunder.Play);
        untilFlash = Random.Shared.Next(9, 20);
    }

    protected override void SwitchedOff()
    {
        if (sky != null) sky.Paint = usual;
    }
}
