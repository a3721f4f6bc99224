/*
 * Keeps travel energy between 0 and 100; each assignment stores it and tells the listeners, even
 * when the value is unchanged.
 */
namespace Tavrel.Game.Core;

/// <summary>What journeys over the map cost. <see cref="GlobalMap.EnergyGeneratorBehaviour"/> fills it up again.</summary>
public sealed partial class GameManager
{
    private float _currentEnergy = 100;

    public event Action<float>? EnergyChange;

    public float Energy
    {
        get => Math.Clamp(_currentEnergy, 0, 100);
        set
        {
            _currentEnergy = Math.Clamp(value, 0, 100);
            PlayerPrefsExtend.SetFloat("CurrentEnergy", _currentEnergy);
            EnergyChange?.Invoke(_currentEnergy);
            Announce(HeroValue.Energy, _currentEnergy, fireEvents: false);
        }
    }

    /// <summary>
    /// Cuts and does not round: 49.9 gives 49.
    /// </summary>
    public int EnergyInt => (int)Energy;
}
