using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>Gives back a point of travel energy every 150 real seconds, those while the game was closed included.</summary>
public sealed class EnergyGeneratorBehaviour : Component
{
    public const float timeOneEnergy = 150;

    private const string StampKey = "TimeChangedEnergy";

    private static readonly InstanceHolder<EnergyGeneratorBehaviour> only = new();

    private Routine? moveRoutine;
    private long _timeChangedEnergy;

    public static EnergyGeneratorBehaviour? Instance => only.Value;

    /// <summary>The date at which the next point is due.</summary>
    public long TimeNextEnergy { get; private set; }

    protected override void Created()
    {
        if (GameManager.Instance is not { } game || !only.Claim(this))
        {
            Destroy();
            return;
        }

        Scenes.Keep(Object);
        game.Energy += CalculateEnergy();
    }

    protected override void SwitchedOn()
    {
        if (GameManager.Instance is not { } game) return;
        game.EnergyChange += EnergyChanged;
        EnergyChanged(game.Energy);
    }

    protected override void SwitchedOff()
    {
        moveRoutine = null;
        if (GameManager.Instance is { } game) game.EnergyChange -= EnergyChanged;
    }

    private void EnergyChanged(float energy)
    {
        if (energy < 100) moveRoutine ??= StartRoutine(Refill(GameManager.Instance!));
    }

    /// <summary>No energy is earned for the time spent at 100.</summary>
    private IEnumerator<Wait> Refill(GameManager game)
    {
        CalculateEnergy();
        while (game.Energy < 100)
        {
            yield return Wait.RealSeconds(timeOneEnergy);
            game.Energy += CalculateEnergy();
        }

        moveRoutine = null;
    }

    /// <summary>What has been earned since it was last asked. A clock that went back takes some away again.</summary>
    private float CalculateEnergy()
    {
        long now = GameManager.CurrentDate;
        _timeChangedEnergy = PlayerPrefsExtend.GetDate(StampKey, now);
        TimeNextEnergy = now + (int)timeOneEnergy;
        PlayerPrefsExtend.SetDate(StampKey, now);
        return (now - _timeChangedEnergy) / timeOneEnergy;
    }
}
