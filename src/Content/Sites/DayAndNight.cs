namespace Tavrel.Content.Sites;

/// <summary>Keeps the light of a place at the hour of the game's clock.</summary>
internal sealed class DayAndNight : Component
{
    protected override void Frame()
    {
        if (GameManager.Instance is { } game) Object.Need<Daylight>().Hour = game.CurrentTimeOfDay * 24;
    }
}
