using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hazards;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>Carries the hero to another part of the place: up a stair, down a rope, through a portal. A picture covers the way.</summary>
public sealed class ShiftHeroPosition : HeroTrigger
{
    private const float SecondsToGo = 1, SecondsToArrive = 1;

    private static readonly PerRun<int> reported = new(() => 0);
    private static readonly PerRun<Callbacks<Action>> changed = new(() => new());

    /// <summary>Where he arrives, and what he faces then.</summary>
    public SceneObject appearPosition = null!, lookAt = null!;

    /// <summary>Covers the screen meanwhile.</summary>
    public SceneObject? picture;
    public SpawnEnemyPortal? portalEffect;

    /// <summary>A trap near the arrival, which begins anew.</summary>
    public LazerHandler? lazer;

    /// <summary>The floor to which it leads.</summary>
    public int floorOnTrigger;

    /// <summary>Whether the hero is being carried at the moment.</summary>
    public bool isTrigger { get; private set; }

    /// <summary>The floor that was last reached.</summary>
    public static int floor
    {
        get => reported.Value;
        private set => reported.Value = value;
    }

    public static event Action AnotherFloor
    {
        add => changed.Value.Add(value);
        remove => changed.Value.Remove(value);
    }

    protected override void Started()
    {
        if (picture is null) Log.Error("Transition Picture is null!");
        else picture.SetActive(false);
    }

    protected override void HeroEntered()
    {
        if (isTrigger || Traveller.IsArriving || Traveller.Hero is not { } hero) return;
        isTrigger = true;
        portalEffect?.TeleporEffect();
        picture?.SetActive(true);
        InputManager.LimitPlayerInputTo(Object);
        StartRoutine(Move(hero));
        floor = floorOnTrigger;
        changed.Value.Call(listener => listener(), "The hero is on another floor");
    }

    /// <summary>Whatever hides it on the way, he is not left in between.</summary>
    protected override void SwitchedOff()
    {
        if (isTrigger) Arrived();
    }

    private IEnumerator<Wait> Move(SceneObject hero)
    {
        hero.Get<PlayerMovementController>()?.Stop();
        hero.Get<NavAgent>()?.Enabled = false;
        yield return Wait.Seconds(SecondsToGo);
        Traveller.Place(appearPosition.Position, lookAt);
        yield return Wait.Seconds(SecondsToArrive);
        Arrived();
        if (lazer != null) lazer.maxRangeValue = lazer.showTimeLazer;
    }

    private void Arrived()
    {
        isTrigger = false;
        picture.OrNone()?.SetActive(false);
        Traveller.Hero?.Get<NavAgent>()?.Enabled = true;
        InputManager.RemovePlayerLimitInput(Object);
    }
}

/// <summary>In a place with several floors: who falls is revived on the floor that he had reached.</summary>
public sealed class SaveFloorPosition : Component
{
    private const string FloorKey = "Bunker_03_floor";

    /// <summary>One for each floor, from the first.</summary>
    public SceneObject[] PlayerFloorSpawnPosition = [];

    protected override void SwitchedOn() => ShiftHeroPosition.AnotherFloor += Remember;

    protected override void SwitchedOff() => ShiftHeroPosition.AnotherFloor -= Remember;

    protected override void Started()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        hero.FlashlightState(true, false, 1);
        Log.Info($"Hero's light: {hero.HeroSpotlight?.Enabled}, flashlight: {hero.flashlight?.Enabled}");
    }

    private void Remember()
    {
        int floor = ShiftHeroPosition.floor;
        PlayerPrefsExtend.SetInt(FloorKey, floor);
        ApplyFloor();
        Log.Info($"PlayerSpawnPosition Saved On = {floor} floor");
    }

    private void ApplyFloor()
    {
        if (PlayerFloorSpawnPosition.ElementAtOrDefault(PlayerPrefsExtend.GetInt(FloorKey, 1) - 1) is not { } spot) return;
        LocationSettings.Instance?.PlayerSpawnPosition = spot;
        LocationSettings.Instance?.ReanimatePosition = spot;
    }
}
