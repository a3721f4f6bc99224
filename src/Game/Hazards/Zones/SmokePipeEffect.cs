using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>A pipe whose outlets puff in turn while the hero is near.</summary>
public sealed class SmokePipeEffect : HeroZone
{
    /// <summary>The outlets. Each also carries a volume and a <see cref="SmokeDamage"/>.</summary>
    public ParticleEmitter[] smokeList = [];

    protected override IEnumerator<Wait> WhileInside(PlayerMainCharacterController hero)
    {
        for (int i = 0; smokeList.Length > 0; i = (i + 1) % smokeList.Length)
        {
            Switch(smokeList[i], true);
            yield return Wait.Seconds(Chance.Range(2f, 3f));
            Switch(smokeList[i], false);
            yield return Wait.Seconds(Chance.Range(5f, 15f));
        }
    }

    /// <summary>The damage goes off with the steam: an open outlet would hurt unseen at the hero's return.</summary>
    protected override void HeroLeft()
    {
        foreach (var outlet in smokeList) Switch(outlet, false);
    }

    private void Switch(ParticleEmitter outlet, bool isOn)
    {
        var sound = Object.GetInChildren<SoundSource>();
        if (isOn)
        {
            outlet.Play();
            sound?.Play();
        }
        else
        {
            outlet.Stop();
            sound?.Stop();
        }
        outlet.Object.Need<Collider>().Enabled = isOn;
        outlet.Object.Need<SmokeDamage>().Enabled = isOn;
    }
}
