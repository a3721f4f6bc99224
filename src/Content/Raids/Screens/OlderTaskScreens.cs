/*
 * Builds the list of older tasks and the offer of a new one, and puts a button for the list into
 * the journal. Register hands Catalogue the two factories; PutButton is called from outside with
 * the journal's header. The list window is laid out once, and its ShowQuestList delegate then
 * refills the rows from QuestOld. Each row works out its texts and buttons from the task's status,
 * type and origin, and its buttons call back into QuestList.
 */
namespace Tavrel.Content.Raids;

/// <summary>The list of the older tasks, its button in the journal, and Jill's offer.</summary>
[ContentModule]
internal static class OlderTaskScreens
{
    private const float RowHeight = 116, ButtonWidth = 200, RewardHeight = 28;

    public static void Register()
    {
        Catalogue.Add(QuestList.Template, List);
        Catalogue.Add(QuestTask.Template, Offer);
    }

    /// <summary>Puts the button of the older tasks into the journal. It is shown while there are any.</summary>
    public static void PutButton(QuestJournalUI journal, Component header)
    {
        var button = header.Put<Button>("Errands", button => { button.Icon = "radio"; button.Key = Key.Digit4; button.TakesFocus = false; });
        button.Area.At(3 * 208, 0, 240, Sizes.Button);
        button.Clicked = () =>
        {
            journal.Hide();
            QuestOld.Instance?.OpenListWnd();
        };
        // The counter sits on the header, not on the button, because it switches the button off at
        // zero and must itself still be switched on to bring it back.
        header.Object.Add<ErrandCounter>(counter => counter.button = button);
    }

    private static SceneObject List()
    {
        var list = Popup.Make<QuestList>("OlderTasks", "Quest_Popup/Errands", "radio", 1180, 880);
        var rows = list.ScrolledStack("ListOfQuests", 8);
        // The lower inset keeps the reward line clear: that line starts 14 above the button zone
        // and is 28 high, so it ends at 42, and the rows stop at 48.
        rows.Area.Fill(Gap.Inside, 100, Gap.Inside - 12, Sizes.Button + Gap.Inside + RewardHeight + 20);
        var reward = list.Text("Reward", TextStyle.Caption, Palette.AmberLit, "Raiders/Quest_Reward", wraps: true);
        reward.Area.Place(Side.Bottom, 0, Sizes.Button + Gap.Inside + 14, 1180 - 2 * Gap.Inside, RewardHeight);
        var buttons = list.Object.Need<Panel>().Buttons();
        var reject = buttons.Button("Reject", "Raiders/Button/Reject", list.RaidersQuestsReject, Key.X);
        buttons.MainButton("OK", "Menu/OK", list.OnClose);
        // Runs on each refresh and needs a live QuestOld. The old rows go first, or the tasks
        // would be listed twice. Reject and the reward line concern the raiders' jobs alone, so
        // they show only in the state TasksGiven.
        list.ShowQuestList = () =>
        {
            rows.Content.Object.DestroyChildren();
            foreach (var task in QuestOld.Instance!.Listed) Row(list, rows.Content, task);
            bool hasJobs = QuestOld.RaiderStatus == RaiderStatus.TasksGiven;
            reject.Object.SetActive(hasJobs);
            reward.Object.SetActive(hasJobs);
        };
        return list.Object;
    }

