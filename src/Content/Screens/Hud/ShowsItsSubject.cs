namespace Tavrel.Content.Screens;

/// <summary>On a line of the HUD: what the next step leads to is often what the words are about. If they lie over it, the view makes room.</summary>
internal sealed class ShowsItsSubject : Component
{
    private Area[] itself = [];

    protected override void Created() => itself = [Object.Area()];

    protected override void Frame()
    {
        if (CameraOperator.Instance is { } view) view.Subject ??= QuestMarks.FindUnder(itself, away: 0);
    }

    protected override void SwitchedOff() => CameraOperator.Instance?.Subject = null;
}
