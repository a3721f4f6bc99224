namespace Tavrel.Content.Quests;

/// <summary>One of the cast who is there to be talked to.</summary>
internal sealed class QuestPerson(QuestStory story, string name, Spot spot, TypeCharacter who, Bearing? bearing) : QuestThing(story, name, spot)
{
    public TypeCharacter Who => who;

    /// <summary>The message at which he gets on his feet, if he isn't.</summary>
    public string StandsUpAt { get; set; } = "";

    /// <summary>Whether no fallen enemy is seen round him while he speaks.</summary>
    public bool HasTheStage { get; set; }

    /// <summary>The step in which he gets his hands free, if he is tied until then.</summary>
    private string? freed;

    /// <summary>What he is called before he has told the hero his name, and the step in which he does.</summary>
    private (string Term, string Node)? stranger;

    /// <summary>Until then, his label says the term step/Who.</summary>
    public void TellsHisNameIn(Step step)
    {
        stranger = (Story.Term(step.Node.Id + "/Who"), step.Node.Id);
        step.OnDone(new CallQuestAction(_ => Interaction?.NameTerm = OwnName));
    }

    private string OwnName => "NPCs/" + Role.Of(who).NameKey;

    public void IsFreedIn(Step step)
    {
        freed = step.Node.Id;
        step.OnDone(new CallQuestAction(_ => Object?.GetsUp()));
    }

    protected override SceneObject? Make()
    {
        if (Locate(Name) is not { } place) return null;
        var person = Npc.Person(who, place, Spot.Turn, freed != null && new JournalQuest(Story.Id).Past(freed).Holds ? Bearing.Standing : bearing);
        if (StandsUpAt.Length > 0) person.Add<SimpleNpcAnimatorController>(script => script.QuestMessage = StandsUpAt);
        if (HasTheStage) person.Add<HasTheStage>();
        person.Add<NPC_InteractionObject>(talk =>
            talk.NameTerm = stranger is { } unknown && !new JournalQuest(Story.Id).Past(unknown.Node).Holds ? unknown.Term : OwnName);
        return person;
    }

    /// <summary>What he says between steps would be old news once all is done.</summary>
    protected override void Idle()
    {
        var between = Story.Lines(Name + "/Idle");
        bool isOver = between.Count == 0 || QuestUtilities.IsQuestSuccessful(Story.Id);
        if (isOver && Role.Of(who).SmallTalk is { Count: > 0 } talk) PassTheTime([new BodyContent(QuestHelper.NextOf(talk))]);
        else PassTheTime(between);
    }
}

/// <summary>
/// Somebody who has got up to follow the hero. From then on he keeps his own record in the quest, and comes along from place to place.
/// </summary>
/// <param name="template">One of <see cref="Followers"/>.</param>
/// <param name="nameKey">The key of the name over his health.</param>
/// <param name="person">Who he was until then, if he could be talked to.</param>
internal sealed class QuestCompanion(QuestStory story, string name, Spot spot, string template, string nameKey, QuestPerson? person = null)
    : Staged(story, spot)
{
    private const int LeastHealth = 150, HealthForEachLevel = 15;

    /// <summary>Where enemies strike harder, he stands as many blows as elsewhere.</summary>
    public static int HealthAt(int level) => Math.Max(LeastHealth, HealthForEachLevel * level);

    public string NpcId { get; } = $"{story.Id}.{name}";

    /// <summary>Him as a companion, if he is one in the open scene.</summary>
    public FollowerCharacterController? Follower => World.FindAll<FollowerCharacterController>().Find(follower => follower.npcID == NpcId);

    /// <summary>The scene in which he waits to be fetched, or null while he is with the hero.</summary>
    public string? WaitsIn
    {
        get
        {
            if (Story.Running is not { } quest || FollowerWhereabouts.Of(quest, NpcId) is not { } was)
                return Spot.Scene is { } scene ? GameManager.Scenes[scene] : null;
            if (was.isFollowing) return null;
            return was.scene;
        }
    }

    public override void Put()
    {
        if (Follower != null || FollowerWhereabouts.Of(Story.Running!, NpcId) != null) return;
        if ((person?.Object?.Position ?? Spot.Find()) is not { } place) return;
        var follower = Catalogue.Template(template)!.Copy(place, Euler.Of(Spot.Turn)).Need<FollowerCharacterController>();
        string[] idle = [.. Story.Lines(name + "/Idle").OfType<BodyContent>().Select(line => line.Term)];
        follower.SetQuestReference(Story.Running, NpcId, nameKey, HealthAt(Story.Level), FollowerCharacterController.FollowerDeathState.Injured,
            useRagdollOnDeath: true, savePosition: true, idle);
        bool isEscorted = Story.Running!.Nodes.Exists(node =>
            node is { State: QuestNodeState.Active, Objective: Objective.Escort escort } && escort.Companion == this);
        QuestBus.Send(this, isEscorted ? $"{NpcEvents.SET_NPC_FOLLOW_MAIN_CHARACTER}:{NpcId}" : $"{NpcEvents.SET_NPC_INTERACTABLE}:{NpcId}:0");
    }
}
