namespace Tavrel.Tournament;

/// <summary>The way in from the HUD, with the time that is left. It is seen while a week runs or a prize waits.</summary>
public sealed class TournamentButton : Component
{
    private const int WarningSeconds = 300, UrgentSeconds = 60;

    private int shownSeconds = -1;

    /// <summary>A child, so that this goes on watching while it is hidden.</summary>
    public Button button = null!;
    public Label timerText = null!;

    protected override void Frame()
    {
        var controller = TournamentController.Instance;
        bool runs = controller is { IsActive: true } && controller.IsTournamentEnabledByConfig(), hasPrize = controller?.WaitingReward != null;
        button.Object.SetActive(runs || hasPrize);
        button.Badge = hasPrize ? 1 : 0;
        timerText.Enabled = runs;
        if (!runs || shownSeconds == controller!.SecondsLeft) return;
        timerText.Text = TournamentController.FormatTime(shownSeconds = controller.SecondsLeft);
        timerText.Color = shownSeconds switch { <= UrgentSeconds => Palette.Bad, <= WarningSeconds => Palette.Energy, _ => Palette.Dust };
    }
}
