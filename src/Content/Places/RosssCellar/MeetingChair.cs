namespace Tavrel.Content.Places;

/// <summary>
/// Whoever sits through an item of the agenda gets up an hour later, and knows more of one place. A man sleeps through item four. While Old Ross waits
/// for the hero's report, that comes first.
/// </summary>
internal sealed class MeetingChair : EventOnApplyInteraction
{
    public const int Items = 9;

    private const string HeardKey = "MeetingItemsHeard";
    private const int ItemFour = 4;
    private const float SecondsToSitDown = 1.2f;

    public override void OnApply()
    {
        if (Object.Need<SitObject>().IsTaken) After(SecondsToSitDown, Hear);
    }

    private static void Hear()
    {
        if (World.FindObject(nameof(TypeCharacter.OldRoss))?.Get<InteractionObject>() is { IsErrand: true } ross)
        {
            ross.ApplyInteraction();
            return;
        }
        int item = PlayerPrefsExtend.GetInt(HeardKey) % Items + 1;
        PlayerPrefsExtend.SetInt(HeardKey, item);
        var game = GameManager.Instance!;
        game.CurrentTimeOfDay = (game.CurrentTimeOfDay + (item == ItemFour ? 3 : 1) / 24f) % 1;
        QuestHelper.ShowAllert($"Agenda/{item}");
    }
}
