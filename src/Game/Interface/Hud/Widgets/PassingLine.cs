using Tavrel.Game.Quests;

namespace Tavrel.Game.Interface;

/// <summary>A line on a plate as wide as its words, or without one as in films, which comes softly, stays for a while and goes by itself.</summary>
public sealed class PassingLine : Graphic
{
    private const float Coming = .15f, Going = .4f, Padding = 14, IconRoom = 34, GainGap = 8, HeadingHeight = 24;

    /// <summary>After this it has been seen, and doesn't come again after a talk.</summary>
    private const float SecondsToSee = 1, SecondsToNotice = 2;

    /// <summary>How dense its plate is, and over those whom the hero fights; so long it stays thin after them.</summary>
    private const float Dense = .8f, Thin = .22f, SecondsThin = .7f;

    /// <summary>Round letters without a plate, in parts of their size: over a thin one less will do.</summary>
    private const float Rim = .4f, ThinRim = .2f;

    private ElementGroup group = null!;
    private float age, life, width, thin, inHisWay;
    private Area[] itself = [];

    public PassingLine() => TakesPointer = false;

    public TextStyle Style = TextStyle.Strong;

    /// <summary>The colour of a notice. What was gained is always written in plain.</summary>
    public SKColor Color = Palette.AmberLit;

    /// <summary>Stands over the words.</summary>
    public string Heading = "";

    /// <summary>Said or told in passing. No plate lies under it: on one it would look as if the use key went on from it.</summary>
    public bool IsCaption;

    /// <summary>How the lines of a caption stand under each other.</summary>
    public Align Align;

