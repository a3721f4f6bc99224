using Tavrel.Game.Characters;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Quests;

/// <summary>Shows alerts one at a time and text by text. It outlives the scenes, and so does its queue.</summary>
public sealed partial class QuestAlertUI : Component, IQuestAlertWindow, IQuestListener
{
    public const string HIDE_ALLERT_MESSAGE = "HideAlert";

    private const float SecondsBetweenChecks = 0.3f, SecondsToClose = 0.5f, SecondsToQuestCheck = 5, SecondsAfterFilm = 1;

    /// <summary>So long he stands idle before he is told of a task that nobody has asked him about.</summary>
    private const float SecondsOfRest = 1.5f;

    private const float SecondsBetweenLooks = 0.1f;

    private static readonly InstanceHolder<QuestAlertUI> only = new();

    private List<SpokenLine> lines = [];
    private List<ButtonContent> buttons = [];
    private Quest? quest;
    private string told = "";
    private Routine? question;
    private int begun;
    private float timer;
    private double waitingSince;

    /// <summary>What is shown stops nobody.</summary>
    private bool isPassing;

    public ConversationView view = null!;

    public static QuestAlertUI? Instance => only.Value;

    public Attention Attention { get; } = new();

    public List<AlertMessage> alertMessagesList { get; } = [];

    /// <summary>How many talks there have been, with those that wait.</summary>
    public int Talks => begun + alertMessagesList.Count + later.Count;

    /// <summary>An alert is on the screen, or still closing.</summary>
    public bool isShowed { get; private set; }

    /// <summary>-1 while no alert is shown.</summary>
    public int indexCurrentTextDialogue { get; private set; } = -1;

    /// <summary>A talk holds the player.</summary>
    public bool IsVisible => indexCurrentTextDialogue >= 0 && !isPassing;

    /// <summary>The hero talks to somebody who isn't here.</summary>
    public bool IsByRadio => IsVisible && view.IsByRadio;

    /// <summary>Those who have a part in what is said now.</summary>
    public IEnumerable<TypeCharacter> Speakers => lines.Select(line => line.Speaker).Where(speaker => speaker != TypeCharacter.Hero);

    /// <summary>Whose line is shown; none while nothing is.</summary>
    public TypeCharacter? Speaker => IsVisible ? lines[indexCurrentTextDialogue].Speaker : null;

    /// <summary>The quest for whose sake this is said.</summary>
    public Quest? About => IsVisible ? quest : null;

    /// <summary>The step whose words are being said.</summary>
    public QuestNode? Step => IsVisible ? shown?.contents.FirstOrDefault()?.Node : null;

    /// <summary>Somebody goes on after the line that is shown, in the same breath.</summary>
    private bool HasMore => indexCurrentTextDialogue + 1 < lines.Count
        || alertMessagesList is [{ questID.Length: > 0 } more, ..] && !IsRemark(more) && (IsSameTalk || IsAnswer(more));

    /// <summary>These are the first words of their quest, which nobody has offered before.</summary>
    private bool IsOpening => quest is { OfferContents.Count: 0 } && shown is { IsOpening: true };

    /// <summary>The bag is on its way before it is on top.</summary>
    public static bool IsWindowOpen => QuestWindows.IsAnyVisible || InterfaceSystem.Current.Focus.TopWindow != null
        || InventoryWindow.Instance is { window.isVisible: true } || OfferController.Instance is { CountActivePopup: > 0 };

    /// <summary>The player looks at a window, and would miss what is shown behind it: a line, a film, the night. A small find leaves the world in sight.</summary>
    public static bool IsWorldCovered => IsWindowOpen && !QuestWindows.IsTalk && InventoryWindow.Instance is not { window.isVisible: true, ShowsFind: true };

    /// <summary>Whether the quest's next words are due and haven't begun yet.</summary>
    public bool IsAboutToTellOf(string questID)
    {
        foreach (var alert in alertMessagesList) if (alert.questID == questID) return true;
        return false;
    }

    public void ShowAlert(string questID, List<QuestContent> contents) => ShowAlert(questID, contents, isInPassing: false);

    /// <summary>What somebody says who has nothing for a task. With an enemy on his way to the hero, it is one short line that stops nobody.</summary>
    public void MakeSmallTalk(string questID, List<QuestContent> contents)
    {
        List<QuestContent> first = [.. contents.Take(1)];
        if (Attention.IsThreatened && SpokenLine.Of(first) is [{ Text.Length: <= LettersOfACall }]) ShowAlert(questID, first, isInPassing: true);
        else ShowAlert(questID, contents);
    }

