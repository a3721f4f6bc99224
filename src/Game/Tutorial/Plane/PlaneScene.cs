using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Tutorial;

/// <summary>Who is aboard follows from the cut scenes that have been seen.</summary>
public sealed class ActivateManager : Component
{
    public List<SceneObject> persons = [];

    /// <returns>Null for somebody who is always there.</returns>
    public static bool? IsShown(string name) => name switch
    {
        "Enemy_1" => !PlayerPrefsX.GetBool("firstStartKey", true),
        "Enemy_5" => Seen("secondCutScene"),
        "Enemy_6" or "Enemy_7" or "Enemy_8" => Seen("thirdCutScene"),
        "NPC_Rick_Wounded" or "MarinerCutScene" => Seen("marinerFightScene"),
        "NPC_Stewardess2" => Seen("thirdCutScene") && !Seen("stuardessGoodByeScene"),
        "Activator" => false,
        _ => null,
    };

    public void Show()
    {
        foreach (var person in persons)
            if (person.OrNone() is { } one && IsShown(one.Name) is { } state) one.SetActive(state);
    }

    protected override void Started() => Show();

    private static bool Seen(string scene) => PlayerPrefsX.GetBool(scene);
}

/// <summary>On a later visit the hero goes on from here, once he has been here.</summary>
public sealed class PlayerPositionOnStart : Component
{
    /// <summary>Set for whoever has come down the slide, with lessons or without.</summary>
    public const string LeftKey = "PlayerLeftPlane";

    private bool playerLeftPlane;

    protected override void Started()
    {
        playerLeftPlane = PlayerPrefsX.GetBool(LeftKey);
        if (playerLeftPlane) HeroSpawn.MoveTo(Object);
    }

    protected override void VolumeEntered(Collider other)
    {
        if (!playerLeftPlane && other.Object.Tag == Traveller.Tag) PlayerPrefsX.SetBool(LeftKey, playerLeftPlane = true);
    }
}

/// <summary>Puts the hero there when it is switched on.</summary>
public sealed class ShiftHero : Component
{
    public SceneObject shiftTransform = null!;
    public SceneObject? lookAt;

    protected override void SwitchedOn()
    {
        Traveller.Place(shiftTransform.Position, lookAt);
        PlayerMainCharacterController.Instance?.movementController.Stop();
    }
}

/// <summary>The last metres of the training. From here on the first days at home are those of whoever comes from the plane.</summary>
public sealed class ExitFromTutorial : Component
{
    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag) return;
        foreach (string flag in (string[])["NewTutorial", "NewTutorialOffsetRick", "NeedRequestForTraining"]) PlayerPrefsX.SetBool(flag, true);
        Log.Detail("NewTutorialActivated");
    }
}

/// <summary>Reports once that the hero has got out.</summary>
public sealed class TutorialSaveAnalytics : Component
{
    private const string ToldKey = "Tutorial_leave_airplane";

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag || GameAnaliticsManager.Instance is not { } analytics || PlayerPrefsX.GetBool(ToldKey)) return;
        analytics.Tutorial("exit from an airplane");
        PlayerPrefsX.SetBool(ToldKey, true);
    }
}
