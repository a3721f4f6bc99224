/*
 * Keeps a log of presses by comparing the state of the game from frame to frame. Each watched key
 * that goes down becomes a Press, with its purpose and the guards that hold at that instant. In
 * LateFrame, Look takes a Moment, and its differences from the last one are given as answers to
 * the presses still open. A press is written to the file once its time is up and its key is
 * released.
 */
namespace Tavrel.Debug;

/// <summary>
/// Writes a line for each key and click: what it was for, what came of it, and if nothing did, what may have kept it. It only watches, so it also finds
/// presses that no code knows to be lost.
/// </summary>
public sealed class PressRecord : Component
{
    /// <summary>Whatever comes later is no answer in the player's eyes.</summary>
    private const double SecondsForAnAnswer = 0.8;

    /// <summary>
    /// LateFrame begins no Press for these keys.
    /// </summary>
    private static readonly Key[] unwatched =
        [Key.W, Key.A, Key.S, Key.D, Key.Left, Key.Right, Key.Up, Key.Down, Key.Shift, Key.RightShift, Key.Control, Key.RightControl];

    /// <summary>
    /// Begin tests them all at the moment of the press, but Write shows the reasons only if no
    /// answer came.
    /// </summary>
    private static readonly (string Reason, Func<bool> Holds)[] guards =
    [
        ("a place is loading", static () => LocationLoader.Instance is { IsShown: true }),
        ("a film runs", static () => CutScene.IsPlaying),
        ("a film is due", static () => CutScene.IsAhead),
        ("somebody speaks", static () => QuestWindows.IsTalk),
        ("the game stands still", static () => GameTime.Scale == 0),
        ("a talk has ended in this instant", static () => PageTurns.HasJustEnded),
        ("taps are ignored", static () => PlayerMainCharacterController.Instance is { IgnoresTaps: true }),
        ("the hero can't be asked", static () => PlayerMainCharacterController.Instance is { CanBeAsked: false }),
        ("the hero works", static () => PlayerMainCharacterController.Instance is { IsOccupied: true }),
        ("the hero strikes", static () => PlayerMainCharacterController.Instance is { movementController.IsSwinging: true }),
        ("a window has the keys", static () => Controls.IsInWindow),
    ];

    /// <summary>
    /// Presses still waiting for answers, the oldest first.
    /// </summary>
    private readonly List<Press> open = [];
    /// <summary>
    /// Filled by Note between two runs of LateFrame, which empties it each time.
    /// </summary>
    private readonly List<string> controls = [];
    private readonly HashSet<ItemCollectionBase> collections = [];
    private StreamWriter file = null!;
    private Moment before;
    /// <summary>
    /// The prompt as it stood at the end of the last LateFrame, since the press itself may already
    /// have changed or hidden it.
    /// </summary>
    private string label = "";
    /// <summary>
    /// A running total; only a difference between two Moments counts as an answer.
    /// </summary>
    private int itemChanges;

    /// <summary>Call once for each run, after the content is registered.</summary>
    public static void Keep(string file)
    {
        var record = new SceneObject(nameof(PressRecord)).Add<PressRecord>(record => record.file = new(file, append: true) { AutoFlush = true });
        Scenes.Keep(record.Object);
    }

    protected override void SwitchedOn() => InterfaceSystem.Current.Pressed += Note;

    protected override void SwitchedOff()
    {
        InterfaceSystem.Current.Pressed -= Note;
        file.Dispose();
    }

    /// <summary>
    /// The order matters: new presses are begun before answers are given out, so a change in the
    /// same frame still counts for them, and the state is stored last for the next comparison.
    /// </summary>
    protected override void LateFrame()
    {
        var now = Look();
        for (var key = Controls.FirstPressed; key != Key.None && key <= Key.MouseMiddle; key++)
            if (Controls.WentDown(key) && !Controls.IsTyping && Array.IndexOf(unwatched, key) < 0) open.Add(Begin(key));
        if (open.Count > 0)
        {
            // A used control is credited to the newest press alone, while a change in the game is
            // credited to every open one.
            open[^1].Hear(controls);
            foreach (var press in open) press.Hear(now.Since(before));
        }
        controls.Clear();
        // Write removes the press from the list, so the index steps back to avoid skipping the
        // next one. A key held for 2 s stays open and gathers answers until it is released.
        for (int i = 0; i < open.Count; i++)
            if (GameTime.RealNow - open[i].At > SecondsForAnAnswer && !Controls.IsHeld(open[i].Key)) Write(open[i--]);
        before = now;
        label = Status.Instance?.UsePrompt is { IsActive: true, IsHeldBack: false } prompt ? prompt.Text : "";
    }

    private Press Begin(Key key)
    {
        // Done at each press, so that collections made since the last one are counted too.
        FindCollections();
        // The query runs only when the reasons are joined below, still within this call, so they
        // describe the moment of the press.
        var reasons = from guard in guards where guard.Holds() select guard.Reason;
        if (!Controls.WasPressed(key)) reasons = reasons.Prepend("taken by a window, or too early for a new one");
        return new(key, WhatFor(key), string.Join(", ", reasons));
    }

