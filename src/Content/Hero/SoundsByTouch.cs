namespace Tavrel.Content.Hero;

/// <summary>
/// Tells the hero's sounds what his steps fall on and what his hands load again. It stands before them, so that it hears of each first.
/// </summary>
internal sealed class SoundsByTouch : Component
{
    private readonly DataClipSound[][] steps = Array.ConvertAll(Enum.GetValues<Ground>(), ground =>
        (DataClipSound[])[HeroTemplate.Sound($"step-{ground}".ToLowerInvariant())]);

    private readonly DataClipSound bow = HeroTemplate.Sound("bow-bends"), gun = HeroTemplate.Sound("reload-pistol");

    private void OnStepFootTemp() => Object.Need<PlayerAudioController>().soundSteps = steps[(int)Underfoot.At(Position)];

    private void OnCockingWeapon() => Object.Need<PlayerAudioController>().soundCockingWeapon =
        Object.Need<Animator>().GetInt("WeaponSubtype") == (int)WeaponSubtype.Crossbow ? bow : gun;
}
