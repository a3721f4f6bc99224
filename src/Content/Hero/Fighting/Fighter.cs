namespace Tavrel.Content.Hero;

/// <summary>What makes a fighter of the hero, beyond the rules.</summary>
internal static class Fighter
{
    public static void Give(PlayerMainCharacterController hero)
    {
        hero.Object.Add<RagdollDie>(body => body.keelOver = new(0, 0, -130)); // or he would be left sitting
        hero.Object.Add<Wardrobe>();
        hero.Object.Add<Recovery>();
        hero.Object.Add<Reloading>();
        hero.Object.Add<OnGuard>();
        hero.Object.Add<Carries>();
        hero.Object.Add<Lunge>();
        hero.Object.Add<BlowEffects>();
        hero.Object.Add<WoundEffects>();
        hero.Object.Add<BlowTaken>();
        hero.Object.Add<FightLessons>();
        hero.Object.Add<ShownByFire>();
        hero.Object.Add<BlowByBlow>();
    }
}
