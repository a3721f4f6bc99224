namespace Tavrel.Content.Quests;

/// <summary>Where the story goes on while no main quest is active and none is due at Home: with whoever hands out the next, or at a later level.</summary>
internal static class StoryAhead
{
    /// <summary>The part that comes next. What can begin now goes before what the hero's level still holds back.</summary>
    public static QuestStory? Next
    {
        get
        {
            if (!QuestBook.HasGivers || MiniQuestsController.Instance is not { IsBetweenMainQuests: true }) return null;
            QuestStory? next = null;
            foreach (var story in QuestBook.Stories)
            {
                if (story.BeginsIn == null || story.After is { } before && !QuestUtilities.IsQuestSuccessful(before)) continue;
                if (story.Running is { State: not (QuestState.Failed or QuestState.Abandoned or QuestState.WaitingToStart) }) continue;
                if (next == null || LevelsAway(story) < LevelsAway(next)) next = story;
            }
            return next;
        }
    }

    /// <summary>The title of the main quest that comes next, at Home or elsewhere, and what the player is told of it.</summary>
    public static (string Title, string Where)? Announced
    {
        get
        {
            if (MiniQuestsController.Instance is { SendsHome: true, WaitingAtHome: { } waiting }) return (waiting.Title, Translations.Format("Quest/NextAtHome"));
            return Next is { } next ? (next.Definition.Title, Where(next)) : null;
        }
    }

    /// <summary>What the journal says of it before anybody has told of it.</summary>
    public static string? Summary
    {
        get
        {
            var next = MiniQuestsController.Instance is { SendsHome: true, WaitingAtHome: { } waiting } ? waiting : Next?.Definition;
            return next?[QuestState.Active].Journal.OfType<BodyContent>().FirstOrDefault()?.Text;
        }
    }

    /// <summary>Where that begins, and with whom.</summary>
    public static (SceneName? Place, TypeCharacter? Who) Beginning =>
        MiniQuestsController.Instance is { SendsHome: true, WaitingAtHome: not null } ? (SceneName.Home, null) : (Next?.BeginsIn, Next?.HandedOutBy);

    /// <summary>None while the hero's level holds it back.</summary>
    public static SceneName? Place => Next is { } next && LevelsAway(next) == 0 ? next.BeginsIn : null;

    /// <summary>Who hands it out, if the hero is in his place.</summary>
    public static Component? Giver => Next is { HandedOutBy: { } who } && IsHere ? World.FindAll<ISpeaker>().Find(one => one.IsKnownAs(who)) as Component : null;

    private static bool IsHere => Place is { } place && GameManager.Scenes[place] == Scenes.Active.Name;

    /// <summary>The door to it, or else the nearest way out; in the place itself whoever hands it out.</summary>
    public static Component? Way
    {
        get
        {
            if (Place is not { } place || PlayerMainCharacterController.Instance == null) return null;
            if (IsHere) return Giver;
            return World.FindAll<LocationTransition>().Find(way => way.moveToLocation?.sceneToLoad == place)
                ?? (Component?)Atlas.WayOut(GameManager.Scenes[place]);
        }
    }

    public static string Where(QuestStory story)
    {
        string words = Translations.Format(story.HandedOutBy == null ? "Quest/NextIn" : "Quest/NextWith");
        string place = QuestUtilities.NameAndWay(GameManager.Scenes[story.BeginsIn!.Value]) ?? "";
        string who = story.HandedOutBy is { } person ? Translations.Format($"NPCs/{person}NameColor") : "";
        words = Translations.Fill(words, ("place", place), ("who", who));
        if (LevelsAway(story) == 0) return words;
        string when = Translations.Fill(Translations.Format("Quest/FromLevel"), ("level", $"{story.Level}"), ("points", Figures.Grouped(ExperienceUntil(story.Level))));
        return words + " " + when;
    }

    private static int ExperienceUntil(int level)
    {
        var hero = GameManager.Instance!;
        float lacking = -hero.Experience;
        for (int reached = hero.LVL; reached < level; reached++) lacking += HeroLevels.ExperienceFrom(reached);
        return (int)MathF.Ceiling(lacking);
    }

    /// <summary>What has to be done before a main quest begins, and where.</summary>
    public static string? WhyLocked(string id)
    {
        if (QuestBook.Find(id) is not { } story) return null;
        var first = story;
        while (first.After is { } before && !QuestUtilities.IsQuestSuccessful(before) && QuestBook.Find(before) is { } earlier) first = earlier;
        string after = first == story ? "" : Translations.Fill(Translations.Format("Quest/OpensAfter"), ("task", first.Definition.Title)) + " ";
        string where = first.BeginsIn == null || first.Running is { State: QuestState.Active } ? "" : Where(first);
        return after + where is { Length: > 0 } words ? words.Trim() : null;
    }

    /// <summary>Whoever hands out a quest in talk asks for no level.</summary>
    private static int LevelsAway(QuestStory story) =>
        story.Start == QuestStart.Script ? 0 : Math.Max(0, story.Level - (GameManager.Instance?.LVL ?? 0));
}
