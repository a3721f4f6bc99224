/*
 * Sets up Old Station from the journal when the scene starts: which striker is present, whether
 * the bridge can be crossed, which traps are on and whether the guide's door volume works. The
 * scripts don't call each other; they meet only in the nodes of the quests they read. Most of the
 * work is done at the start, and only the strikers' script also answers messages during play.
 */
namespace Tavrel.Game.Quests;

/// <summary>The six strikers who went into Old Station: the one who is sought next is there.</summary>
public sealed class SearchForRebelsQuestHelper : StageScript
{
    public string SecondMessage = "";
    public SceneObject? FirstRebel, SecondRebel, ThirdRebel, FourthRebel, FifthRebel, SixthRebel, Bodies;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        StartingAt("FirstLocation", "FindFirstRebel").Show(FirstRebel);
        StartingAt("FindSecondRebel").Show(SecondRebel);
        StartingAt("FindBilly").Show(ThirdRebel);
        StartingAt("FindFourthRebel", "GiveFirstAid").Show(FourthRebel, Bodies);
        StartingAt("FindFifthNpc").Show(FifthRebel, Bodies);
        StartingAt("FindFifthNpcSecondLocation", "LastWords").Show(FifthRebel);
        StartingAt("DialogueSixthNpc", "FindSixthNpc").Show(SixthRebel);
        StartingAt("KillSixthNpc", "TalkWithObserver", "AgataDialogue").Show(FourthRebel);

        // ActivateAgrMessage goes out 3.8 seconds after QuestMessage, when LastMoments has let him
        // fall silent and start to fall.
        LastMoments(On(QuestMessage), FifthRebel).Send("ActivateAgrMessage");
        On(SecondMessage).Say("Event_Popup/SearchForRebelsAbandonedStation/message_000");
    }
}

/// <summary>The Tower's bridge, gas and radiation, by how far the guide's quest and the reactor's have come.</summary>
public sealed class StationCentreController : QuestScript
{
    public string FirstQuestID = "", SecondQuestID = "";
    public SceneObject? Bridge, Ladder, Obstacle, GasTrap, GasTrapSmall, RadiationTrap, FirstBuble, SecondBuble, BridgeBuble;

    /// <summary>
    /// Rows build on each other, so their order matters. With the guide's quest successful and the
    /// reactor's at EscapeFromStation, the first row closes the bridge, the next that applies turns
    /// on gas and radiation, and the reactor's row then opens the bridge and removes the gas. Moved
    /// to the end, the first row would close the bridge again.
    /// </summary>
    protected override void Describe()
    {
        JournalQuest guide = Journal(FirstQuestID), reactor = Journal(SecondQuestID);
        AtStart.If(guide.Absent | guide.Active | guide.Successful).Hide(Bridge, Ladder).Show(Obstacle);
        AtStart.If(guide.Active & guide.At("EscapeFromCentre", "EscapeFromLaboratory", "LastDialogue")).Show(FirstBuble, GasTrapSmall);
        ArmTraps(AtStart.If(guide.Successful).Show(SecondBuble));

        ArmTraps(During("SecondLocation", "FindComputer", "FindItemsForComputer", "RepairComputer"));
        ArmTraps(OpenBridge(During("ReachReactor", "FindItemsForReactor", "RepairReactor")));
        OpenBridge(During("LocationFirstAgain", "EscapeFromStation")).Hide(GasTrap).Show(RadiationTrap);
        OpenBridge(AtStart.If(reactor.Successful)).Hide(GasTrap).Show(SecondBuble, RadiationTrap);

        QuestScriptRow During(params string[] nodes) => AtStart.If(reactor.Active & reactor.At(nodes));
    }

    private void ArmTraps(QuestScriptRow row) => row.Show(FirstBuble, GasTrap, RadiationTrap);

    private QuestScriptRow OpenBridge(QuestScriptRow row) => row.Show(Bridge, Ladder).Hide(Obstacle, BridgeBuble);
}

/// <summary>The volume on its object works only once the guide's quest is over.</summary>
public sealed class StationGiudeDoorQuestController : QuestScript
{
    public string FirstQuestID = "";

    /// <summary>
    /// Only ever switches the collider off. In other states of the quest it stays as the scene has
    /// it, so it should be enabled there.
    /// </summary>
    protected override void Describe() =>
        AtStart.If(Journal(FirstQuestID).Absent | Journal(FirstQuestID).Active).Do(() => Object.Get<Collider>()?.Enabled = false);
}

/// <summary>Keeps the node "Item" active from the finding of the guide's things until he has them.</summary>
public sealed class StationGuideQuestHelper : QuestScript
{
    public string FirstQuestID = "";

    protected override void Describe()
    {
        var quest = Journal(FirstQuestID);
        // Must come first: once the deal is confirmed, FindItems is past as well, and without Stop
        // the next row would make the node active again.
        AtStart.If(quest.Active & quest.Past("ConfirmDeal")).SetNode(FirstQuestID, "Item", QuestNodeState.Inactive).Stop();
        AtStart.If(quest.Active & quest.Past("FindItems")).SetNode(FirstQuestID, "Item", QuestNodeState.Active);
    }
}
