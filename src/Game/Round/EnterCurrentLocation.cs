/*
 * While switched on, answers the enter event by loading the scene of the place where the hero
 * stands. LevelEnter first hands the place's name and difficulty to the game state, then picks the
 * scene. ForgetFloor clears the stored floor that would otherwise go before the place's own scene.
 */
using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>Leads from the chart into the place where the hero stands.</summary>
public sealed class EnterCurrentLocation : Component
{
    public const string EnterEvent = "EnterLock";

    private const string GoesOnKey = "ContinueChimLab", FloorKey = "ChimLabFloor";

    /// <summary>Only the place with the laboratory keeps the floor on which he left it.</summary>
    public static void ForgetFloor()
    {
        PlayerPrefsX.SetBool(GoesOnKey, false);
        PlayerPrefsExtend.SetString(FloorKey, "");
    }

    public void LevelEnter()
    {
        if (CurrentLocation.Instance is not { CurLocation: { } pin, Destination: null }) return;
        var mark = pin.Object.Child("ButtonEnterLocation")!.Need<HardandSceneNameOnBtn>();
        pin.Object.Get<LocationReloader>()?.TimeEnterWthrite();
        if (!pin.configuration.NamesSomebody) OpenMap.NameEntered(mark.nameLocation, pin.configuration.NameTerm);
        GameManager.Instance!.difficulty = mark.difficulty;
        // The stored floor counts only while its flag is set and the catalogue knows the scene;
        // then comes the part from TravelWindow, and last the scene named on the pin's button.
        string floor = PlayerPrefsX.GetBool(GoesOnKey) ? PlayerPrefsExtend.GetString(FloorKey) : "";
        GameManager.Instance.LoadScene(Catalogue.SceneNames.Contains(floor) ? floor : TravelWindow.PartOf(pin.GetConfiguration) ?? mark.nameLocation);
    }

    protected override void SwitchedOn() => EventManager.StartListening(EnterEvent, LevelEnter);
    protected override void SwitchedOff() => EventManager.StopListening(EnterEvent, LevelEnter);
}
