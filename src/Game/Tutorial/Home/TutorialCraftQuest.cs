using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Tutorial;

/// <summary>Stands over the container of the first craft quest and sees that it can be opened. It also places a hero of level 1.</summary>
public sealed class TutorialCraftQuest : Component
{
    public SceneObject? PlayerNewSpawnPosition, PlayerNewSpawnPositionATV, PlayerNewSpawnLookAt;

    public void PlayerChangePosition()
    {
        if (PlayerMainCharacterController.Instance == null) return;
        if (PlayerPrefsX.GetBool("NewTutorialOffsetRick")) PlayerNewSpawnPosition = PlayerNewSpawnPositionATV;
        if (!PlayerMainCharacterController.IsArriving) HeroSpawn.MoveTo(PlayerNewSpawnPosition, PlayerNewSpawnLookAt);
    }

    protected override void Started() => StartRoutine(Begin());

    private IEnumerator<Wait> Begin()
    {
        if (GameManager.Instance?.LVL <= 1 && Preferences.Has("NewTutorial")) PlayerChangePosition();
        yield return Wait.Frame;
        yield return Wait.Seconds(1);
        if (Object.GetInChildren<ContainerObject>() is not { CanInteract: false } container) yield break;
        container.CanInteract = true;
        container.Save();
    }
}