    /// <summary>
    /// Fields are separated by tabs. A press at 65.34 s begins with 0:01:05.3, as the tenths are
    /// cut off and not rounded.
    /// </summary>
    private void Write(Press press)
    {
        open.Remove(press);
        string answer = press.Answers.Count > 0 ? $"{press.Delay:f2} s: {string.Join(", ", press.Answers)}" : $"NOTHING ({press.Guards})";
        file.WriteLine($"{TimeSpan.FromSeconds(press.At):h\\:mm\\:ss\\.f}\t{press.Key}\t{press.For}\t{answer}");
    }

    /// <summary>
    /// The first match wins: what lies under the pointer for a mouse button, then the prompt for
    /// the interaction key outside windows, then the opponent for the attack key. A click on
    /// nothing falls through to the key checks, and a key that matches none gets an empty text.
    /// </summary>
    private string WhatFor(Key key)
    {
        if (key.IsMouse() && InterfaceSystem.Current.Pointer.Under is [var top, ..]) return $"on {top.Object.Parent?.Name}/{top.Object.Name}";
        if (Controls.Actions[GameKeys.Interact].Contains(key) && !Controls.IsInWindow) return label;
        if (Controls.Actions[GameKeys.Attack].Contains(key)) return PlayerMainCharacterController.Instance?.Opponent.OrNone()?.Object.Name ?? "";
        return "";
    }

    /// <summary>Hears of it before it acts, since that may switch it off.</summary>
    private void Note(Control control) =>
        controls.Add($"[{control.Object.Name}: {(control as Button)?.Text}]{(control.IsUsable ? "" : " is off")}");

    private void FindCollections()
    {
        // Adding to the set fails for a collection already known, so each gets one handler and a
        // change isn't counted twice.
        foreach (var collection in World.FindAll<ItemCollectionBase>(inactiveToo: true))
            if (collections.Add(collection)) collection.Changed += () => itemChanges++;
    }

    /// <summary>
    /// Missing objects give neutral values, such as page -1 when there is no talk window and no
    /// swings without a hero, so this also works before a place is loaded.
    /// </summary>
    private Moment Look()
    {
        var hero = PlayerMainCharacterController.Instance;
        // Moving without being steered means that he walks to a target by himself.
        bool isSentOff = hero is { movementController: { State: Game.Characters.BaseMovementController.CharacterState.Moving, IsSteered: false } };
        bool isAtWork = hero is { movementController.State: Game.Characters.BaseMovementController.CharacterState.Interacting };
        return new(InterfaceSystem.Current.Focus.TopWindow, QuestAlertUI.Instance?.indexCurrentTextDialogue ?? -1, CutScene.IsPlaying,
            LocationLoader.Instance is { IsShown: true }, isAtWork ? hero!.interactionObject.OrNone()?.Object : null, isSentOff, hero is { AwaitsAnEnemy: true },
            hero?.movementController.SwingsBegun ?? 0, hero?.enemyTargetCharacterController.OrNone()?.Object, hero is { IsSneaking: true }, hero is { AutoFlag: true },
            itemChanges, Status.Instance?.QuestMessagesAdded ?? 0);
    }

    private sealed class Press(Key key, string @for, string guards)
    {
        public Key Key => key;
        public string For => @for;
        public string Guards => guards;
        public double At { get; } = GameTime.RealNow;
        public double Delay { get; private set; }
        public HashSet<string> Answers { get; } = [];

        /// <summary>
        /// Only the first answer sets the delay, and a repeated one is kept once. Pressed at 10 s
        /// and answered at 10.2 s and 10.5 s, the press keeps a delay of 0.2 s.
        /// </summary>
        public void Hear(IEnumerable<string> answers)
        {
            foreach (string answer in answers)
            {
                if (Answers.Count == 0) Delay = GameTime.RealNow - At;
                Answers.Add(answer);
            }
        }
    }

    /// <summary>Whatever a press can change.</summary>
    private readonly record struct Moment(
        SceneObject? Window, int Page, bool IsFilm, bool IsLoading, SceneObject? Work, bool IsOnHisWay, bool IsOnGuard, int Swings, SceneObject? Foe,
        bool Sneaks, bool IsAuto, int ItemChanges, int Words)
    {
        /// <summary>
        /// Yields one answer for each difference. Some count in one direction only: that he stops
        /// work, arrives or loses his foe is no answer to a press. A journey is reported both when
        /// loading begins and when it ends.
        /// </summary>
        public IEnumerable<string> Since(Moment before)
        {
            if (Window != before.Window) yield return Window == null ? "windows close" : $"window {Window.Name}";
            if (Page != before.Page) yield return Page < 0 ? "the talk ends" : "the next words";
            if (IsFilm != before.IsFilm) yield return IsFilm ? "a film begins" : "the film ends";
            if (IsLoading != before.IsLoading) yield return "a journey";
            if (Work != before.Work && Work != null) yield return $"he uses {Work.Name}";
            if (IsOnHisWay && !before.IsOnHisWay) yield return "he goes there";
            if (IsOnGuard && !before.IsOnGuard) yield return "he lets him come";
            if (Swings != before.Swings) yield return "a blow";
            if (Foe != before.Foe && Foe != null) yield return $"he turns to {Foe.Name}";
            if (Sneaks != before.Sneaks) yield return Sneaks ? "he walks low" : "he walks upright";
            if (IsAuto != before.IsAuto) yield return IsAuto ? "auto mode" : "no auto mode";
            if (ItemChanges != before.ItemChanges) yield return "items change";
            if (Words != before.Words) yield return "he says something";
        }
    }
}
