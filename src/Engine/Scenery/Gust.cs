namespace Tavrel.Engine.Scenery;

/// <summary>A push of air as from a blast, when it is switched on. Grass and leaves round it are thrown over and swing back.</summary>
public sealed class Gust : Component
{
    /// <summary>How far it reaches, in metres, and how fast it gets there.</summary>
    private const float Reach = 15, Speed = 30;

    /// <summary>Against an ordinary wind.</summary>
    private const float Strength = 5;

    private const float Swings = 10, Settles = 2.6f, SecondsToSettle = 2.5f;

    private double begun;

    public bool IsOver => GameTime.Now - begun > SecondsToSettle;

    protected internal override void SwitchedOn() => begun = GameTime.Now;

    /// <summary>How much of it arrives there at this moment. Below nothing, things swing back.</summary>
    public float At(Vector3 place)
    {
        float away = Vector3.Distance(place, Position), time = (float)(GameTime.Now - begun) - away / Speed;
        if (away > Reach || time < 0) return 0;
        return Strength * (1 - away / Reach) * MathF.Exp(-Settles * time) * MathF.Sin(Swings * time);
    }
}
