/*
 * Guides the hero to a vehicle with two arrows and remembers whether he has found it. Started
 * reads the stored flags, Frame waits until walking has been learnt and starts PointAtTheVehicle
 * once, and entering the zone ends the search. hintFindBus means that no more pointing is needed,
 * and busHintTimer that it is under way.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Tutorial;

/// <summary>A zone round a vehicle. One arrow points at it for half a minute once the hero can walk; another shows while he stands there.</summary>
public sealed class BusHint : Component
{
    private const string ZoneKey = "HintThree", FoundKey = "HintFindBus";
    private const float SecondsOfTheArrow = 30;

    private static readonly InstanceHolder<BusHint> only = new();

    private bool hintThree, hintFindBus;
    private Routine? busHintTimer;

    public SceneObject? HintArrow, BusArrow;

    public static BusHint? Instance => only.Value;

    protected override void Created() => only.Claim(this);

    protected override void Started()
    {
        hintFindBus = PlayerPrefsX.GetBool(FoundKey, true);
        // Has to come before the next read: while the vehicle is still to be found, the zone can't
        // count as finished.
        if (!hintFindBus) PlayerPrefsX.SetBool(ZoneKey, false);
        hintThree = PlayerPrefsX.GetBool(ZoneKey);
        HintArrow?.SetActive(false);
        BusArrow?.SetActive(!hintFindBus);
    }

    protected override void Frame()
    {
        if (hintFindBus || busHintTimer != null) return;
        if (PlayerMovementController.Instance is { bHint_Joystic_done: true } || PlayerPrefsX.GetBool("Hint_Joystic"))
            busHintTimer = StartRoutine(PointAtTheVehicle());
    }

    protected override void VolumeEntered(Collider other)
    {
        if (hintThree || HintArrow == null || BusArrow == null || other.Object.Tag != Traveller.Tag) return;
        // Stopped first, or a routine still in its opening second would switch the arrow on again.
        busHintTimer?.Stop();
        BusArrow.SetActive(false);
        PlayerPrefsX.SetBool(FoundKey, hintFindBus = true);
        HintArrow.SetActive(true);
        if (!PlayerPrefsX.GetBool("MiaQuestsOn", true)) PlayerPrefsX.SetBool("HintAttackStart", true);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (!hintThree && other.Object.Tag == Traveller.Tag) HintArrow.OrNone()?.SetActive(false);
    }

    private IEnumerator<Wait> PointAtTheVehicle()
    {
        yield return Wait.Seconds(1);
        BusArrow?.SetActive(true);
        Status.Instance?.AddQuestMessage("EventShowMessage/Message_FindTruck");
        yield return Wait.Seconds(SecondsOfTheArrow);
        BusArrow?.SetActive(false);
        busHintTimer = null;
        // Set in memory only, to keep Frame from starting over. FoundKey is stored on entering the
        // zone, so an unfound vehicle is pointed at again next time.
        hintFindBus = true;
    }
}
