using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>What the scripts of the Shepherd's quest share.</summary>
public abstract class ShepherdScript : QuestScript
{
    protected const string RiftGuardian = "Main_RiftGuardian";

    /// <summary>The two quests that replace lost Brew are no longer needed.</summary>
    protected static void DropSupplyQuests(QuestScriptRow row) => row.Delete("Optional_InventoryControl").Delete("Optional_TopOfEvolution");
}

/// <summary>The shepherd's bell is heard while his quest is active.</summary>
public sealed class ShepherdSoundTrigger : ShepherdScript
{
    public SceneObject? soundParent, soundObject;
    public string QuestMessage = "";

    protected override void Describe()
    {
        AtStart.If(Journal(RiftGuardian).Active).Show(soundParent);
        OnHeroEnter.Show(soundObject);
        On(QuestMessage).Hide(soundParent);
    }
}

public sealed class ShepherdTimelineActivator : ShepherdScript
{
    public const string SecondIsOver = "SecondTimelineMessage";
    public const float SecondLasts = 10;

    public string QuestID = RiftGuardian, QuestMessage = "", SecondMessage = "", ThirdMessage = "";

    /// <summary>The term that is said after the third message.</summary>
    public string secondMessage = "";
    public SceneObject? firstTimeline, secondTimeline;

    /// <summary>Shown to a hero who left during the second cut scene.</summary>
    public SceneObject? message;

    protected override void Describe()
    {
        AtStart.If(Journal(QuestID).At("SecondTimeline")).Show(message);
        On(QuestMessage).Show(firstTimeline);
        On(SecondMessage).Show(secondTimeline).Wait(SecondLasts).Send(SecondIsOver);
        On(ThirdMessage).Wait(SecondLasts + 0.5f).Alert(secondMessage);
    }
}

/// <summary>Shows a letter until its note has been read.</summary>
public sealed class ShepherdLetterController : QuestScript
{
    public SceneObject? letter;
    public int NoteId;

    protected override void Describe() => AtStart.If(() => !PlayerPrefsX.GetBool("NoteStatus_" + NoteId)).Show(letter);
}

/// <summary>Lets the bridge and its boss begin anew.</summary>
public sealed class ShepherdLocationCleaner : QuestScript
{
    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Do(() => LocationSaver.ClearSave(SceneName.Final_boss_fight_on_the_bridge));
}

public sealed class ShepherdQuestHelper : ShepherdScript
{
    public string FirstQuestMessage = "";

    protected override void Describe() => DropSupplyQuests(On(FirstQuestMessage));
}

public sealed class ShepherdQuestCleaner : ShepherdScript
{
    protected override void Describe() => DropSupplyQuests(AtStart.If(Journal(RiftGuardian).Successful));
}
