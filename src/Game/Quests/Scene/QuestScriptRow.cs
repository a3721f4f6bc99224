using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>One row of a script's table: steps that run in order. Objects that are unset or destroyed are skipped.</summary>
public sealed class QuestScriptRow
{
    private readonly QuestScript script;
    private readonly List<Step> steps = [];

    internal QuestScriptRow(QuestScript script, Occasion occasion, string message = "", string parameter = "")
    {
        this.script = script;
        When = occasion;
        Message = message;
        Parameter = parameter;
    }

    internal enum Occasion { Created, Started, Message, HeroEntered }

    /// <summary>The message that it waits for; empty in other rows.</summary>
    public string Message { get; }
    public string Parameter { get; }

    /// <summary>What it reads, starts and sends, for the content check.</summary>
    public List<QuestReference> References { get; } = [];
    public List<string> Starts { get; } = [];
    public List<string> Sends { get; } = [];

    internal Occasion When { get; }

    /// <summary>The rest of the row runs only when the test holds.</summary>
    public QuestScriptRow If(QuestTest test)
    {
        References.AddRange(test.References);
        return Then(new(Test: test));
    }

    public QuestScriptRow If(Func<bool> test) => If(new QuestTest(test));

    /// <summary>
    /// The rest of the row runs after so much game time, unless the script is destroyed before. The next rows don't wait.
    /// What is skipped of a cut scene that is playing by then counts as passed.
    /// </summary>
    public QuestScriptRow Wait(float seconds) => Then(new(Seconds: seconds));

    /// <summary>No further row runs on this occasion.</summary>
    public void Stop() => Then(new(Stops: true));

    public QuestScriptRow Do(Action action) => Then(new(action));

    public QuestScriptRow Show(params SceneObject?[] things) => ForEach(things, thing => thing.SetActive(true));

    public QuestScriptRow Hide(params SceneObject?[] things) => ForEach(things, thing => thing.SetActive(false));

    public QuestScriptRow Destroy(params SceneObject?[] things) => ForEach(things, thing => thing.Destroy());

    /// <summary>Destroys the script's object at the end of the frame; the rows below still run.</summary>
    public QuestScriptRow DestroySelf() => Do(() => script.Object.Destroy());

    /// <summary>Plays a state of the first animator on or below that object, or else the script's own.</summary>
    public QuestScriptRow Play(string state, SceneObject? on = null) =>
        Do(() => (on ?? script.Object).OrNone()?.GetInChildren<Animator>()?.Play(state));

    /// <summary>Whether the hero can use, or talk to, what stands on or below that object.</summary>
    public QuestScriptRow Usable(SceneObject? thing, bool isUsable = true) => ForEach([thing], found =>
    {
        if (found.GetInChildren<InteractionObject>() is { } interaction) interaction.CanInteract = isUsable;
    });

    /// <param name="text">"Message", "Message:Parameter" or "Message:Parameter:Value".</param>
    public QuestScriptRow Send(string text)
    {
        Sends.Add(text);
        return Do(() => QuestBus.Send(script, text));
    }

    /// <summary>Starts the quest, unless the journal holds it in any state.</summary>
    public QuestScriptRow Add(string questId)
    {
        Starts.Add(questId);
        return About(new(questId), () => MiniQuestsController.Instance?.AddQuest(questId));
    }

    /// <summary>Starts the quest, also one that has failed.</summary>
    public QuestScriptRow Give(string questId)
    {
        Starts.Add(questId);
        return About(new(questId), () => new LaunchQuestQuestAction(questId).Execute());
    }

    public QuestScriptRow Delete(string questId) => About(new(questId), () => QuestJournal.Instance?.DeleteQuest(questId));

    /// <summary>Sets those of these quests active that the journal holds as waiting to start.</summary>
    public QuestScriptRow Fix(params string[] questIds) => Do(() =>
    {
        foreach (string id in questIds)
            if (QuestJournal.Instance?.FindQuest(id) is { State: QuestState.WaitingToStart } quest) quest.SetState(QuestState.Active);
    });

    public QuestScriptRow SetNode(string questId, string nodeId, QuestNodeState state) =>
        About(new(questId, nodeId), () => QuestJournal.Instance?.FindQuest(questId)?.GetNode(nodeId)?.SetState(state));

    public QuestScriptRow SetFlag(string key, bool value = true) => Do(() => PlayerPrefsX.SetBool(key, value));

    /// <summary>A line on the HUD.</summary>
    public QuestScriptRow Say(string term) => Do(() => Status.Instance?.AddQuestMessage(term));

    /// <summary>What only fits this very moment. Whoever is spoken to doesn't hear it afterwards.</summary>
    public QuestScriptRow Remark(string term) => Do(() => Status.Instance?.AddRemark(term));

    /// <summary>The notice with which the bag refuses something.</summary>
    public QuestScriptRow Refuse(string term) => Do(() => InventoryManager.langDatabase.collectionFull.Show("", "", Translations.Format(term)));

    public QuestScriptRow Alert(params string[] terms) => Do(() => QuestHelper.ShowAllert(terms));

    /// <returns>Whether the rows below it run too.</returns>
    internal bool Run(int from = 0)
    {
        for (int i = from; i < steps.Count; i++)
        {
            var step = steps[i];
            if (step.Stops) return false;
            if (step.Test is { Holds: false }) break;
            step.Action?.Invoke();
            if (step.Seconds is not { } seconds) continue;
            int next = i + 1;
            CutScene.Later(script, seconds, () => Run(next));
            return !steps[^1].Stops;
        }
        return true;
    }

    private QuestScriptRow About(QuestReference reference, Action action)
    {
        References.Add(reference);
        return Do(action);
    }

    private QuestScriptRow ForEach(SceneObject?[] things, Action<SceneObject> action) => Do(() =>
    {
        foreach (var thing in things)
            if (thing != null) action(thing);
    });

    private QuestScriptRow Then(Step step)
    {
        steps.Add(step);
        return this;
    }

    private readonly record struct Step(Action? Action = null, QuestTest? Test = null, float? Seconds = null, bool Stops = false);
}
