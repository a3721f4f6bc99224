using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace GlobalMap;

/// <summary>The hero's energy on the map, from which running is paid, and the time until its next point.</summary>
public sealed class EnergyTimer : Component
{
    /// <summary>Below this he is tired, and sees his energy in places too.</summary>
    public const int Tired = 50;

    private const int FullNotification = 2000;

    private GameManager? game;

    public ClockFace timer = null!;
    public Gauge slider = null!;
    public Label reText = null!;

    /// <summary>Opens the refill, for a tired hero.</summary>
    public Button refill = null!;

    public void OnEnergyChanged(float energy)
    {
        slider.Value = (int)energy;
        reText.Text = ((int)energy).ToString();
        timer.Object.SetActive(energy < 100);
        refill.IsUsable = energy < Tired;
        refill.WhyNot = "WhyNot/Rested";
    }

    public void EnergyFull()
    {
        if (game is { Energy: < 100 and var energy })
            Reminders.Schedule(FullNotification, (100 - energy) * EnergyGeneratorBehaviour.timeOneEnergy,
                "EnergyIsFull_Message", "EnergyIsFull_Title");
    }

    protected override void SwitchedOn()
    {
        game = GameManager.Instance;
        game?.EnergyChange += OnEnergyChanged;
    }

    protected override void SwitchedOff() => game?.EnergyChange -= OnEnergyChanged;

    protected override void Started()
    {
        PlatformServices.Notifications.CancelAll();
        OnEnergyChanged(game?.Energy ?? 0);
    }

    protected override void Frame() => timer.Seconds = (EnergyGeneratorBehaviour.Instance?.TimeNextEnergy ?? 0) - GameManager.CurrentDate;

    protected override void Paused(bool isPaused)
    {
        if (isPaused) EnergyFull();
        else PlatformServices.Notifications.CancelAll();
    }
}
