namespace Tavrel.Content.Hero;

/// <summary>What somebody is told who trades blows: first that he can leave, and when a blow has missed him, what that is worth. Each once.</summary>
internal sealed class FightLessons : Component
{
    private const string StepKey = "Hint_StepBack", OpeningKey = "Hint_Opening";
    private const int WoundsToLearn = 3;

    private int woundsInARow;

    /// <summary>A blow that was meant for him has missed.</summary>
    public void Dodged()
    {
        woundsInARow = 0;
        Tell(OpeningKey, "Fight/Opening");
    }

    protected override void Started() => Object.Need<PlayerMainCharacterController>().OnWounded += (_, kind) =>
    {
        if (kind == DamageType.Hit && ++woundsInARow == WoundsToLearn) Tell(StepKey, "Fight/StepBack");
    };

    private static void Tell(string key, string term)
    {
        if (PlayerPrefsX.GetBool(key) || Status.Instance is not { } hud) return;
        PlayerPrefsX.SetBool(key, true);
        hud.AddQuestMessage(term);
    }
}
