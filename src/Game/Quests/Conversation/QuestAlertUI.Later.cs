using Tavrel.Game.Hero;

namespace Tavrel.Game.Quests;

/// <summary>The first words of a new task can wait until whoever has another has had some peace.</summary>
public sealed partial class QuestAlertUI
{
    /// <summary>So long at most, an errand waits for the story to come to a halt, and then for a breath after its last words.</summary>
    private const float MostSecondsForTheStory = 120;

    private readonly List<AlertMessage> later = [];

    /// <summary>The first words of a quest that nobody has offered are still to come.</summary>
    public bool HasYetToTell(Quest quest)
    {
        if (quest is not { State: QuestState.Active, OfferContents.Count: 0 }) return false;
        return alertMessagesList.Exists(Tells) || later.Exists(Tells);

        bool Tells(AlertMessage alert) => alert.questID == quest.Id && alert.IsOpening;
    }

    /// <summary>What a quest brings is told once somebody has said what it is for.</summary>
    public void AfterWordsOn(Quest quest, Action tell)
    {
        StartRoutine(HearThem());

        IEnumerator<Wait> HearThem()
        {
            do yield return Wait.Frame;
            while (IsVisible || IsAboutToTellOf(quest.Id) || HasYetToTell(quest));
            tell();
        }
    }

    /// <summary>The player has looked through his journal. What he has seen there for the first time is told as soon as he pauses.</summary>
    public void TellOfWhatIsListed() => TellSoon(later, static _ => true);

    /// <summary>The task goes on from the one that the hero has just done, and needn't wait until he has had some peace: by then he would be at it, or gone.</summary>
    public void TellSoonOf(string questID)
    {
        TellSoon(later, alert => alert.questID == questID, goesOn: true);
        TellSoon(alertMessagesList, alert => alert.questID == questID, goesOn: true);
    }

    private static void TellSoon(List<AlertMessage> alerts, Func<AlertMessage, bool> isMeant, bool goesOn = false)
    {
        for (int i = 0; i < alerts.Count; i++) if (isMeant(alerts[i])) alerts[i] = alerts[i] with { IsListed = true, GoesOn = goesOn };
    }

    /// <summary>The hero has spoken to somebody or read something, and this was to be said before: it would come in place of the answer.</summary>
    private bool IsBesideThePoint(AlertMessage alert) =>
        alert.Since < Attention.AskedSince - SecondsBetweenLooks && alert is { Lines.Count: > 0, IsAtHand: false };

    /// <summary>Whoever has been spoken to has something to say. Who else waits to be heard doesn't speak for him.</summary>
    public bool HasAnAnswer => alertMessagesList.Exists(IsAnswer);

    private bool IsAnswer(AlertMessage alert) => Attention.IsAsked && (!IsBesideThePoint(alert) || LeadsToTheAnswer(alert));

    /// <summary>The task begins with these words, and the answer belongs to it: said after that, they would make no sense any more.</summary>
    private bool LeadsToTheAnswer(AlertMessage alert) =>
        alertMessagesList.Exists(other => other != alert && other.questID == alert.questID && !IsBesideThePoint(other)) && alert.IsOpening;

    /// <summary>
    /// The first words of a task that has come up by itself, while the hero has another. Who has just spoken goes on at once, and so do the first days,
    /// and the story where it has come to a halt: errands don't hold it up.
    /// </summary>
    private bool CanWait(AlertMessage alert)
    {
        if (IsRemark(alert)) return false;
        bool isTooEarly = Attention.IsAsked ? IsBesideThePoint(alert) : IsTooEarlyFor(alert) && !Attention.HasJustChosen;
        if (!IsOverTheStory(alert) && (alert.IsListed || !isTooEarly) || alert.Quest is not { State: QuestState.Active, OfferContents.Count: 0 } about || !alert.IsOpening) return false;
        if (QuestSchedule.Current.IsOfFirstDays(alert.questID) || Speakers.Contains(alert.Lines[0].Speaker)) return false;
        if (alertMessagesList.Exists(other => other != alert && other.questID == alert.questID)) return false;
        return QuestJournal.Instance!.Quests.Any(other => other.State == QuestState.Active && other != about
            && !later.Exists(waiting => waiting.questID == other.Id)
            && (Attention.IsAsked || QuestUtilities.IsOfStory(other) || !QuestUtilities.IsOfStory(about)));
    }

    /// <summary>What strikes the hero about an errand that ends in this place, or about the story that goes on here, belongs here and not on the map.</summary>
    private static bool BelongsHere(AlertMessage alert) => alert is { IsThought: true, Quest: { } quest }
        && (QuestUtilities.IsOfStory(quest) ? GoesOnHere(quest) : quest.Nodes.Exists(static node => node.Place == Scenes.Active.Name));

    /// <summary>A step of the story has just been done. Nobody speaks up about anything else in the middle of that, nor right after its end.</summary>
    public static bool IsStoryUnderWay => Instance is { Attention.IsInTheStory: true };

    private bool IsOverTheStory(AlertMessage alert) =>
        !Attention.IsAsked && (!alert.GoesOn || Attention.IsCatchingBreath) && (GameTime.RealNow - alert.Since < MostSecondsForTheStory || Attention.IsCatchingBreath) && alert.Quest is { } about && !QuestUtilities.IsOfStory(about) && IsStoryUnderWay;

    private static bool GoesOnHere(Quest quest) => quest.Nodes.Exists(static node => node.State == QuestNodeState.Active && node.Place == Scenes.Active.Name);

    /// <summary>
    /// The story goes on sooner in the same place than elsewhere, and so does all else while he stands about: later it would stop him on his way.
    /// </summary>
    private bool IsTooEarlyFor(AlertMessage alert)
    {
        bool goesOnHere = alert.Quest is { } quest && QuestUtilities.IsOfStory(quest) && GoesOnHere(quest);
        return goesOnHere || Attention.SecondsAtRest >= SecondsOfRest ? Attention.IsCatchingBreath : Attention.IsAtPeace;
    }

    private static bool CanBeSaidHere(AlertMessage alert) =>
        alert.Place == null || PlayerMainCharacterController.IsInPlace && alert.Place == Scenes.Active.Name;

    private AlertMessage? Due
    {
        get
        {
            foreach (var alert in later) if (CanBeSaidHere(alert) && !IsOverTheStory(alert) && (alert.IsListed || !IsTooEarlyFor(alert))) return alert;
            return null;
        }
    }

    /// <summary>Such words wait apart, and keep nobody else waiting.</summary>
    private void PutOff()
    {
        Overtake();
        if (!Attention.IsAsked && Due is { } due) TakeUp(due.questID);
        while (alertMessagesList is [var next, ..] && CanWait(next))
        {
            alertMessagesList.RemoveAt(0);
            later.Add(BelongsHere(next) ? next with { Place = Scenes.Active.Name } : next);
        }
        if (!Attention.IsAsked || alertMessagesList.FindIndex(IsAnswer) is not (> 0 and var answer)) return;
        var first = alertMessagesList[answer];
        alertMessagesList.RemoveAt(answer);
        alertMessagesList.Insert(0, first);
    }

    private void TakeUp(string questID)
    {
        int index = later.FindIndex(alert => alert.questID == questID);
        if (index < 0) return;
        if (later[index].Quest is { State: QuestState.Active }) alertMessagesList.Add(later[index]);
        later.RemoveAt(index);
    }
}
