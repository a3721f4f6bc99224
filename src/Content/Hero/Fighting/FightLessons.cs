namespace Tavrel.Content.Hero;

/// <summary>
/// What somebody is told who trades blows: that he can leave, once more if he still hasn't done it some wounds later, where a held key leads, how
/// somebody who is about to run is met, and when a blow has missed him, what that is worth, and how he picks that one out of several.
/// </summary>
internal sealed class FightLessons : Component
{
    private const string StepKey = "Hint_StepBack", AgainKey = "Hint_StepBackAgain", OpeningKey = "Hint_Opening", AsideKey = "Hint_StepAside",
        TwiceKey = "Hint_TwoBlows", LedKey = "Hint_LedIntoABlow", PickKey = "Hint_Pick", HealerKey = "Hint_Healer", AloneKey = "Hint_FightsAlone";
    private const int WoundsToLearn = 2, WoundsToBeTold = 4, BlowsMeanwhile = 3;

    private static readonly ParticleStyle swish = ParticleStyle.Dust with
        { From = Paints.Neon, To = Paints.Sky, Life = 0.45f, Spread = 2.2f };

    private int woundsInARow;

    /// <summary>A blow that was meant for him has missed.</summary>
    public void Dodged()
    {
        woundsInARow = 0;
        PlayerPrefsX.SetBool(StepKey, true);
        PlayerPrefsX.SetBool(AgainKey, true);
        ParticleQueue.Emit(swish, Position + Vector3.UnitY * 0.2f, 12);
        if (Tell(OpeningKey, "Fight/Opening")) return;
        if (Object.Need<PlayerMainCharacterController>().HuntingEnemiesCount > 1) Tell(PickKey, "Fight/Pick");
    }

    protected override void Started()
    {
        var hero = Object.Need<PlayerMainCharacterController>();
        hero.OnWounded += (_, kind) =>
        {
            if (kind == DamageType.Hit) Wounded(hero.AutoFlag, isLed: hero.IsMovingToAttack && !hero.AwaitsAnEnemy);
        };
    }

    /// <param name="isAlone">He fights in auto mode.</param>
    /// <param name="isLed">The attack key was taking him to an enemy.</param>
    private void Wounded(bool isAlone, bool isLed)
    {
        woundsInARow++;
        if (isAlone && Tell(AloneKey, "Fight/Alone")) return;
        if (isLed && Tell(LedKey, "Fight/LedIntoABlow")) return;
        if (woundsInARow >= WoundsToLearn && Tell(StepKey, "Fight/StepBack")) woundsInARow = 0;
        else if (woundsInARow >= WoundsToBeTold) Tell(AgainKey, "Fight/StepBackAgain");
    }

    /// <summary>Somebody begins to wind up for a run. What he does after it is no lesson when he falls to the next blow.</summary>
    /// <returns>Whether the player hadn't heard before how that is met.</returns>
    public static bool TellOfARun(EnemyCharacterController one, RunTrick trick) => trick switch
    {
        RunTrick.RunsBack or RunTrick.KeepsItsFeet when one.Health <= PlayerMainCharacterController.Instance!.currentDamage => false,
        RunTrick.RunsBack => Tell("Hint_RunsBack", "Fight/RunsBack"),
        RunTrick.KeepsItsFeet => Tell("Hint_KeepsItsFeet", "Fight/KeepsItsFeet"),
        _ => Tell(AsideKey, "Fight/StepAside"),
    };

    /// <summary>Somebody is about to strike all round himself.</summary>
    public static bool TellOfARing() => Tell("Hint_Ring", "Fight/Ring");

    /// <summary>Somebody is about to strike all that is before him.</summary>
    public static bool TellOfASweep() => Tell("Hint_Sweep", "Fight/Sweep");

    /// <summary>Somebody is about to jump onto the hero.</summary>
    public static bool TellOfALeap() => Tell("Hint_Leap", "Fight/Leap");

    /// <summary>Somebody who fights with his hands is about to throw something.</summary>
    public static bool TellOfAThrow() => Tell("Hint_Throws", "Fight/Throws");

    /// <summary>Somebody will strike twice before he can be struck. Whoever would fall before that teaches nothing.</summary>
    public static void TellOfTwoBlows(EnemyCharacterController one)
    {
        if (PlayerMainCharacterController.Instance is { } hero && one.Health > hero.currentDamage * BlowsMeanwhile) Tell(TwiceKey, "Fight/Twice");
    }

    /// <summary>Somebody raises a bell that will give others their health back.</summary>
    public static void TellOfAHealer() => Tell(HealerKey, "Fight/Healer");

    /// <returns>Whether he hadn't heard it before.</returns>
    public static bool Tell(string key, string term)
    {
        if (PlayerPrefsX.GetBool(key) || Status.Instance is not { } hud) return false;
        PlayerPrefsX.SetBool(key, true);
        hud.AddQuestMessage(term);
        return true;
    }
}