    private static void Row(QuestList list, Component parent, OlderTask task)
    {
        // Whatever is not Agree counts as done here, so any further status would also take the
        // finished colour and words.
        bool isDone = task.status != QuestStatus.Agree;
        var row = parent.Put<Surface>("Task " + task.Index, surface => surface.Kind = SurfaceKind.Inset);
        row.Area.Preferred = new(-1, RowHeight);
        string sign = task.IsRaidersJob && task.type != QuestType.CompleteQuestAdventurer ? "skull" : "talk";
        row.Put<Slot>("Icon", slot => { slot.Item = task.Item?.Face(); slot.Ghost = sign; slot.TakesFocus = false; })
            .Area.Place(Side.Left, 12, 0, Sizes.Slot, Sizes.Slot);
        var goal = row.Text("Goal", TextStyle.Strong, isDone ? Palette.Good : Palette.Bone);
        goal.Text = task.Fill(task.IsRaiders ? task.messageShort : "Quest_Popup/TaskConclusion");
        // The note on stock at home appears only while an open TakeItem task is short: with 3 of 5
        // it is added if NoteOf has one, with 5 of 5 it is not. Such a task must have an Item.
        if (!isDone && task.type == QuestType.TakeItem && task.Have < task.count && HomeStock.NoteOf(task.Item!.ID) is { } atHome) goal.Text += $" ({atHome})";
        goal.Area.At(Sizes.Slot + 32, 10, 740, 30);
        var words = row.Text("Message", TextStyle.Caption, Palette.Dust, wraps: true);
        string doneTerm = task.IsRaiders ? "Raiders/Quest_Success" : "Quest_Popup/TakeItem";
        words.Text = task.Fill(isDone ? doneTerm : task.message);
        if (!task.IsRaiders) words.Text += "  " + QuestList.TimeLeft(task);
        words.Area.At(Sizes.Slot + 32, 44, 740, 64);
        // Two separate ways to get the button: a task not from raiders has it in any status, a
        // raiders' task only while it is an open TakeItem.
        if (task is { IsRaiders: false } or { type: QuestType.TakeItem, status: QuestStatus.Agree })
        {
            var give = Put("Complete", Translations.Format("HandOver/Give"), 26, () => list.Complete(task));
            give.IsUsable = list.CanComplete(task);
            // A count of 0 is asked for as 1, and a negative one cannot wrap into a huge uint.
            give.WhyNot = task.Item == null ? "" : Shortage.InBag([new(task.Item, (uint)Math.Max(1, task.count))]);
        }
        // Independent of the test above, so a row may hold both buttons. Their offsets of 26 and
        // -26 put them 52 apart, which at a height of 44 leaves 8 between them.
        if (task is { IsRaidersJob: true, status: QuestStatus.Agree })
            Put("Skip", Translations.Fill(Translations.Format("Raiders/Button/Skip"), ("price", task.price)), -26, () => list.Skip(task));

        Button Put(string name, string text, float y, Action clicked)
        {
            var button = row.Put<Button>(name, button => { button.Text = text; button.Clicked = clicked; button.IgnoresSecondClick = true; });
            button.Area.Place(Side.Right, -12, y, ButtonWidth, 44);
            return button;
        }
    }

    /// <summary>
    /// Only the frame is made here; the description and the icon's item stay empty and are reached
    /// through the fields of QuestTask.
    /// </summary>
    private static SceneObject Offer()
    {
        var offer = Popup.Make<QuestTask>("ErrandOffer", "Quest_Popup/Adventurer", "boat", 800, 440);
        var panel = offer.Object.Need<Panel>();
        offer.description = RaiderPopups.WordsBeside(panel, out var recess);
        offer.icon = recess.Put<Slot>("Item", slot => slot.TakesFocus = false);
        offer.icon.Area.Place(Side.Center, 0, 0, Sizes.Slot, Sizes.Slot);
        var buttons = panel.Buttons();
        buttons.Button("Reject", "HandOver/NotNow", offer.OnClose, Key.Escape);
        buttons.MainButton("Agree", "Raiders/Button/Agree", offer.OnAgreeQuest);
        return offer.Object;
    }

    private sealed class ErrandCounter : Component
    {
        public Button button = null!;

        protected override void SwitchedOn()
        {
            // Read anew at each switching on. Without QuestOld the count is 0, which hides the
            // button.
            int count = QuestOld.Instance?.NumberQuests ?? 0;
            button.Text = $"{Translations.Format("Quest_Popup/Errands")}  {count}";
            button.Object.SetActive(count > 0);
        }
    }
}
