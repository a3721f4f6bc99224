namespace Tavrel.Game.Quests;

/// <summary>The assistant who has strayed out, at the spot where he is lost. The volume is the way out.</summary>
public sealed class StrayedOutQuestHelper : StageScript
{
    public SceneObject? FirstAssistant, SecondAssistant;

    protected override string EscapeMessage => "AssistantEscaped";

    protected override void Describe()
    {
        AtStart.If(Staged.At("Location", "Find the Assistant", "Answer him", "Bring first aid and kit"))
            .Show(FirstAssistant).Hide(SecondAssistant).Stop();
        AtStart.If(Staged.At("Save the Assistant")).Hide(FirstAssistant).Show(SecondAssistant).Stop();
        AtStart.If(Staged.Successful).Hide(FirstAssistant, SecondAssistant);
    }
}

/// <summary>The striker who lives behind the bare wall, from the day on which he has been found to the day on which he leaves.</summary>
public sealed class TroglodyteQuestHelper : QuestScript
{
    /// <summary>The quest that finds him.</summary>
    public string quest_0 = "";

    /// <summary>The quest that brings him out.</summary>
    public string quest_1 = "";

    public SceneObject? FirstRebel, SecondRebel;

    /// <summary>What offers the second quest.</summary>
    public SceneObject? StartQuest;

    protected override void Describe()
    {
        var rescue = Journal(quest_1);
        var isFound = Journal(quest_0).Successful & !rescue.Active & !rescue.Successful;
        AtStart.If(isFound).Show(FirstRebel, StartQuest).Hide(SecondRebel).Stop();
        On(QuestMessages.StateChanged).If(isFound).Show(FirstRebel, StartQuest).Hide(SecondRebel);
        AtStart.If(rescue.At("Bring FirstAid", "Second item")).Show(FirstRebel).Hide(SecondRebel).Stop();
        AtStart.If(rescue.At("Escape from cave")).Hide(FirstRebel).Show(SecondRebel).Stop();
        AtStart.If(rescue.Successful).Hide(FirstRebel, SecondRebel);
    }
}

/// <summary>The cave has noticed. Its siren sounds from then on.</summary>
public sealed class EscapeFromCaveWithCamerasQuestHelper : QuestScript
{
    public const string Announced = "Event_Popup/RedIsForDanger4/bubble", SirenActivated = "SirenActivated";

    public string QuestMessage = "", SecondQuestMessage = "";
    public SceneObject? Siren;

    /// <summary>The siren calls this when it sounds.</summary>
    public void SendMessage() => QuestBus.Send(this, SirenActivated);

    protected override void Describe()
    {
        On(QuestMessage).Show(Siren);
        On(SecondQuestMessage).Show(Siren).Say(Announced);
    }
}
