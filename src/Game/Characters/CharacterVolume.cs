using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Keeps a list of the characters inside the volume of its object.</summary>
public sealed class CharacterVolume : Component
{
    /// <summary>Only bodies with one of these tags are listed.</summary>
    public string[] tags = ["Player"];

    public List<BaseCharacterController> affectedCharacters { get; } = [];

    /// <summary>Strikes the living among them, in the order in which they came in.</summary>
    /// <param name="where">Spares whoever stands on other ground.</param>
    public void Hurt(int damage, DamageType kind, BaseCharacterController by, Func<Vector3, bool>? where = null)
    {
        foreach (var victim in affectedCharacters.Where(one => !one.IsDead && where?.Invoke(one.Position) != false).ToArray())
            if (victim is PlayerMainCharacterController hero) hero.HurtBy(by, damage, kind);
            else victim.TakeDamage(damage, kind);
    }

    protected override void VolumeEntered(Collider other)
    {
        if (Array.IndexOf(tags, other.Object.Tag) >= 0 && other.Object.Get<BaseCharacterController>() is { } one && !affectedCharacters.Contains(one))
            affectedCharacters.Add(one);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Get<BaseCharacterController>() is { } one) affectedCharacters.Remove(one);
    }
}
