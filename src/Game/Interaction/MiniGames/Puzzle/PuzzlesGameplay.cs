using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>A torn picture on a table. Its pieces are dragged to their places; what lies right stays so.</summary>
public sealed class PuzzlesGameplay : HeroPopup, IMiniGame
{
    /// <summary>Followed by the name of the picture.</summary>
    public const string Template = "Minigames/Puzzle/";

    public event Action<bool> OnMiniGameCompleted = delegate { };

    /// <summary>One more piece lies in its place.</summary>
    public event Action? PieceDone;

    /// <summary>The board, which fades in and out.</summary>
    public ElementGroup holder = null!;
    public List<PuzzlesPieceDragAndDrop> actions = [];

    /// <summary>Shown when the picture is complete.</summary>
    public Button CloseButton = null!;

    /// <summary>Seconds of a fade.</summary>
    public float time = 1;

    public IEnumerable<int> Placed => actions.Where(piece => piece.gameplayStatus == Gameplay.Status.Complete).Select(piece => piece.Number);

    public void Play()
    {
        holder.Object.SetActive(true);
        foreach (var piece in actions)
        {
            piece.coreGameplay = this;
            piece.Play();
        }
        StartRoutine(Fade(0, 1));
    }

    public void StartMiniGame(string? paramaeter) => Play();

    /// <summary>For a picture that was begun before.</summary>
    public void PutInPlace(IEnumerable<int> numbers)
    {
        foreach (int number in numbers) actions.Find(piece => piece.Number == number)?.PutInPlace();
    }

    /// <summary>Each piece calls it when it is done.</summary>
    public void Complete()
    {
        PieceDone?.Invoke();
        if (!actions.TrueForAll(piece => piece.gameplayStatus == Gameplay.Status.Complete)) return;
        Log.Detail("PUZZLE_MINIGAME_COMPLETE");
        CloseButton.Object.SetActive(true);
        OnMiniGameCompleted(true);
    }

    public void HideWindow() => StartRoutine(Fade(1, 0));

    public void WinMiniGame() => throw new NotSupportedException("The picture is only complete when its pieces are in place.");

    public void LoseMiniGame() => throw new NotSupportedException("Nobody loses a picture.");

    protected override void Created()
    {
        base.Created();
        Play();
    }

    private IEnumerator<Wait> Fade(float from, float to)
    {
        for (float passed = 0; passed < time; passed += GameTime.RealDelta)
        {
            holder.Opacity = float.Lerp(from, to, passed / time);
            yield return Wait.Frame;
        }
        holder.Opacity = to;
        if (to == 0) OnClose();
    }
}

/// <summary>A torn picture that lies in a place. The first time that it is whole, it tells what it shows.</summary>
public sealed class PuzzleObject : InteractionObject
{
    public string picture = "";
    public PuzzleMemory memory = null!;

    /// <summary>How many it was torn into.</summary>
    public int Pieces;

    /// <summary>The puzzle has been put together.</summary>
    public event Action? Solved;

    protected internal override string Verb => memory.Placed.Count == Pieces ? "Verb/Look" : base.Verb;

    protected override void Used()
    {
        if (OfferController.Open(PuzzlesGameplay.Template + picture)?.Get<PuzzlesGameplay>() is not { } puzzle) return;
        puzzle.PutInPlace(memory.Placed);
        puzzle.PieceDone += () => memory.Keep(puzzle.Placed);
        puzzle.OnMiniGameCompleted += _ => Solved?.Invoke();
    }
}

/// <summary>Which pieces lie in place.</summary>
public sealed class PuzzleMemory : SaverLoaderObjectBase
{
    private const string Key = "placed";

    public IReadOnlyList<int> Placed { get; private set; } = [];

    public void Keep(IEnumerable<int> numbers)
    {
        Placed = [.. numbers];
        Changed();
    }

    public override string SavedDataJson() => ToJson(new() { [Key] = string.Join(' ', Placed) });

    public override void LoadData(string data) =>
        Placed = [.. FromJson(data).GetValueOrDefault(Key, "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}
