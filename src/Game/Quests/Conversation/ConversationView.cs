using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Quests;

/// <summary>What alerts and quest offers are shown in: the speaker, his line, the lines before it, the answers and the quest's card.</summary>
public sealed class ConversationView : Component
{
    private const int LinesRemembered = 80;

    /// <summary>The picture on an answer that agrees. The key that says yes everywhere gives it.</summary>
    private const string Yes = "check";
    private const string ByRadio = "Journal/ByRadio";

    /// <summary>How somebody is heard who speaks from another part of the place. The hero can't have spoken to him.</summary>
    public const string Calling = "Journal/Calling";
    private const float HeroSideShift = 600, GhostOpacity = .5f, EarshotInTalk = 7;

    /// <summary>
    /// Whoever has asked for words, or taps his way through them, may press this soon after they have appeared. All the same they stay until he
    /// could notice them.
    /// </summary>
    private const double TooSoon = 0.25;

    /// <summary>The same for words that come up by themselves: a press before this was for whatever was there before them.</summary>
    private const double SecondsToAnswer = 0.5;

    /// <summary>After a fight he may strike on for so long.</summary>
    private const double DeafToBlowsFor = 2.5;

    /// <summary>Whoever has turned the page with the use key may be in the middle of turning several, and the same key answers.</summary>
    private const double AnswersAfterTheUseKey = 1.2;

    /// <summary>
    /// Nobody has chosen before he could read what there is to choose, nor by the tap that was for one page more. Whoever taps on and on is heard in the end.
    /// </summary>
    private const double LettersInASecond = 60, MostSecondsToRead = 2.5;

    /// <summary>Words that come up by themselves may cross a key that opens a window.</summary>
    private const double SecondsToCross = 1;

    private const float PaleAnswers = .4f;

    private readonly List<SpokenLine> history = [];
    private SpokenLine? current;
    private double appearedAt, answersSeen, answersSince;
    private bool wantsAnswer, hasComeByItself, isAfterAFight, hasCard;
    private Action? next;

    /// <summary>What an early press has asked for, while the words stay for a moment.</summary>
    private Action? due;

    /// <summary>The portrait and the name. Both move to the hero's side for his lines of an offer.</summary>
    public Area[] speakerParts = [];
    public ElementGroup talkerImage = null!;

    /// <summary>What the portrait stands out from. A notice has none.</summary>
    public SceneObject talkerShade = null!;

    /// <summary>Behind whoever is half transparent, in his own shape: nothing of the world is seen through him.</summary>
    public Picture talkerPaper = null!;
    public Label nameText = null!, roleText = null!, messageText = null!;
    public Button CloseBtn = null!;

    /// <summary>The whole screen, for a click that means to go on.</summary>
    public Button anywhere = null!;
    public ScrollView earlierLines = null!, historyLines = null!;
    public SceneObject answers = null!, historyPanel = null!;
    public QuestCard card = null!;

    /// <summary>The panel behind the words, and by how much it is narrower behind a few of them that stand alone.</summary>
    public Area speech = null!;
    public float besideFewWords;

    /// <summary>The width of the line when it stands alone.</summary>
    public float wideText;

    /// <summary>The width of the text when earlier lines are shown beside it.</summary>
    public float narrowText;

    public bool IsOpen => Object.IsActiveSelf;

    /// <summary>Whoever the hero talks to isn't in this place.</summary>
    public bool IsByRadio { get; private set; }

    private bool IsDeafToBlows => isAfterAFight && SecondsShown < DeafToBlowsFor;
    private bool Hears => SecondsShown >= (hasComeByItself ? SecondsToAnswer : TooSoon) && !IsDeafToBlows;
    private double SecondsShown => GameTime.RealNow - appearedAt;
    private bool Listens => SecondsShown >= PageTurns.SecondsToNotice && !(IsDeafToBlows && Controls.PointerWasReleased);

    /// <summary>
    /// Answers come with the words, and pale. Once they stand out, one has the key of use, but later for whoever taps his way through talks.
    /// </summary>
    private bool AreAnswersOffered => GameTime.RealNow >= answersSince;

    /// <summary>The words have stood for so long that a key turns the page at once.</summary>
    public bool CanGoOn => Hears && Listens;

    /// <summary>These are the first words, and the player may not have seen them yet.</summary>
    public bool HasJustOpened => SecondsShown < SecondsToCross && earlierLines.Content.Object.Children.Count == 0;

