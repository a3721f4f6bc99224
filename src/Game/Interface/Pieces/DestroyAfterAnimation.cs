namespace Tavrel.Game.Interface;

/// <summary>Destroys its object at the end of the clip that it begins with.</summary>
public sealed class DestroyAfterAnimation : Component
{
    protected override void SwitchedOn()
    {
        if (Object.Get<Animator>() is { Controller: not null } animator) Object.Destroy(after: animator.Length);
    }
}
