/*
 * Lists tasks on sheets of paper: PutDaily fills one wide sheet, PutSeason two half as wide, for
 * today and for the whole season. Both put the time of renewal at the top, make a scrolling column
 * with PutList and print each task with PutRow; open season tasks also get a button from
 * PutChoice. Rows show the task as it was when the page was built, so progress appears with the
 * next repaint.
 */
using static Tavrel.Content.LiveOps.SeasonScreen;

namespace Tavrel.Content.LiveOps;

/// <summary>The pages that list tasks, as forms of the post. Each row says what to do, how far it has come and what it pays.</summary>
internal static class TaskPages
{
    /// <summary>
    /// The daily sheet has the taller rows. Margin is used by PutList to place the rows and by
    /// PutRow for their width, so the two agree.
    /// </summary>
    private const float RowHeight = 150, TallRow = 186, Margin = 28;

    public static void PutDaily(Area page)
    {
        var daily = DailyTasksController.Instance!;
        PutRenewal(page, daily, Inner);
        var list = PutList(page, "Tasks", 0, Inner);
        foreach (var task in daily.TaskList) PutRow(list, task, Inner, TallRow, "coins");
    }

    public static void PutSeason(Area page)
    {
        var season = BattlePassController.Instance!;
        float half = (Inner - Gap.Between) / 2;
        // Ends at the left half, so the time of renewal stands above today's tasks and not above
        // those of the season.
        PutRenewal(page, season, half);
        foreach (var (column, name) in new[] { "Today", "AllSeason" }.Index())
        {
            float left = column * (half + Gap.Between);
            Line(page, name, TextStyle.Overline, Palette.Thread, Side.Left, SKRect.Create(left, 0, 300, 32)).Term = "BattlePass/" + name;
            var list = PutList(page, name + "Tasks", left, half);
            // Column 0 takes the tasks renewed daily and column 1 the others; premium tasks are
            // left out of both without the ticket.
            foreach (var task in season.TaskList
                .Where(task => task.isDailyTask == (column == 0) && (!task.isPremium || BattlePassController.BP_Premium)))
                PutChoice(PutRow(list, task, half, RowHeight, "star"), task, season);
        }
    }

    private static void PutRenewal(Area page, TaskOwner owner, float right)
    {
        var label = Line(page, "Renewal", TextStyle.Body, Palette.Dust, Side.Right, SKRect.Create(right - 400, 0, 384, 32));
        label.Term = "BattlePass/Renewal";
        // The owner is asked each time, so a new date counts without a repaint. The added tick
        // means that an end on the last tick of a day counts down to midnight itself.
        label.Object.Add<Countdown>(countdown => countdown.target = () => owner.dateEndDailyTasks.AddTicks(1));
    }

    private static Column PutList(Area page, string name, float left, float width)
    {
        var form = page.Put<Surface>(name, surface => surface.Kind = SurfaceKind.Letter);
        // Fill takes distances from the edges, so the width becomes what is left at the right: for
        // the second column, half + gap + half is Inner, which gives 0.
        form.Area.Fill(left, 44, Inner - left - width, 0);
        var scroll = form.Put<ScrollView>("Rows");
        scroll.Area.Fill(Margin, 12, 8, 16);
        scroll.Content.FitsHeight = true;
        return scroll.Content.Object.Add<Column>(column => { column.Alignment = Side.TopLeft; column.Pack(); });
    }

    /// <param name="formWidth">That of the sheet on which it is printed.</param>
    private static CustomGraphic PutRow(Column list, BaseGameTask task, float formWidth, float height, string payIcon)
    {
        bool isDone = task.state == GameTaskState.Completed;
        // Centres the printed block, 126 high, in the row: top is 12 in a row of 150 and 30 in one
        // of 186.
        float width = formWidth - 2 * Margin, top = (height - 126) / 2;
        var ink = Palette.Print.Fade(isDone ? .55f : 1);
        var row = list.Put<CustomGraphic>(task.id, line => line.Draw = (painter, box) =>
            painter.Box(new(box.Left, box.Bottom - 1.5f, box.Right, box.Bottom), Palette.Print.Fade(.3f)));
        row.Area.Size = new(width, height);
        row.Put<Picture>("Icon", picture => { picture.Image = task.Icon; picture.Style = PictureStyle.Item; }).Area.At(8, (height - 96) / 2, 96, 96);
        var title = Line(row, "Title", TextStyle.Heading, ink, Side.Left, SKRect.Create(128, top, width - 240, 34));
        title.Term = $"BattlePass/Type_{task.taskType}_header";
        title.SetValue("name", task.taskNameParam.Trim());
        title.SetValue("amount", task.amountNeed);
        var words = Line(row, "Words", TextStyle.Body, Palette.Print.Fade(.8f), Side.TopLeft, SKRect.Create(128, top + 38, width - 150, 48));
        words.Term = $"BattlePass/Type_{task.taskType}_description";
        words.Wraps = true;
        float bar = MathF.Min(520, width - 420);
        // The divisor is at least 1, so a task that needs 0 can't divide by zero, and being a
        // float it keeps the fraction: 3 of 12 gives 0.25. Clamp holds a count beyond the goal
        // within the bar.
        float part = Math.Clamp(task.amountCurrent / MathF.Max(task.amountNeed, 1), 0, 1);
        row.Put<CustomGraphic>("Progress", printed => printed.Draw = (painter, box) =>
        {
            painter.Box(box, Palette.Print.Fade(.08f), 3);
            painter.Box(new(box.Left, box.Top, box.Left + box.Width * part, box.Bottom), isDone ? Palette.Good : Palette.Amber, 3);
            painter.Frame(box, Palette.Print.Fade(.6f), 1.5f, 3);
        }).Area.At(128, top + 99, bar, 14);
        // Begins 14 past the end of the bar, so it moves along when a narrow form shortens the
        // bar.
        Line(row, "Amount", TextStyle.Count, ink, Side.Left, SKRect.Create(142 + bar, top + 91, 100, 30)).Text =
            $"{task.amountCurrent}/{task.amountNeed}";
        // A finished task shows a check in place of the sign of its pay.
        row.Put<CustomGraphic>("Pay", sign => sign.Draw = (painter, box) =>
            painter.Glyph(isDone ? "check" : payIcon, box.MidX, box.MidY, box.Width, Palette.RedPencil))
            .Area.Place(Side.TopRight, -62, -top - 5, 24, 24);
        Line(row, "Reward", TextStyle.Heading, Palette.RedPencil, Side.Left, SKRect.Create(width - 54, top, 48, 34)).Text = $"{task.rewardPoints}";
        return row;
    }

    /// <summary>One that is open can be swapped.</summary>
    private static void PutChoice(CustomGraphic row, BaseGameTask task, BattlePassController season)
    {
        if (task.state == GameTaskState.Completed) return;
        // A swap costs gold, so a double click must not pay for two.
        var button = row.Put<Button>("Reset", button => button.IgnoresSecondClick = true);
        button.Area.Place(Side.BottomRight, -12, 12, 176, 42);
        button.Icon = "coins";
        button.Text = $"{BattlePassConfig.COIN_PRICE_RESET_TASK}  {Translations.Format("BattlePass/Reset")}";
        button.Clicked = () => season.OnResetTask(task);
    }
}