    /// <param name="onContinue">Called whenever the player goes on.</param>
    /// <param name="byItself">The player has done nothing for it.</param>
    /// <param name="afterAFight">He may strike on for a moment.</param>
    public void Open(Action onContinue, bool byItself = false, bool afterAFight = false)
    {
        hasComeByItself = byItself;
        next = onContinue;
        isAfterAFight = afterAFight;
        current = null;
        IsByRadio = false;
        earlierLines.Content.Object.DestroyChildren();
        historyPanel.SetActive(false);
        ShowCard(null, isNew: false);
        Object.SetActive(true);
    }

    public void Close() => Object.SetActive(false);

    /// <summary>Closes as if nothing had been said.</summary>
    public void TakeBack()
    {
        history.RemoveAt(history.Count - 1);
        Close();
    }

    /// <param name="hasHeroSide">The hero speaks from a side of his own.</param>
    public void Show(SpokenLine line, string continueText, bool hasHeroSide = false)
    {
        if (current is { } before)
        {
            AlertTextTemplate.Add(earlierLines.Content.Object, before, isActive: false);
            hasComeByItself = isAfterAFight = false;
        }
        current = line;
        appearedAt = GameTime.RealNow;
        Remember(line);

        nameText.Text = SpokenLine.NameUnder(line.NameTerm) ?? "";
        string role = Translations.Find($"NPCs/{line.Speaker}Role") ?? "";
        string? how = line.Prefix == MessagePrefix.Ghost ? "Journal/InALetter" : HowHeIsHeard(line.Speaker);
        if (line.Speaker != TypeCharacter.Hero) IsByRadio = how == ByRadio;
        roleText.Text = how == null ? role : $"{role}, {Translations.Format(how)}".TrimStart(',', ' ');
        messageText.Text = line.Text;
        CloseBtn.Text = continueText;
        talkerImage.Opacity = line.Prefix == MessagePrefix.Ghost ? GhostOpacity : 1;
        foreach (var part in speakerParts) part.AnchoredPosition = new(hasHeroSide && line.Speaker == TypeCharacter.Hero ? HeroSideShift : 0, 0);
        DialogueModelsNPC.Instance?.ShowModelNPC(line.Speaker, line.Face);
        talkerShade.SetActive(DialogueModelsNPC.Instance?.modelNPC != null);
        talkerPaper.Image = line.Prefix == MessagePrefix.Ghost ? DialogueModelsNPC.Instance?.modelNPC.OrNone()?.Get<Picture>()?.Image : null;
        talkerPaper.Object.SetActive(talkerPaper.Image != null);
        DialogueModelsNPC.Instance?.Speak(line);
        ShowAnswers([], _ => { });
    }

    /// <summary>
    /// With answers, the player can't simply go on. Nor does the use key count before he could have read them. A number means nothing else, so it
    /// counts at once if he has asked for the words, or else as soon as they have stood for a moment.
    /// </summary>
    public void ShowAnswers(IReadOnlyList<ButtonContent> buttons, Action<ButtonContent> chosen)
    {
        due = null;
        answers.DestroyChildren();
        answers.GetOrAdd<ElementGroup>().Opacity = PaleAnswers;
        wantsAnswer = buttons.Count > 0;
        double toRead = (messageText.Text.Length + buttons.Sum(static button => button.Text.Length)) / LettersInASecond;
        answersSince = appearedAt + Math.Max(Math.Clamp(PageTurns.SecondsForOneMore, PageTurns.SecondsToNotice, AnswersAfterTheUseKey), Math.Min(toRead, MostSecondsToRead));
        answersSeen = answersSince - PageTurns.SecondsForOneMore;
        if (!PageTurns.IsHasty) answersSince = answersSeen = Math.Max(answersSeen, appearedAt + PageTurns.SecondsToNotice); // he sees them stand out, and means one
        anywhere.IsUsable = !wantsAnswer;
        foreach (var (index, content) in buttons.Index())
            answers.Put<Button>($"Answer {index + 1}", button =>
            {
                button.Kind = ButtonKind.Answer;
                button.Text = content.Text;
                button.Icon = content.Picture;
                button.Key = index < 9 ? Key.Digit1 + index : Key.None;
                Action give = () => chosen(content);
                button.Clicked = () =>
                {
                    Do(give, isCertain: Controls.WentDown(button.Key));
                    if (due != give) return;
                    foreach (var answer in answers.Children) answer.Need<Button>().IsSelected = answer == button.Object;
                };
            }).Area.Preferred = new(-1, 60);

        bool hasEarlier = earlierLines.Content.Object.Children.Count > 0;
        CloseBtn.Object.SetActive(!wantsAnswer);
        earlierLines.Object.SetActive(hasEarlier);
        bool isShort = !hasEarlier && !wantsAnswer && messageText.PreferredWidth <= wideText - besideFewWords;
        speech.Fill(right: isShort ? besideFewWords : 0);
        messageText.Area.Width = hasEarlier ? narrowText : wideText;
        ScrollToEnd(earlierLines);
        if (buttons.Count > 0 && Controls.UsesGamepad) answers.Children[0].Need<Button>().Focus();
    }

