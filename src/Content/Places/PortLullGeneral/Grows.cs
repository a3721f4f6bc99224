namespace Tavrel.Content.Places;

/// <summary>A kitten: larger at each visit, from the day on which the hero first came.</summary>
internal sealed class Grows : Component
{
    private const string FirstSeen = "KittensFirstSeen";
    private const float Grown = 1.7f;
    private const int DaysToGrow = 10;

    protected override void Started()
    {
        if (!PlayerPrefsExtend.HasKey(FirstSeen)) PlayerPrefsExtend.SetDate(FirstSeen, GameManager.CurrentDate);
        float days = (float)(GameManager.CurrentDate - PlayerPrefsExtend.GetDate(FirstSeen)) / GameManager.SECONDS_IN_DAY;
        Object.LocalScale = new(float.Lerp(1, Grown, Math.Clamp(days / DaysToGrow, 0, 1)));
    }
}
