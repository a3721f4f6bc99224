using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Locations;

/// <summary>Leads from an open place into one below it, such as a cave. The hero comes back to where he went in.</summary>
public sealed class LocationTransition : Passage
{
    public bool isTransitionActive = true;

    /// <summary>Where he will stand. Keep it outside of the volume.</summary>
    public SceneObject? returnPoint;
    public BaseMapLocationConfiguration? moveToLocation;

    public override bool IsOpen => IsActive && isTransitionActive && moveToLocation != null;
    public override string LeadsTo => moveToLocation == null ? "" : QuestUtilities.GetPlaceTerm(GameManager.Scenes[moveToLocation.sceneToLoad]) ?? "";

    protected override void Pass()
    {
        if (!isTransitionActive || moveToLocation == null || LocationLoader.Instance is { IsWorked: true }) return;
        var target = moveToLocation.sceneToLoad;
        if (!LevelGate.Lets(target)) return;
        PlayerPrefsExtend.SetInt("IsUndergroundLocation", 1);
        LocationManager.Instance?.SetReturnPointFrom(returnPoint.OrNone() ?? Object, moveToLocation.ReturnKey);
        GameManager.Instance?.SaveInventory();
        GlobalMap.GlobalMap.SetCurrentLocationInfo(GlobalMap.GlobalMap.GetCurrentLocationInfo());
        QuestBus.Send(this, target.ToString());
        string scene = GameManager.Scenes[target];
        if (GameManager.Instance is { } game) game.CurrentLocation = scene;
        LocationLoader.Travel(scene);
    }
}
