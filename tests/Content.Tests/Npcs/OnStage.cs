using Tavrel.Content.Tests.Quests;

namespace Tavrel.Content.Tests.Npcs;

/// <summary>The rehearsal's people and props in place of Home, with an active quest, and an ear for the messages of quests.</summary>
public abstract class OnStage : IDisposable, IQuestListener
{
    protected const string QuestID = Rehearsal.Name;

    private protected readonly Playthrough game = new(onDisk: true, furnish: () =>
    {
        Catalogue.AddScene("Home", _ => Rehearsal.Build(SceneName.Home));
        TestQuests.Define(QuestID);
    });

    protected OnStage() => TestQuests.Journal.StartQuest(QuestDatabase.FindAnywhere(QuestID));

    protected List<string> Heard { get; } = [];

    protected static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    protected static Quest Quest => TestQuests.Journal.FindQuest(QuestID)!;

    public void Dispose() => game.Dispose();

    void IQuestListener.Heard(QuestMessage message) => Heard.Add(message.ToString().TrimEnd(':'));

    protected void Listen(params string[] messages)
    {
        foreach (string message in messages) QuestBus.Listen(this, message);
    }

    protected static void Send(string message) => QuestBus.Send(null, message);

    /// <summary>Takes a step up to it from the south, and presses the use key.</summary>
    protected void Use(InteractionObject thing, float away = 1.2f)
    {
        game.PutHero(thing.GetObjectPoint.Position - new Vector3(0, 0, away));
        game.Steer(thing.GetObjectPoint.Position);
        game.Step();
        game.Halt();
        game.Until(() => Hero.interactionTarget == thing.Object && !Hero.IgnoresTaps, 3);
        game.Press(GameKeys.Interact);
    }

    protected void GoTo(SceneName scene)
    {
        LocationLoader.Instance!.LoadScene(scene);
        game.Arrive(GameManager.Scenes[scene]);
    }
}