    /// <summary>The player has pressed something to go on.</summary>
    public void Continue()
    {
        PageTurns.Add();
        GoOn();
    }

    private void GoOn()
    {
        if (!wantsAnswer) Do(next);
    }

    private void Do(Action? wish, bool isCertain = false)
    {
        if (Listens || isCertain && !hasComeByItself)
        {
            due = null;
            wish?.Invoke();
        }
        else if (Hears || isCertain) due = wish;
    }

    /// <summary>What comes next, or has been earned, gives nothing away beside the last words: it comes once those have been read.</summary>
    public void ShowCard(Quest? quest, bool isNew, bool isTold = true)
    {
        card.Show(quest, isNew, isTold);
        hasCard = card.Object.IsActiveSelf;
        card.Object.SetActive(false);
    }

    /// <summary>Puts a line above those that are said, as if the player had read it.</summary>
    public void ShowEarlier(SpokenLine line)
    {
        AlertTextTemplate.Add(earlierLines.Content.Object, line, isActive: false);
        Remember(line);
    }

    public void Remember(SpokenLine line)
    {
        history.Add(line);
        if (history.Count > LinesRemembered) history.RemoveAt(0);
    }

    /// <summary>What was said lately, in this conversation and those before it.</summary>
    public void ToggleHistory()
    {
        historyPanel.SetActive(!historyPanel.IsActiveSelf);
        if (!historyPanel.IsActiveSelf) return;
        AlertTextTemplate.Fill(historyLines.Content.Object, history, isActive: true);
        ScrollToEnd(historyLines);
    }

    protected override void Frame()
    {
        CloseBtn.Object.GetOrAdd<ElementGroup>().Opacity = CanGoOn || due != null ? 1 : 0; // whoever sees the key can press it, and it turns the page at once
        CloseBtn.IsSelected = due != null;
        CloseBtn.Key = IsDeafToBlows ? Key.None : Key.Space;
        if (due is { } wish && Listens)
        {
            due = null;
            wish();
        }
        if (hasCard && current is { } read && SecondsShown >= Math.Max(PageTurns.SecondsToNotice, read.SecondsOfReading)) card.Object.SetActive(true);
        OfferOne();
        answers.GetOrAdd<ElementGroup>().Opacity = GameTime.RealNow >= answersSeen ? 1 : PaleAnswers;
    }

    /// <summary>Of somebody who doesn't stand before the hero: he calls from another part of the place, or from another place by radio.</summary>
    internal static string? HowHeIsHeard(TypeCharacter speaker)
    {
        if (speaker is TypeCharacter.Hero or TypeCharacter.None or TypeCharacter.UNKnown || !PlayerMainCharacterController.IsInPlace) return null;
        var people = World.FindAll<ISpeaker>(inactiveToo: true).FindAll(person => person.HasBeen(speaker));
        if (people.Count == 0) return ByRadio;
        var hero = PlayerMainCharacterController.Instance!.Position;
        return people.Exists(person => person is Component { IsActive: true } && Vector3.Distance(person.Position, hero) < EarshotInTalk)
            ? null : Calling;
    }

    /// <summary>
    /// The answer that plainly says yes, or else the first, is marked and has the key of use, once a tap is meant for it. Whoever taps sooner sees which one
    /// the next tap will give.
    /// </summary>
    private void OfferOne()
    {
        if (!wantsAnswer) return;
        var offered = answers.Children[0].Need<Button>();
        foreach (var answer in answers.Children)
            if (answer.Need<Button>() is { Icon: Yes } agreeing) offered = agreeing;
        if (AreAnswersOffered) offered.Action = GameKeys.Interact;
        else if (Controls.WasPressed(GameKeys.Interact))
            answersSince = Math.Max(answersSince, Math.Min(GameTime.RealNow, appearedAt + MostSecondsToRead) + AnswersAfterTheUseKey);
        else return;
        offered.IsSelected = true;
    }

    private static void ScrollToEnd(ScrollView view)
    {
        view.Content.Object.Get<LayoutGroup>()?.Refresh();
        view.ScrollPosition = 0;
    }
}
