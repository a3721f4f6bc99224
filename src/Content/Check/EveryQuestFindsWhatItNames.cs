/*
 * Gathers first and judges afterwards, because a message or a quest's start may come from any
 * place or any other quest. Check enters each place of the atlas, where Visit notes what the
 * scripts there send and start and reports what is wrong with the place itself. It then adds what
 * the quests and the game's own code contribute, and only with sent and started complete does
 * Faults go through the stories. Faults therefore can't be called earlier without reporting quests
 * that nothing seems to start.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Tavrel.Content.Check;

/// <summary>
/// The places, spots, people and templates of each quest exist, as do the quests and nodes that scripts name; somebody starts each quest
/// that waits for a script, somebody sends each message that a step waits for, and all has its words.
/// </summary>
public sealed class EveryQuestFindsWhatItNames : Rule
{
    /// <summary>
    /// Both sets grow through the whole run and are never emptied between places.
    /// </summary>
    private readonly HashSet<string> sent = [], started = [JillWantsOne.Template.questID];
    /// <summary>
    /// Belongs to the place being visited: Visit replaces it each time the handler runs.
    /// </summary>
    private HashSet<string> residents = [];

    public override IEnumerable<Fault> Check()
    {
        List<Fault> faults = [];
        // AddRange runs Visit to its end here. Visit is an iterator, so without that its additions
        // to the two sets wouldn't happen.
        foreach (var place in Atlas.Places) faults.AddRange(Visit(place.Scene));
        foreach (var part in QuestBook.Stories.SelectMany(story => story.Definition.Parts))
        {
            if (part is MessageQuestAction message) sent.Add(message.Text);
            if (part is LaunchQuestQuestAction launch) started.Add(launch.QuestID);
        }

        sent.UnionWith(QuestBook.Stories.SelectMany(story => story.Things).OfType<QuestExtra>().SelectMany(extra => extra.Sends));
        started.UnionWith(TonysLine.Line.questList.Select(essence => essence.quest));

        var literals = TextsInCode();
        foreach (var story in QuestBook.Stories)
            faults.AddRange([.. Faults(story, literals).Select(text => Fault.In(story.GetType(), text)), .. QuestWords.Check(story)]);
        return faults;
    }

    /// <summary>The texts in the game's own code, up to their first colon: among them are the messages that it sends.</summary>
    private static HashSet<string> TextsInCode()
    {
        using var file = new PEReader(File.OpenRead(typeof(GameManager).Assembly.Location));
        var reader = file.GetMetadataReader();
        HashSet<string> texts = [];
        // Offset 0 of the string heap holds its empty entry, so the walk begins at 1. All pieces
        // between colons are kept: "Door:Cellar" gives both "Door" and "Cellar", which lets a
        // message and its parameter be looked up apart.
        for (var handle = MetadataTokens.UserStringHandle(1); !handle.IsNil; handle = reader.GetNextHandle(handle))
            texts.UnionWith(reader.GetUserString(handle).Split(':'));
        return texts;
    }

    /// <summary>The keys of all that it puts into places or sends by mail.</summary>
    private static IEnumerable<string> Templates(QuestStory story) =>
    [
        .. story.Things.OfType<QuestBox>().Select(box => box.Container),
        .. story.Things.OfType<QuestFoes>().SelectMany(group => group.Foes).SelectMany(foe => Bestiary.Tiers.Select(foe.Key)),
        .. story.Definition.Parts.OfType<InstantiateQuestAction>().Select(action => action.ResourcePath),
        .. story.Definition.Parts.OfType<SendLootByMailQuestAction>().Select(action => action.LootTable),
    ];

    private IEnumerable<string> Faults(QuestStory story, HashSet<string> literals)
    {
        var quest = story.Definition;
        var scenes = story.Things.Select(thing => thing.Spot.Scene).OfType<SceneName>().Select(scene => GameManager.Scenes[scene]);
        // Places come both from the steps and from the things that the story puts somewhere.
        // Things without a scene drop out.
        HashSet<string> places = [.. quest.Nodes.Select(node => node.Place).OfType<string>(), .. scenes];
        foreach (string place in places.Where(place => !Atlas.Knows(place))) yield return $"there is no place {place}";
        // A spot on the chart that lists quests needs at least one of them to be this story or one
        // that comes before it. Spots that list none are free to use.
        foreach (var place in Chart.Spots.Where(spot => spot.Quests.Length > 0 && places.Contains(GameManager.Scenes[spot.Scene])))
            if (!Before(story).Any(place.Quests.Contains)) yield return $"{place.Scene} may not be on the map yet";

        foreach (string key in Templates(story).Where(key => !Catalogue.Has(key))) yield return $"the catalogue has no {key}";

        foreach (string other in quest.Parts.OfType<LaunchQuestQuestAction>().Select(launch => launch.QuestID).Append(story.After).OfType<string>())
            if (QuestBook.Find(other) == null) yield return $"there is no quest {other}";
        if (quest.Labels.Count == 0) yield return "it doesn't say how it starts";
        // Either a gathered start or the quest's id as a literal in the code will do.
        if (story.Start == QuestStart.Script && !started.Contains(story.Id) && !literals.Contains(story.Id)) yield return "nothing starts it";

        foreach (var waiting in quest.Parts.OfType<MessageQuestCondition>())
        {
            // Any one of three proofs is enough. The message stands in the code as a literal,
            // whatever its parameter; or it is the story's own id and the parameter is such a
            // literal; or a gathered text, once parsed, matches message, parameter and value
            // together.
            bool isNamed = literals.Contains(waiting.Message);
            bool isOwnStep = waiting.Parameter.Length > 0 && waiting.Message == story.Id && literals.Contains(waiting.Parameter);
            bool isSent = sent.Any(text => QuestMessage.Parse(null, text).Matches(waiting.Message, waiting.Parameter, waiting.Value));
            if (!isNamed && !isOwnStep && !isSent) yield return $"nothing sends {waiting.Message}:{waiting.Parameter}";
        }
    }

    /// <summary>The quest, and those that must be done before it.</summary>
    private static IEnumerable<string> Before(QuestStory story)
    {
        // Starts with the story itself and follows After backwards. An unknown id merely ends the
        // walk, as Faults reports it by itself. The chain must not form a circle, since only its
        // end stops the loop.
        for (var quest = story; quest != null; quest = quest.After is { } before ? QuestBook.Find(before) : null) yield return quest.Id;
    }

    private IEnumerable<Fault> Visit(SceneName scene)
    {
        string name = GameManager.Scenes[scene];

        // Scripts are read as the scene is built, before any has destroyed itself.
        List<QuestScriptRow> rows = [];
        // The handler fills rows, residents and the two sets while Enter loads the scene, so they
        // can be read only after Enter has returned.
        Enter(name, prepare: () => LocationLoader.NextSceneLoaded += _ =>
        {
            rows.AddRange(World.FindAll<QuestScript>(inactiveToo: true).SelectMany(script => script.Rows));
            sent.UnionWith(World.FindAll<SendMessageOnApplyInteraction>(inactiveToo: true).SelectMany(reaction => reaction.sendMessages));
            started.UnionWith(World.FindAll<LetterObjectWithQuest>(inactiveToo: true).Select(letter => letter.firstQuestt));
            started.UnionWith(World.FindAll<QuestStartOnApplyInteraction>(inactiveToo: true).SelectMany(reaction => reaction.questsStart));
            started.UnionWith(World.FindAll<BaseEventOnApplyInteraction>(inactiveToo: true).SelectMany(reaction => reaction.questsStart));
            started.UnionWith(World.FindAll<QuestGiverBase>(inactiveToo: true).SelectMany(giver => giver.QuestIds));
            residents = [.. World.FindAll<InteractionObject>(inactiveToo: true).SelectMany(thing => Names(thing.Object))];
        });
        sent.UnionWith(rows.SelectMany(row => row.Sends));
        foreach (string message in rows.Select(row => row.Message).Where(message => message.Contains(':')).Distinct())
            yield return Fault.InScene(name, $"a script listens to {message}, which is a message with its parameter, so it never hears it");
        started.UnionWith(rows.SelectMany(row => row.Starts));
        // References with no quest id are skipped, and one without a node asks only that the quest
        // exists.
        foreach (var (id, node) in rows.SelectMany(row => row.References).Distinct().Where(reference => reference.QuestId.Length > 0))
            if (QuestDatabase.FindAnywhere(id) is not { } quest)
                yield return Fault.InScene(name, $"a script names the quest {id}, which doesn't exist");
            else if (node != null && quest.GetNode(node) == null)
                yield return Fault.InScene(name, $"a script names the node {node}, which {id} lacks");

        // The gates are switched off before the navigation is refreshed, so the walks below are
        // judged without them.
        foreach (var gate in World.FindAll<NavGate>()) gate.Enabled = false;
        NavQuery.Refresh();
        var hero = PlayerMainCharacterController.Instance!.Position;
        foreach (var story in QuestBook.Stories)
        {
            foreach (var resident in story.Things.OfType<QuestResident>().Where(thing => thing.Spot.Scene == scene))
                if (!residents.Contains(resident.Name)) yield return Fault.In(story.GetType(), $"{name} has nothing usable called {resident.Name}");
            // A spot that isn't fixed has no single place to walk to and is left out.
            foreach (var spot in story.Spots.Where(spot => spot.Scene == scene && spot.IsFixed))
                if (spot.Find() is not { } place || !Spot.IsReachable(hero, place))
                    yield return Fault.In(story.GetType(), $"the hero can't walk to {spot.Point ?? spot.Ground.ToString()} in {name}");
        }
    }

    /// <summary>
    /// The thing's own name and those of all its parents up to the root, so a quest may name a
    /// resident by any object above the part that can be used.
    /// </summary>
    private static IEnumerable<string> Names(SceneObject? thing) => thing == null ? [] : [thing.Name, .. Names(thing.Parent)];
}
