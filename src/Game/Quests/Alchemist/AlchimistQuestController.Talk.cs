using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>What the two say. Whether they have greeted is not stored.</summary>
public sealed partial class AlchimistQuestController
{
    /// <summary>How many stories there are. They are numbered from 0.</summary>
    private const int Stories = 6;

    /// <summary>From this story on, each has a second page, under its number doubled: 3 and 33.</summary>
    private const int FirstLongStory = 3;

    private bool alchemistGreetingShown, medicGreetingShown, alchemistStoryShown;

    public float chanceTalkStory = 0.5f;

    private string Terms => IsAlchemist ? "Alchemist/" : "Alchemist/Medic/";
    private ref bool IsGreeting => ref IsAlchemist ? ref alchemistGreetingShown : ref medicGreetingShown;

    /// <summary>The hero has come up to the counter. A greeting starts a request whenever none is running, so it is said at once.</summary>
    public void Alerts(TypeCharacter who)
    {
        character = who;
        if (IsGreeting)
        {
            if (IsAlchemist && !alchemistStoryShown && chanceTalkStory >= Chance.Unit) AclchemistStory();
            return;
        }

        IsGreeting = true;
        bool startsRequest = QuestStartTime == 0 || SupplyQuestState != SupplyQuestState.Active;
        string[] greeting = [.. Greeting(isFirst: QuestStartTime == 0, startsRequest).Select(term => Terms + term)];
        if (startsRequest) StartSupplyQuest(who, broadcastAlert: false);
        QuestAlertUI.Instance?.ExpectAnswer();
        ShowAllert(greeting, replace: startsRequest);
        if (IsAlchemist) saved.timeLastVizitAlchemist = TimeNow;
        Save();
    }

    /// <summary>One alert, with the current request in place of "{replace}".</summary>
    public void ShowAllert(params string[] terms) => ShowAllert(terms, replace: true);

    private static string RandomMessage(string prefix, int from, int below) => prefix + Chance.Range(from, below);

    private string[] Greeting(bool isFirst, bool startsRequest) => (IsAlchemist, isFirst, startsRequest) switch
    {
        (true, true, _) => ["Acquaintance_0", "Acquaintance_1", "Quest", "QuestPS"],
        (true, _, true) => [RandomMessage("Greeting_LuckyCatch_", 0, 4), "Quest"],
        (true, _, _) => [RandomMessage("Greeting_InTime_", 0, 4)],
        (false, true, _) => ["Greeting_0", "Quest", "QuestPS"],
        (false, _, true) => [RandomMessage("Greeting_", 1, 5), "Quest"],
        _ => [RandomMessage("Waiting_", 0, 2)],
    };

    private void ShowAllert(string[] terms, bool replace) => QuestHelper.ShowAllert(terms.Select(term => Translations.Find(term) ?? term)
        .Select(text => replace && text.Contains("{replace}") ? text.Replace("{replace}", ListToRead(isInLine: true)) : text));

    private void AclchemistStory()
    {
        int number = Chance.Range(0, Stories);
        string first = $"Alchemist/Story_{number}";
        ShowAllert(number < FirstLongStory ? [first] : [first, first + number], replace: false);
        alchemistStoryShown = true;
    }

    private void RemindOfVisit()
    {
        isVizitShown = true;
        Callers.Add(static () => QuestHelper.ShowAllert("Alchemist/Visit_Alchemist"), () => DayPassedFromLastVizit > DaysUntilMissed);
    }
}