    private void ShowAlert(string questID, List<QuestContent> contents, bool isInPassing)
    {
        if (contents is not [var first, ..] || IsWaiting(alertMessagesList) || IsWaiting(later)) return;
        TakeUp(questID); // his task goes on, so it has to begin first
        alertMessagesList.Add(new(questID, contents) { IsInPassing = isInPassing });

        bool IsWaiting(List<AlertMessage> alerts) => alerts.Exists(alert => ReferenceEquals(alert.contents.FirstOrDefault(), first));
    }

    public void ShowAlert(string message)
    {
        if (message.Length > 0) alertMessagesList.Add(new("", [], message));
    }

    /// <summary>The hero has spoken to somebody, who answers at once: what a talk leads to must not come before its words.</summary>
    public void ExpectAnswer() => Attention.ExpectAnswer();

    /// <summary>What somebody still has to say comes before he is handed anything: he may be about to ask for it.</summary>
    public void AfterWords(Action act)
    {
        question?.Stop();
        if (alertMessagesList.Count == 0 && !IsAtAFind) act();
        else question = StartRoutine(HearOut(act));
    }

    /// <summary>He looks for something on his own account, and ends that first.</summary>
    private bool IsAtAFind => !Attention.IsAsked && PlayerMainCharacterController.Instance is { IsDead: false, IsLooting: true };

    /// <summary>Shows the next text, or closes the alert after its last.</summary>
    public void Next()
    {
        if (IsVisible && indexCurrentTextDialogue + 1 < lines.Count)
        {
            ShowMessageDialogue(indexCurrentTextDialogue + 1);
            return;
        }
        Close(goesOn: true);
        GoOn();
        if (!IsVisible) ShowWhatWasMailed();
    }

    /// <summary>A finished task is worth a pause, and the next may be due, also if nobody has a word for it.</summary>
    void IQuestListener.Heard(QuestMessage message)
    {
        if (message is { Sender: Quest quest, Values: [string, nameof(QuestNodeState.True)] } && QuestUtilities.IsOfStory(quest)) Attention.GoOnWithTheStory();
        if (message is not { Sender: Quest { Title.Length: > 0 }, Values: [null, nameof(QuestState.Successful)] }) return;
        Attention.FinishTask();
        MiniQuestsController.Instance?.CheckRunQuestInvoke(SecondsToQuestCheck);
    }

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        QuestWindows.Alert = this;
        QuestBus.Listen(this, QuestMessages.StateChanged);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    protected override void Frame()
    {
        Attention.Follow(isTalking: IsVisible);
        StandAside();
        if (IsVisible) view.CloseBtn.Term = HasMore ? "Journal/GoOn" : "Journal/Done";
        if (isPassing && Attention.IsAsked && alertMessagesList.Count > 0) EndRemark(); // whoever is spoken to needn't wait for it
        if (isPassing && shown is { } remark && Status.Instance?.PassingTalk is { line.IsNoticed: true } && (IsPast(remark) || IsAboutToTell)) Close();
        if (!IsVisible) PutOff();
        if (CutScene.IsPlaying || CutScene.IsAhead) timer = IsNextOfTheFilm && !IsNextInPassing ? 0 : SecondsAfterFilm; // else the camera goes back to the hero first
        else timer -= GameTime.RealDelta;
        if (timer >= 0) return;
        if (alertMessagesList.Count == 0 || isShowed && (indexCurrentTextDialogue >= 0 || !IsSameTalk) || HasToWait || IsTooSoon)
        {
            waitingSince = GameTime.RealNow;
            if (Attention.IsInAFight) timer = SecondsBetweenChecks; // the words that wait are read anew each time
            return;
        }
        if (HasToPause(alertMessagesList[0]))
        {
            timer = SecondsBetweenLooks;
            return;
        }
        timer = SecondsBetweenChecks;
        ShowNextAlert();
    }

    private IEnumerator<Wait> HearOut(Action act)
    {
        var scene = Scenes.Active;
        while (alertMessagesList.Count > 0 || IsVisible || IsAtAFind)
        {
            if (!IsAtAFind && !Attention.IsThreatened) ExpectAnswer();
            yield return Wait.Frame;
        }
        if (Scenes.Active == scene && PlayerMainCharacterController.Instance is { IsDead: false }) act();
    }

    /// <param name="goesOn">In the same breath as the talk that has just ended.</param>
    private void ShowNextAlert(bool goesOn = false)
    {
        var alert = alertMessagesList[0];
        isPassing = !goesOn && IsRemark(alert);
        isAsked = goesOn || Attention.IsAsked;
        shown = alert;
        alertMessagesList.RemoveAt(0);
        begun++;
        foreach (var text in alert.contents.OfType<TextContent>()) text.Said?.Invoke();
        QuestUtilities.UpdateTagItemInventoryFromContents(alert.questID, alert.contents);
        (told, quest) = (alert.questID, alert.Quest);
        lines = alert.message.Length > 0 ? [SpokenLine.Read(Translations.Format(alert.message))] : alert.Lines;
        buttons = [.. alert.contents.OfType<ButtonContent>()];
        isShowed = true;
        if (isPassing)
        {
            indexCurrentTextDialogue = 0;
            view.Remember(lines[0]);
            Status.Instance!.PassingTalk!.Show(lines[0], quest?.Title ?? "", EndRemark, isNewTask: IsOpening);
            return;
        }
        if (lines.Count == 0)
        {
            Close();
            return;
        }
        view.Open(Next, byItself: !isAsked, afterAFight: FightWatch.IsHunted || (isAsked ? Attention.HasStruckSinceHeAsked : Attention.HasJustStruck));
        ShowOvertaken();
        ShowMessageDialogue(0);
    }

