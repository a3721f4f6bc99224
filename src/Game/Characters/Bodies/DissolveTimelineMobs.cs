namespace Tavrel.Game.Characters;

/// <summary>For scripted scenes: a body dissolves as soon as this is switched on.</summary>
public sealed class DissolveTimelineMobs : Component
{
    public DissolveEnemyHelper? dissolveTimeline;

    public void OnDissable() => Log.Detail("Enemy dissolved");

    protected override void SwitchedOn() => dissolveTimeline.OrNone()?.Dissolve();
}
