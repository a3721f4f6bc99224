namespace Tavrel.Content.Places;

/// <summary>Since the late shift has had its lunch, the canteen rings for it every day.</summary>
internal sealed class NoonBell : Component
{
    private const float Noon = 0.5f;

    private float time;

    protected override void Started()
    {
        if (!QuestUtilities.IsQuestSuccessful(LunchBreak.QuestId)) return;
        time = GameManager.Instance!.CurrentTimeOfDay;
        Every(1, Listen);
    }

    private void Listen()
    {
        float before = time;
        time = GameManager.Instance!.CurrentTimeOfDay;
        if (before >= Noon || time < Noon) return;
        Acting.Sound("clock-strikes");
        Status.Instance?.AddQuestMessage("NumberFour/Noon");
    }
}
