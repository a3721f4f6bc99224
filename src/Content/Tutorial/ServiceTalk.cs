namespace Tavrel.Content.Tutorial;

/// <summary>
/// Turns a talk with somebody who belongs to a place, not to one quest, into the message that scripts wait for. No talk ends in silence:
/// if neither a step nor a script has an answer, he says his idle line.
/// </summary>
internal sealed class ServiceTalk : SendMessageOnApplyInteraction
{
    private const float SecondsForAnAnswer = 0.3f;

    /// <summary>A task that ends beside him looks for the hero once a second, and then has its own words for him.</summary>
    private const float SecondsToBeFound = 1.1f, Beside = 5;

    private Routine? talk;

    public string IdleTerm = "";

    private bool IsHisPlaceWanted => QuestJournal.Instance?.ActiveQuests.Any(quest => quest.Nodes.Exists(node =>
        node is { State: QuestNodeState.Active, Objective: Objective.Reach { Target: { } goal } } && Vector3.Distance(goal, Position) < Beside)) == true;

    public override void OnApply()
    {
        int said = Status.Instance?.QuestMessagesAdded ?? 0;
        base.OnApply();
        talk ??= StartRoutine(Await(said));
    }

    private IEnumerator<Wait> Await(int said)
    {
        bool isAnswered = false;
        float patience = IsHisPlaceWanted ? SecondsToBeFound : SecondsForAnAnswer;
        for (float waited = 0; waited < patience && !isAnswered; waited += GameTime.RealDelta)
        {
            yield return Wait.Frame;
            isAnswered = QuestWindows.IsAnyVisible || OfferController.Instance is { CountActivePopup: > 0 }
                || Status.Instance?.QuestMessagesAdded != said;
        }
        if (!isAnswered) QuestHelper.ShowAllert(IdleTerm);
        talk = null;
    }

    protected override void SwitchedOff() => talk = null;
}

internal static class Residents
{
    /// <param name="name">Of his object, for <c>Resident</c>.</param>
    /// <param name="who">His name is Thing/ and this, his idle line Service_Talk/ and this.</param>
    /// <param name="message">Sent whenever he is spoken to.</param>
    public static SceneObject Answering(this SceneObject person, string name, string who, string message = "")
    {
        person.Name = name;
        person.Add<EnableIconNPC>();
        person.Add<NPC_InteractionObject>(talk => talk.NameTerm = "Thing/" + who);
        person.Add<ServiceTalk>(talk =>
        {
            talk.sendMessages = [message];
            talk.IdleTerm = "Service_Talk/" + who;
        });
        return person;
    }
}
