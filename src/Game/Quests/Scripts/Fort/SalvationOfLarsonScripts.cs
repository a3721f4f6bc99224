using Kestrin.General;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>Larson's cell in the fort. She has locked it from inside, and is too busy to talk until the hero has the key.</summary>
public sealed class SalvationOfLarsonQuestHelper : StageScript
{
    public const string Again = "LocationAgain";

    public string SecondQuestMessage = "";

    /// <summary>The cell as it is without her, and hers.</summary>
    public SceneObject? ussualDoor, eventDoor;
    public List<SceneObject> Blockers = [];

    protected override string EscapeMessage => "JaneLarson:Escaped";

    protected override void Describe()
    {
        LeaveUnlessRunning();
        AtStart.If(Staged.Active).Hide(ussualDoor).Show([.. Blockers]);
        StartingAt("Location").Show(eventDoor).Do(() => Mute(Object));
        StartingAt("PrisonReached", "JaneReached", "BarReached", "ClearBar", "GarageReached", "GetKey").Show(eventDoor).Do(() => Mute(Object))
            .SetNode(QuestID, Again, QuestNodeState.Active);
        StartingAt("Everybody", "OpenCage").Show(eventDoor).SetNode(QuestID, Again, QuestNodeState.Active);
        StartingAt("RescueLarson").SetNode(QuestID, Again, QuestNodeState.Active);

        On(QuestMessage).Play("Door_Open").Do(() => Mute(Object));
        On(SecondQuestMessage).Do(() => Object.GetInChildren<NPC_InteractionObject>()?.Open());
    }
}

/// <summary>Jane Larson comes along once the hero stands in the doorway of her cell.</summary>
public sealed class SalvationCageController : QuestScript
{
    public const string StartFollow = "Larson:StartFollow";

    private bool isHeroThere;

    protected override void Describe()
    {
        OnHeroEnter.Send(StartFollow);
        On(QuestMessages.StateChanged).Wait(0.5f).If(() => isHeroThere).Send(StartFollow); // he may not have moved since he opened it
    }

    protected override void VolumeEntered(Collider other)
    {
        isHeroThere |= other.Object.Get<Player>() != null;
        base.VolumeEntered(other);
    }

    protected override void VolumeLeft(Collider other) => isHeroThere &= other.Object.Get<Player>() == null;
}
