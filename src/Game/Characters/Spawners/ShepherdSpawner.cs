using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Shows the shepherd until one of his quests has begun, and says two things when the hero walks into its volume.</summary>
public sealed class ShepherdSpawner : Component
{
    private const int FromLevel = 3;

    /// <summary>Off at first.</summary>
    public SceneObject Shepherd = null!;

    /// <summary>Quest ids.</summary>
    public string[] questsShepherd = [];
    public string firstMessage = "", secondMessage = "";

    protected override void Started() => StartRoutine(Appear());

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Get<PlayerMainCharacterController>() == null) return;
        QuestWindows.Alert?.ShowAlert(Translations.Find(firstMessage) ?? firstMessage);
        QuestWindows.Alert?.ShowAlert(Translations.Find(secondMessage) ?? secondMessage);
        Object.Need<Collider>().Enabled = false;
    }

    private IEnumerator<Wait> Appear()
    {
        yield return Wait.Frame;
        if (questsShepherd.Any(SpawnerQuests.IsKnown)) Object.Destroy();
        else if (GameManager.Instance?.LVL >= FromLevel) Shepherd.SetActive(true);
    }
}
