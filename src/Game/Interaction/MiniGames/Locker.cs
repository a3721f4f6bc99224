/*
 * Runs the lock-picking panel and the locks in a place that open it. A lock whose key the hero has
 * sends its message at once; otherwise it opens the panel, listens for the result and starts the
 * game, which sets up the pins before the timer. Taps and the set button work on the active pin,
 * and the button's test hands the turn on, hands it back or wins. Winning and losing end in the
 * same method, which reports the result and then closes the panel.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>Picking a lock: each pin in turn is tapped up to the line and set there. A miss lets the pin before it go.</summary>
public sealed class Locker : HeroPopup, IMiniGame
{
    public const string Template = "Minigames/Lockpick.prefab";
    public const float OpenLine = -115;

    private const int Pins = 5, Seconds = 1800;

    private bool isOver;

    public event Action<bool> OnMiniGameCompleted = delegate { };

    public List<StageController> stages = [];
    public MiniGameTimerController Timer = null!;
    public Button FixStageButton = null!;
    public Graphic picture = null!;
    public SoundClip? tapSound, setSound, missSound, openSound;

    public bool IsSolved { get; private set; }
    public int enabledStages { get; private set; } = 1;
    public StageController? ActiveStage => Active is >= 0 and var index ? stages[index] : null;

    /// <summary>
    /// The lowest active pin has the turn, so a pin that is set must no longer be active when the
    /// next one takes over. Once the game is over this is -1, and taps and the button do nothing
    /// until the panel closes.
    /// </summary>
    private int Active => isOver ? -1 : stages.FindIndex(0, enabledStages, stage => stage.IsActive);

    public void StartMiniGame(string? paramaeter)
    {
        InitLocker(Pins);
        Timer.InitTimer(Seconds, this);
        Timer.StartTimer();
    }

    public void InitLocker(int enabledStagesCount)
    {
        // The list needs at least one stage, or the clamp throws. With three stages, a request for
        // 5 gives 3.
        enabledStages = Math.Clamp(enabledStagesCount, 1, stages.Count);
        for (int i = 0; i < enabledStages; i++) stages[i].InitStage(new(Chance.Range(20, 60)), OpenLine, isStageActive: i == 0);
    }

    public void Tap()
    {
        if (ActiveStage is not { } stage) return;
        stage.OnPinClick();
        Play(tapSound);
    }

    public void OnFixButtonClick()
    {
        int index = Active;
        if (index < 0) return;
        // A miss at index 2 resets that pin and gives the turn back to index 1. Index 0 has none
        // before it and keeps the turn.
        if (!stages[index].TestStage())
        {
            Play(missSound);
            if (index == 0) return;
            stages[index].DisableStage(reset: true);
            stages[index - 1].ActivateStage();
        }
        else if (index + 1 < enabledStages)
        {
            Play(setSound);
            stages[index + 1].ActivateStage();
        }
        else
        {
            Play(openSound);
            // Set before the win is reported, so that whoever handles the result already finds it
            // true.
            IsSolved = true;
            WinMiniGame();
        }
    }

    public void WinMiniGame() => End(isWon: true);

    public void LoseMiniGame() => End(isWon: false);

    protected override void Frame()
    {
        base.Frame();
        FixStageButton.Kind = ActiveStage is { IsLevel: true } ? ButtonKind.Main : ButtonKind.Plain;
        picture.Redraw();
    }

    private void End(bool isWon)
    {
        // The first result counts. The flag is set before the event, so a handler that ends the
        // game again changes nothing.
        if (isOver) return;
        isOver = true;
        Timer.StopTimer();
        OnMiniGameCompleted(isWon);
        StartRoutine(CloseMiniGame());
    }

    private IEnumerator<Wait> CloseMiniGame()
    {
        yield return Wait.Seconds(1);
        OnClose();
    }

    private void Play(SoundClip? clip)
    {
        audioSource?.Clip = clip;
        audioSource?.Play();
    }
}

/// <summary>A lock that can be picked, at no cost and as often as it takes. Whoever has its key just unlocks it.</summary>
public sealed class LockpickObject : InteractionObject
{
    /// <summary>Sent when it is open.</summary>
    public string message = "";

    /// <summary>
    /// Asked anew for the verb, the key words and each use, so the answer may change in between.
    /// </summary>
    public Func<bool> HasKey = static () => false;

    /// <summary>The term of what the hero thinks when his key fits.</summary>
    public string keyFits = "";

    /// <summary>The term of what is known of its key.</summary>
    public string whereKeyIs = "Lock/Picked";

    public override string KeyWords => Translations.Format(HasKey() ? "Lock/HasKey" : whereKeyIs);

    protected internal override string Verb => HasKey() ? "Verb/Unlock" : base.Verb;

    protected override void Used()
    {
        if (HasKey())
        {
            QuestBus.Send(this, message);
            Status.Instance?.AddQuestMessage(keyFits);
            return;
        }
        if (OfferController.Open(Locker.Template)?.Get<Locker>() is not { } locker) return;
        // Added before the game starts, so that no result is missed. A loss sends nothing.
        locker.OnMiniGameCompleted += isWon =>
        {
            if (isWon) QuestBus.Send(this, message);
        };
        locker.StartMiniGame(null);
    }
}
