using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Gas that hurts the hero once a second.</summary>
public class SmokeDamage : HeroZone
{
    public int Damage = 6;

    public void ApplayDamage() => PlayerMainCharacterController.Instance?.HurtBy("Gas", Damage, DamageType.ToxicGas);

    protected override void Created()
    {
        if (Object.Get<SoundSource>() is { } sound) AudioSettings.Instance?.SetMixerSound(sound);
    }

    protected override IEnumerator<Wait> WhileInside(PlayerMainCharacterController hero)
    {
        while (true)
        {
            if (!hero.IsDead) ApplayDamage();
            yield return Wait.Seconds(1);
        }
    }
}

/// <summary>Gas that hurts only while the <see cref="SmokeEmissionTrigger"/> beside it, if there is one, shows smoke.</summary>
public sealed class SmokeHarm : SmokeDamage
{
    public float damageTimePeriod = 1;

    protected override IEnumerator<Wait> WhileInside(PlayerMainCharacterController hero)
    {
        var smokeEmissionTrigger = Object.Get<SmokeEmissionTrigger>();
        while (true)
        {
            if (smokeEmissionTrigger is not { isShow: false }) ApplayDamage();
            yield return Wait.Seconds(damageTimePeriod);
        }
    }
}
