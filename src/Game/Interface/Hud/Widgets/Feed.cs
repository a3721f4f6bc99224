using Tavrel.Game.Crafting;

namespace Tavrel.Game.Interface;

/// <summary>Lines that come one after the other, push the older ones on, and fade. What finds no room waits.</summary>
public sealed class Feed : Component
{
    private const int PoolSize = 10;
    private const float LinesInASecond = 8, Apart = 4;

    private readonly Queue<News> waiting = new();
    private readonly List<PassingLine> pool = [], shown = [];
    private float timer, slide;

    public float SecondsBetween = .5f, SecondsOfALine = 3.5f;

    /// <summary>Whether something else is to be read before the next line.</summary>
    public Func<bool>? HasToWait;

    /// <summary>From one line to the one before it: up, or down if it is negative. It is more where one has several rows.</summary>
    public float Step = 44;

    /// <summary>The newest first.</summary>
    public IEnumerable<string> Lines => shown.Where(line => line.IsActive).Select(line => line.News.ToString());

    /// <summary>Some of them are on.</summary>
    public IReadOnlyList<PassingLine> Pool => pool;

    /// <summary>A notice that repeats itself is not shown a second time, such as ten times that the bag is full.</summary>
    public void Add(News news)
    {
        if (news.Gain != null) waiting.Enqueue(news);
        else Add(news, old: news);
    }

    /// <summary>Whether it waits or is read.</summary>
    public bool Has(News news) => waiting.Contains(news) || shown.Exists(line => line.IsActive && line.News == news);

    /// <summary>Whether something has been gained that the player hasn't read of yet.</summary>
    public bool IsYetToTellOf(string thing)
    {
        foreach (var news in waiting) if (news.Gain != null && news.Text == thing) return true;
        return false;
    }

    /// <summary>The same notice in new words: it takes the place of the old one, as long as that waits or is read.</summary>
    public void Add(News news, News old)
    {
        if (shown.Find(line => line.IsActive && line.News == old) is { } line)
        {
            line.Change(news);
            Place();
        }
        else if (!waiting.Contains(old)) waiting.Enqueue(news);
        else
            for (int count = waiting.Count; count > 0; count--) waiting.Enqueue(waiting.Dequeue() is var next && next == old ? news : next);
    }

    /// <summary>It is no longer so, also if a window or the building plan covers it just then.</summary>
    public void TakeBack(News news)
    {
        shown.Find(line => line.Object.IsActiveSelf && line.News == news)?.Hide();
        for (int count = waiting.Count; count > 0; count--)
            if (waiting.Dequeue() is var next && next != news) waiting.Enqueue(next);
    }

    protected override void Created()
    {
        for (int i = 0; i < PoolSize; i++)
        {
            pool.Add(this.Put<PassingLine>("Line", line => line.Area.Place(Side.BottomLeft, 0, 0, 100, 40)));
            pool[i].Hide();
        }
    }

    protected override void Frame()
    {
        if (timer > 0) timer -= GameTime.Delta;
        else if (waiting.Count > 0 && HasToWait?.Invoke() != true) TellNext();
        if (slide <= 0) return;
        slide = MathF.Max(0, slide - GameTime.Delta * LinesInASecond);
        Place();
    }

    /// <summary>Each stands clear of the next, and the newest pushes all others on.</summary>
    private void Place()
    {
        float at = 0, yetToGo = 0;
        for (int i = 0; i < shown.Count; i++)
        {
            if (i > 0)
            {
                float height = shown[Step > 0 ? i - 1 : i].Area.Height; // a line grows upwards
                at += MathF.CopySign(MathF.Max(MathF.Abs(Step), height + Apart), Step);
            }
            if (i == 1) yetToGo = slide * at;
            shown[i].Area.AnchoredPosition = new(0, at - yetToGo);
        }
    }

    /// <summary>Another find of what has just been told takes the place of that line.</summary>
    private void TellNext()
    {
        var next = waiting.Peek();
        if (next.Item > 0 && shown.Find(line => line.IsActive && line.News.Item == next.Item) is { } told)
        {
            told.Change(Counted(waiting.Dequeue()));
            timer = SecondsBetween;
        }
        else if (pool.Find(static line => !line.IsActive) is { } free) Begin(free);
    }

    private void Begin(PassingLine line)
    {
        shown.RemoveAll(static old => !old.IsActive);
        shown.Insert(0, line);
        line.Show(Counted(waiting.Dequeue()), SecondsOfALine);
        timer = SecondsBetween;
        slide = 1;
    }

    /// <summary>With how many of it he has, in his boxes too if he is at home: so the plans count.</summary>
    private static News Counted(News news) => news.Item == 0 ? news : news with { Owned = HomeStock.Count(news.Item) };
}
