namespace Tavrel.Game.Characters;

/// <summary>Shows bodies as faintly as a clip tells it.</summary>
public sealed class EffectDying : Component
{
    public float _alpha = 1;
    public Creature[] meshArray = [];

    protected override void Frame()
    {
        foreach (var body in meshArray) body.Fade = 1 - _alpha;
    }
}
