namespace Tavrel.Content.Quests;

/// <summary>What the open place shows of the tasks: marks over their goals, what will be needed later, and plants that yield what is asked for.</summary>
internal sealed partial class QuestStage
{
    /// <summary>A step in a place below this one, above it or beside it marks the way there.</summary>
    private void MarkSteps(Quest quest)
    {
        var asked = new HashSet<QuestThing>(); // a mark for each question, not for each answer
        foreach (var node in quest.Nodes)
        {
            if (node is not { State: QuestNodeState.Active, Objective: Objective objective }) continue;
            if (objective is Objective.Answer answer && !asked.Add(answer.Thing)) continue;
            // A companion who waits is marked wherever the escort leads.
            bool isHere = objective is Objective.Escort || (node.Place ?? Scenes.Active.Name) == Scenes.Active.Name;
            if (isHere) MarkWhatItTakes(quest, objective);
            MarkGoal(quest, objective, isHere, WayTo(node.Place));
        }
    }

    /// <summary>The site of what is to be built, and boxes in which things for the task lie.</summary>
    private void MarkWhatItTakes(Quest quest, Objective objective)
    {
        if (objective is Objective.Build { Site: { } site })
        {
            marks.Add(QuestMarks.Over(site.Find, QuestUtilities.IconOf(quest)));
            BuildingCameraController.Instance?.site = site.Find();
        }
        foreach (var (item, name) in objective.Errands)
        {
            Vector3? Find() => WhereItLies(item, name);
            marks.Add(QuestMarks.Over(Find, QuestUtilities.SideIcon));
            errandPlaces.Add((Find, null));
        }
    }

    private void MarkGoal(Quest quest, Objective objective, bool isHere, Component? way)
    {
        if (isHere && objective.OneOfMany != null)
        {
            Goals.Add(new(quest, objective, () => objective.OneOfMany, isHere, IsOneOfMany: true));
            marks.Add(QuestMarks.OnTheMap(() => Target() == null ? objective.OneOfMany : null, quest));
        }
        if (objective is Objective.Reach { IsLed: true } || Target() == null) return;
        var mark = QuestMarks.Over(Target, QuestUtilities.IconOf(quest));
        QuestMarks.Name(mark, quest);
        marks.Add(mark);
        Goals.Add(new(quest, objective, Target, isHere || objective.BoxToOpen != null));
        errandPlaces.Add((ToUse, null));
        if (isHere && objective is Objective.Mend { Piece: { } piece } && piece.GetInChildren<BenchObject>() is { } bench && WorkInHand.On(bench) is { } repair)
            repairs.Add(repair);

        // A plant beside an enemy is no part of the task.
        Vector3? ToUse() => isHere && objective is Objective.Defeat or Objective.Hunt ? objective.BoxToOpen : Target();

        Vector3? Target() => objective.BoxToOpen ?? (isHere ? objective.Target : null) ?? way.OrNone()?.Position;
    }

    private static Component? WayTo(string? place)
    {
        if (place == null) return null;
        return World.FindAll<LocationTransition>().Find(way => way.moveToLocation?.sceneToLoad.ToString() == place)
            ?? (Component?)World.FindAll<LocationExit>().Find(way => way.SceneNameTo == place);
    }

    /// <summary>One thing in each place: what can be used comes before what is only seen.</summary>
    private static void ShowAhead()
    {
        const float Room = 1;
        var here = QuestBook.Stories.SelectMany(story => story.Things).OfType<QuestThing>().Where(thing => thing.Spot.IsHere).ToList();
        var taken = here.Select(thing => thing.Object).OfType<SceneObject>().Select(thing => thing.Position).ToList();
        foreach (var thing in here) thing.ShowAhead(place =>
        {
            if (taken.Exists(other => Vector3.Distance(other, place) < Room)) return false;
            taken.Add(place);
            return true;
        });
    }

    /// <summary>The trees, plants and rocks that yield what the hero is to bring or gather. They are green on the map, unless he has no tool for them.</summary>
    private static void MarkSources()
    {
        uint[] wanted = [.. QuestBook.Stories.Select(story => story.Running).OfType<Quest>().Where(quest => quest.State == QuestState.Active)
            .SelectMany(quest => quest.Nodes).Where(node => node.State == QuestNodeState.Active).SelectMany(node => node.Objective switch
            {
                Objective.Gather gather => [gather.Item],
                Objective.Collect or Objective.Use or Objective.Answer => ((Objective)node.Objective).Needs
                    .Where(set => QuestItems.Count((int)set.item) < set.amount),
                _ => Enumerable.Empty<ItemSet>(),
            }).Select(set => (uint)set.item)];
        foreach (var thing in LocationSettings.Instance?.Interactables ?? [])
        {
            thing.IsSought = Array.Exists(wanted, thing.Gives);
            if (thing.Object.Get<MapMarker>() is not { } marker) continue;
            if (thing.IsSought && PlayerMainCharacterController.Instance?.CanGetToolFor(thing) != false) marker.SetGreenColorMarkerToQuest();
            else marker.ResetColorMarkerToQuest();
        }
    }

    /// <summary>None once it has been taken out.</summary>
    public static Vector3? WhereItLies(ItemName item, string box) =>
        BoxTriggerCache.Instance.FindByUniqueName(box) is { } holder && holder.ExistItem((int)item) ? holder.Position : null;

    /// <summary>A mark may go on to another thing, such as the bench on which something has just been done. The use key is for the one with the mark.</summary>
    private void FollowErrands()
    {
        if (errandPlaces.Exists(static place => place.At is { } before && place.Find() is { } now && Vector3.Distance(before, now) > AtTheMark)) PutAllFirst();
    }

    private void PutAllFirst()
    {
        ForgetErrands();
        for (int i = 0; i < errandPlaces.Count; i++)
        {
            var (find, before) = errandPlaces[i];
            errandPlaces[i] = (find, find() ?? before);
            if (errandPlaces[i].At is { } place) PutFirst(place);
        }
    }

    private void ForgetErrands()
    {
        foreach (var errand in errands) errand.IsErrand = false;
        errands.Clear();
    }

    /// <summary>What is to be used there comes before whatever else lies about, even if somebody has fallen beside it.</summary>
    private void PutFirst(Vector3 place)
    {
        float Away(InteractionObject thing) => Vector3.Distance(thing.Position, place);
        List<InteractionObject> near =
            [.. (LocationSettings.Instance?.Interactables ?? []).Where(thing => thing != null && Away(thing) <= AtTheMark && !IsInRepair(thing))];
        foreach (var thing in near.Where(thing => Away(thing) <= near.Min(Away) + OfOneThing))
        {
            thing.IsErrand = true;
            errands.Add(thing);
        }
    }

    private static bool IsInRepair(InteractionObject thing) => thing is BenchObject && thing.Object.GetInChildren<WorkInHand>() != null;
}
