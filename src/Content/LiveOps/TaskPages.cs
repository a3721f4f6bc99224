using static Tavrel.Content.LiveOps.SeasonScreen;

namespace Tavrel.Content.LiveOps;

/// <summary>The pages that list tasks. Each card says what to do, how far it has come and what it pays.</summary>
internal static class TaskPages
{
    private const float CardHeight = 150;

    public static void PutDaily(Area page)
    {
        var daily = DailyTasksController.Instance!;
        PutRenewal(page, daily, Inner);
        var list = PutList(page, "Tasks", 0, Inner);
        foreach (var task in daily.TaskList) PutCard(list, task, Inner - 16, "coins");
    }

    public static void PutSeason(Area page)
    {
        var season = BattlePassController.Instance!;
        float half = (Inner - Gap.Between) / 2;
        PutRenewal(page, season, half);
        foreach (var (column, name) in new[] { "Today", "AllSeason" }.Index())
        {
            float left = column * (half + Gap.Between);
            Line(page, name, TextStyle.Overline, Palette.Thread, Side.Left, SKRect.Create(left, 0, 300, 32)).Term = "BattlePass/" + name;
            var list = PutList(page, name + "Tasks", left, half);
            foreach (var task in season.TaskList
                .Where(task => task.isDailyTask == (column == 0) && (!task.isPremium || BattlePassController.BP_Premium)))
                PutChoice(PutCard(list, task, half - 16, "star"), task, season);
        }
    }

    private static void PutRenewal(Area page, TaskOwner owner, float right)
    {
        var label = Line(page, "Renewal", TextStyle.Body, Palette.Dust, Side.Right, SKRect.Create(right - 400, 0, 384, 32));
        label.Term = "BattlePass/Renewal";
        label.Object.Add<Countdown>(countdown => countdown.target = () => owner.dateEndDailyTasks.AddTicks(1));
    }

    private static Column PutList(Area page, string name, float left, float width)
    {
        var scroll = page.Put<ScrollView>(name);
        scroll.Area.Fill(left, 44, Inner - left - width, 0);
        scroll.Content.FitsHeight = true;
        return scroll.Content.Object.Add<Column>(column => { column.Spacing = 12; column.Alignment = Side.TopLeft; column.Pack(); });
    }

    private static Surface PutCard(Column list, BaseGameTask task, float width, string payIcon)
    {
        bool isDone = task.state == GameTaskState.Completed;
        var card = list.Put<Surface>(task.id, inset => inset.Kind = SurfaceKind.Inset);
        card.Area.Size = new(width, CardHeight);
        card.Put<Picture>("Icon", picture => { picture.Image = task.Icon; picture.Style = PictureStyle.Item; }).Area.At(16, 27, 96, 96);
        var title = Line(card, "Title", TextStyle.Heading, isDone ? Palette.Ash : Palette.Bone, Side.Left, SKRect.Create(128, 12, width - 240, 34));
        title.Term = $"BattlePass/Type_{task.taskType}_header";
        title.SetValue("name", task.taskNameParam.Trim());
        title.SetValue("amount", task.amountNeed);
        var words = Line(card, "Words", TextStyle.Caption, Palette.Dust, Side.TopLeft, SKRect.Create(128, 50, width - 150, 44));
        words.Term = $"BattlePass/Type_{task.taskType}_description";
        words.Wraps = true;
        float bar = MathF.Min(520, width - 420);
        card.Put<Gauge>("Progress", gauge =>
        {
            gauge.Max = task.amountNeed;
            gauge.Value = task.amountCurrent;
            gauge.Color = isDone ? Palette.Good : Palette.Amber;
        }).Area.At(128, 110, bar, 16);
        Line(card, "Amount", TextStyle.Count, Palette.Bone, Side.Left, SKRect.Create(142 + bar, 103, 100, 30)).Text =
            $"{task.amountCurrent}/{task.amountNeed}";
        card.Put<CustomGraphic>("Pay", sign => sign.Draw = (painter, box) =>
            painter.Glyph(isDone ? "check" : payIcon, box.MidX, box.MidY, box.Width, isDone ? Palette.Good : Palette.AmberLit))
            .Area.Place(Side.TopRight, -62, -17, 24, 24);
        Line(card, "Reward", TextStyle.Heading, Palette.AmberLit, Side.Left, SKRect.Create(width - 54, 12, 48, 34)).Text = $"{task.rewardPoints}";
        return card;
    }

    /// <summary>One that is open can be swapped.</summary>
    private static void PutChoice(Surface card, BaseGameTask task, BattlePassController season)
    {
        if (task.state == GameTaskState.Completed) return;
        var button = card.Put<Button>("Reset", button => button.IgnoresSecondClick = true);
        button.Area.Place(Side.BottomRight, -12, 12, 176, 42);
        button.Icon = "coins";
        button.Text = $"{BattlePassConfig.COIN_PRICE_RESET_TASK}  {Translations.Format("BattlePass/Reset")}";
        button.Clicked = () => season.OnResetTask(task);
    }
}