    private void ShowMessageDialogue(int index)
    {
        indexCurrentTextDialogue = index;
        view.Show(lines[index], Translations.Format("Journal/GoOn"));
        if (index < lines.Count - 1)
        {
            DialogueModelsNPC.Instance?.Expect(lines[index + 1]);
            return;
        }
        bool isTold = !alertMessagesList.Exists(next => next.questID.Length > 0 && next.questID == told);
        bool isBare = lines[index].IsGrave; // nobody counts biscuits over somebody's death
        view.ShowCard(isBare ? null : quest, isNew: lines.Exists(line => line.Prefix == MessagePrefix.Start) || IsOpening, isTold);
        view.ShowAnswers(buttons, Answer);
    }

    /// <summary>
    /// A remark that a talk or film has cut off before it was noticed is said after that, again in passing, unless the talk is about the same quest: then it goes on from it.
    /// </summary>
    private void EndRemark()
    {
        var remark = shown;
        bool isCutOff = remark is { questID.Length: > 0, IsInPassing: false } && LocationLoader.Instance is not { IsShown: true }
            && Status.Instance?.PassingTalk is { line: { IsNoticed: false, Object.IsActiveSelf: true } };
        Close();
        if (!isCutOff) return;
        view.TakeBack();
        begun--;
        if (Attention.IsAsked && IsAboutToTellOf(remark!.questID)) overtaken.Add(remark);
        else alertMessagesList.Insert(Attention.IsAsked && alertMessagesList.Count > 0 ? 1 : 0, remark! with { IsInPassing = true }); // whoever is spoken to goes first
    }

    private void Answer(ButtonContent button)
    {
        Close();
        Attention.Choose();
        button.Press();
    }

    /// <param name="goesOn">More may be said in the same breath, and no window comes between.</param>
    private void Close(bool goesOn = false)
    {
        MiniQuestsController.Instance?.CheckRunQuestInvoke(SecondsToQuestCheck);
        indexCurrentTextDialogue = -1;
        if (isPassing) Status.Instance?.PassingTalk?.Hide();
        Attention.EndTalk(isPassing);
        isPassing = false;
        view.Close();
        TypedBus.Send(NpcEvents.STOP_INTERACTION);
        if (!goesOn) ShowWhatWasMailed();
        After(SecondsToClose, () =>
        {
            QuestBus.Send(this, HIDE_ALLERT_MESSAGE);
            isShowed = indexCurrentTextDialogue >= 0;
        });
    }

    /// <summary>The story goes on at home, and would stop the hero again a minute later.</summary>
    private static bool BeginsNextPart(AlertMessage alert) => GameManager.Instance is { CurrentSceneName: SceneName.Home }
        && alert is { IsOpening: true, Quest: { } quest } && QuestUtilities.IsOfStory(quest);

    private static void ShowWhatWasMailed()
    {
        if (SendLootByMailQuestAction.lastLoot.Count > 0) OfferController.Open(ShowQuestRewardsToMail_Popup.Template);
    }

    /// <summary>
    /// What else a quest or a person has to say follows in the same breath, and so does what the talk has led to, or what there was to say of a step
    /// before it; at home also the next part of the story, unless the hero has something to do. Whoever has just been let go is not stopped again.
    /// </summary>
    private void GoOn()
    {
        PutOff();
        if (CutScene.IsAhead && !alertMessagesList.Exists(next => next.questID == told)) return;
        if (alertMessagesList is [{ IsOwnIdea: true }, ..]) return; // that strikes him once he is alone
        if (alertMessagesList is [{ questID.Length: > 0 } more, ..] && !HasToWait && (IsSameTalk || IsAnswer(more) || IsRemark(more) || BeginsNextPart(more)))
        {
            ShowNextAlert(goesOn: true);
            return;
        }
        if (alertMessagesList.Count > 0 || GameManager.Instance is not { CurrentSceneName: SceneName.Home } || HasToWait) return;
        MiniQuestsController.Instance?.CheckRunQuest();
        PutOff();
        if (alertMessagesList is [{ IsOwnIdea: false }, ..]) ShowNextAlert(goesOn: true);
    }
}
