namespace Tavrel.Content.Places;

/// <summary>A whole day in four minutes, and a shower in every one of them, so that nobody has to wait to see a thing in each light.</summary>
internal sealed class FastWeather : Component
{
    private const float SecondsADay = 240, SecondsFromShowerToShower = 60;

    private Daylight light = null!;
    private SoundSource patter = null!;
    private float passed;

    protected override void Created()
    {
        light = Object.Need<Daylight>();
        patter = Object.Add<SoundSource>(source =>
        {
            source.Clip = Audio.Clip("rain");
            source.Loop = true;
            source.PlaysOnStart = true;
            source.Volume = 0;
        });
    }

    protected override void Frame()
    {
        passed += GameTime.Delta;
        light.Hour = (light.Hour + GameTime.Delta * 24 / SecondsADay) % 24;
        float clouds = -MathF.Cos(passed * MathF.Tau / SecondsFromShowerToShower);
        light.Overcast = Math.Clamp(clouds * 1.5f, 0, 1);
        patter.Volume = light.Rain = Math.Clamp(clouds * 3 - 1.8f, 0, 1);
    }
}
