using Kestrin.General;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>Cracking a safe: its locks open one after another, each from the other side than the one before. Every try has new numbers.</summary>
public sealed class Safe : HeroPopup, IMiniGame
{
    public const string Template = "Minigames/Safe.prefab";

    /// <summary>On the dial.</summary>
    public const int Numbers = 60;

    private const int FirstFrom = 10, FirstTo = 50;
    private const float Quietest = 0.4f, Loudest = 1.6f, Highest = 1.25f, Deepest = 0.75f;

    public event Action<bool> OnMiniGameCompleted = delegate { };

    public DialRotation Dial = null!;

    /// <summary>In the order in which they open.</summary>
    public List<CellController_Safe> Cells = [];

    /// <summary>One for each lock, shown while it is worked on.</summary>
    public List<SceneObject> Arrows = [];
    public Button Open = null!;

    public CellController_Safe? activeCell => activeCellNum < Cells.Count ? Cells[activeCellNum] : null;
    public int activeCellNum { get; private set; }

    public void StartMiniGame(string? paramaeter) => InitSafe();

    public void TestNumber(uint number, int direction)
    {
        if (activeCell is not { } cell) return;
        cell.TestNumber(number, direction);
        Listen(cell.jiggleAmplitude);
    }

    public void TryLockNumber(uint number, int direction)
    {
        if (activeCell is not { } cell || !cell.UnlockNumber(number, direction)) return;
        Arrows[activeCellNum++].SetActive(false);
        if (activeCell == null) WinMiniGame();
        else
        {
            AudioManager.AudioPlayOneShot(Audio.Info("wheel-sets"));
            Arrows[activeCellNum].SetActive(true);
        }
    }

    public void WinMiniGame()
    {
        AudioManager.AudioPlayOneShot(Audio.Info("bolts-draw"));
        OnMiniGameCompleted(true);
        Open.IsUsable = true;
    }

    public void LoseMiniGame()
    {
        OnMiniGameCompleted(false);
        Preferences.SetText("MiniGame_gameID", "");
        OnClose();
    }

    private void InitSafe()
    {
        int direction = Chance.Range(0, 2) == 1 ? 1 : -1;
        foreach (var (i, cell) in Cells.Index())
        {
            direction = -direction;
            cell.InitCell((uint)(i == 0 ? Chance.Range(FirstFrom, FirstTo) : Chance.Range(0, Numbers)), direction);
        }
        Arrows[0].SetActive(true);
        Dial.OnValueChange += TestNumber;
        Dial.OnRotationCompleted += TryLockNumber;
    }

    /// <summary>The nearer the number, the louder and the deeper the dial. On the number itself something drops.</summary>
    private static void Listen(float nearness)
    {
        string sound = nearness switch { >= 1 => "dial-drop", > 0 => "dial-rub", _ => "dial-tick" };
        var heard = Audio.Info(sound);
        if (nearness is > 0 and < 1) 
        {
            heard.volume = float.Lerp(Quietest, Loudest, nearness);
            heard.pitch = float.Lerp(Highest, Deepest, nearness);
        }
        AudioManager.AudioPlayOneShot(heard);
    }
}

/// <summary>Marks a thing that stands for a safe.</summary>
public sealed class SafelockObject : Component;

/// <summary>What is in a safe. Once cracked it stays open, also if nothing is taken.</summary>
public sealed class SafeContainerObject : ContainerObject
{
    protected internal override string Verb => boxTrigger is { FirstCheck: true } ? "Verb/Crack" : base.Verb;
    protected override bool HasLock => true;

    protected override void Used()
    {
        if (boxTrigger is not { FirstCheck: true })
        {
            Search();
            return;
        }
        if (OfferController.Open(Safe.Template)?.Get<Safe>() is not { } safe) return;
        safe.OnMiniGameCompleted += isWon =>
        {
            if (!isWon) return;
            MarkSearched();
            Save();
        };
        safe.Open.Clicked += () =>
        {
            safe.OnClose();
            Search();
        };
        safe.StartMiniGame(null);
    }
}