    /// <summary>Longer words go on in a new line.</summary>
    public float Widest
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (News.Text.Length > 0) Write(News);
        }
    } = 560;

    /// <summary>
    /// Nobody reads it behind an open window or in a fight, so it waits. Once it has been noticed, it doesn't come again.
    /// </summary>
    public bool WaitsForQuiet;

    /// <summary>
    /// Asked whenever it comes into sight, also after a window in which the player may have put right what it speaks of. Each line brings its own.
    /// </summary>
    public Func<bool>? IsStillTrue;

    /// <summary>While that one is read, this waits: nobody reads two at once.</summary>
    public PassingLine? LetsFirst;

    /// <summary>Hints needn't keep clear of it, since it makes way for them.</summary>
    public bool MakesWay;

    public News News { get; private set; } = new("");

    /// <summary>It has come into sight.</summary>
    public bool IsBegun => age > 0;

    /// <summary>It has been in sight for long enough to be noticed.</summary>
    public bool IsNoticed => age > SecondsToNotice;

    protected override float Bleed => IsCaption ? Painter.BleedOfShade : 12;

    /// <summary>The hero walks towards the ground under it, fights there, or means what stands there, so it is seen through the plate.</summary>
    private bool IsThin => !IsCaption && (thin > 0 || inHisWay > 0);

    private bool IsCutShort => LetsFirst is { IsActive: true }
        || WaitsForQuiet && (GivesWayToWindows.IsCovered || FightWatch.IsOn);

    private float Indent => Padding + (News.Icon == null ? 0 : IconRoom) + (News.Gain == null ? 0 : Painter.Measure(News.Gain, Style) + GainGap);
    private float BehindWords => News.Sum is { Length: > 0 } sum ? Painter.Measure(sum, Style) + Padding : 0;
    private float AboveWords => Heading.Length > 0 ? HeadingHeight : 0;
    private Paragraph Words => InterfaceAssets.Typesetter.Set(News.Text, Style, width);

    public void Show(string text, float seconds, string? icon = null) => Show(new News(text, Icon: icon), seconds);

    public void Show(News news, float seconds)
    {
        age = 0;
        life = seconds;
        IsStillTrue = null;
        itself = [Area];
        Write(news);
        Object.SetActive(true);
        (group = Object.GetOrAdd<ElementGroup>()).Opacity = 0;
    }

    /// <summary>Other words on the same plate, which stays as long again.</summary>
    public void Change(News news)
    {
        age = MathF.Min(age, Coming);
        Write(news);
    }

    private void Write(News news)
    {
        News = news;
        width = Balanced();
        float widest = MathF.Max(Words.Width, Painter.Measure(Heading, TextStyle.Overline));
        Area.SizeDelta = new(MathF.Ceiling(Indent + widest + BehindWords + Padding), MathF.Ceiling(AboveWords + Words.Height + 14));
        Redraw();
    }

    /// <summary>
    /// As narrow as the words get without another line, so that no line ends with a single word, but as wide as the longest word, and as what stands over them.
    /// </summary>
    private float Balanced()
    {
        const float Narrowest = 120, Step = 20;
        float Height(float within) => InterfaceAssets.Typesetter.Set(News.Text, Style, within).Height;
        float longest = News.Text.Split(' ').Max(word => Painter.Measure(word, Style));
        float least = MathF.Max(MathF.Max(Narrowest, longest), Painter.Measure(Heading, TextStyle.Overline)), narrow = MathF.Max(least, Widest), height = Height(narrow);
        while (narrow - Step >= least && Height(narrow - Step) <= height) narrow -= Step;
        return narrow;
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>A talk or a film has hidden it. What had been seen by then doesn't come again after that, nor what is no longer so.</summary>
    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        if (age >= SecondsToSee || age > 0 && IsStillTrue?.Invoke() == false) Hide();
    }

    protected override void Frame()
    {
        bool wasThin = IsThin;
        inHisWay = age > SecondsToSee && FightsOnScreen.IsHeroHeadedFor(itself) ? SecondsThin : MathF.Max(0, inHisWay - GameTime.Delta);
        thin = FightsOnScreen.AreUnder(itself) || FightsOnScreen.IsGoalUnder(itself, away: 0) ? SecondsThin : MathF.Max(0, thin - GameTime.Delta);
        if (IsThin != wasThin) Redraw();
        if (age < life && IsCutShort)
        {
            group.Opacity = 0;
            if (IsNoticed) Hide();
            return;
        }
        if (IsStillTrue != null && group.Opacity == 0 && !IsStillTrue())
        {
            Hide();
            return;
        }
        age += GameTime.Delta;
        if (age >= life || age >= SecondsToSee && PausesThePlayer.IsAnyOn) Hide();
        else group.Opacity = MathF.Min(age / Coming, (life - age) / Going);
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        float rim = IsCaption ? Rim : IsThin ? ThinRim : 0;
        if (IsCaption) painter.BehindWords(box);
        else painter.Plate(box, IsThin ? Thin : Dense);
        var icon = SKRect.Create(box.Left + 8, box.MidY - 16, 32, 32);
        if (News.Icon is { } key && key.StartsWith("ui-", StringComparison.Ordinal)) painter.Tinted(key, SKRect.Inflate(icon, -5, -5), Color);
        else if (News.Icon is { } item) painter.ItemIcon(item, icon);
        float left = box.Left + Indent;
        if (News.Gain is { } gain) painter.Text(gain, left - GainGap, Painter.Baseline(box.MidY, Style), Style, gain[0] == '+' ? Palette.Good : Palette.Dust, Align.Right);
        if (News.Sum is { Length: > 0 } sum) painter.Text(sum, box.Right - Padding, Painter.Baseline(box.MidY, Style), Style, Palette.Dust, Align.Right);
        float heading = Painter.Baseline(box.Top + 6 + HeadingHeight / 2, TextStyle.Overline);
        float start = Align == Align.Center ? box.MidX : left;
        if (Heading.Length > 0 && rim > 0) painter.TextOnWorld(Heading, start, heading, TextStyle.Overline, Palette.AmberLit, Align, rim);
        else if (Heading.Length > 0) painter.Text(Heading, left, heading, TextStyle.Overline, Palette.Amber);
        painter.Paragraph(Words, new SKRect(left, box.MidY + (AboveWords - Words.Height) / 2, box.Right - Padding, box.Bottom),
            News.Gain == null ? Color : Palette.Bone, Align, Style.Size * rim);
    }
}
