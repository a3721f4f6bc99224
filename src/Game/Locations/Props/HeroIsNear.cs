using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>Hides something that would cover the hero, while he is in the volume.</summary>
public sealed class ColliderObjectHide : HeroTrigger
{
    public SceneObject? HideObject;

    protected override void HeroEntered() => Show(false);

    protected override void HeroLeft() => Show(true);

    private void Show(bool isShown)
    {
        if (HideObject.OrNone() is { } cover) cover.SetActive(isShown);
        else Log.Info("Отсутствует обьект для включения/выключения");
    }
}

/// <summary>A body that isn't quite still. It moves once on each visit.</summary>
public sealed class Moving_Corpse : HeroTrigger
{
    private const float Seconds = 7;

    private bool OneTimeDeath = true;

    protected override void HeroEntered()
    {
        if (!OneTimeDeath) return;
        Object.Get<SoundSource>()?.Play();
        Object.Need<Animator>().SetBool("Moving", true);
        After(Seconds, () =>
        {
            Object.Need<Animator>().SetBool("Moving", false);
            OneTimeDeath = false;
        });
    }
}
