using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Goes off once in a visit, a moment after somebody has stepped in. Whoever is out again by then is not hurt.</summary>
public sealed class OneAndTimeTrapDamage : TrapBase
{
    private const float Push = 200;

    /// <summary>Seconds from the release to the strike, for the hero.</summary>
    public float PSec = 1;

    /// <summary>Seconds from the release to the strike, for enemies.</summary>
    public float ESec = 1;

    /// <summary>Hidden at the release.</summary>
    public SceneObject? Marker;

    protected override IEnumerator<Wait> HurtHero(PlayerMainCharacterController hero)
    {
        if (!Release()) yield break;
        yield return Wait.Seconds(PSec);
        hero.HurtBy("Trap", PDamage, PDamageType);
        hero.ApplyForce(Euler.Direction(Position, hero.Position), Push);
        Strikes?.Invoke(hero.Object);
    }

    protected override IEnumerator<Wait> HurtEnemies()
    {
        if (!Release()) yield break;
        yield return Wait.Seconds(ESec);
        StrikeEnemies();
    }

    /// <returns>False when it is spent.</returns>
    private bool Release()
    {
        var animator = Object.Need<Animator>();
        if (animator.GetBool("Active")) return false;
        animator.SetBool("Active", true);
        Object.Get<SoundSource>()?.Play();
        Marker?.SetActive(false);
        return true;
    }
}
