namespace Tavrel.Content.Gear;

/// <summary>What makes a fighter of the hero, beyond the rules.</summary>
internal static class Fighter
{
    public static void Give(PlayerMainCharacterController hero)
    {
        hero.Object.Add<RagdollDie>();
        hero.Object.Add<Wardrobe>();
        hero.Object.Add<BlowEffects>();
        hero.Object.Add<WoundEffects>();
    }
}
