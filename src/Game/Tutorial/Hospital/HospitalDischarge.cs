using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Tutorial;

/// <summary>Once the hero has walked out of the hospital he lives at home, even if the game ends on his way there.</summary>
public sealed class HospitalDischarge : Component
{
    protected override void SwitchedOn() => LocationExit.PlayerLeftTheLocation += Discharge;

    protected override void SwitchedOff() => LocationExit.PlayerLeftTheLocation -= Discharge;

    private static void Discharge()
    {
        PlayerPrefsExtend.SetString("CurrentLocation", "Home");
        PlayerPrefsX.SetBool("FlagTutorial", false);
        PlayerPrefsX.SetBool("flagClothesStart", false);
        PlayerPrefsExtend.Save();
    }
}
