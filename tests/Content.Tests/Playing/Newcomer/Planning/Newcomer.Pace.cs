using Tavrel.Content.Tests.Story;

namespace Tavrel.Content.Tests.Playing;

/// <summary>
/// A script reads nothing and clicks in three frames. So that the long run's hours are a person's, he owes a person's time for each line and
/// each click, and stands still for that long at the next quiet moment, with the game running: he gets hungry, and benches and events go on.
/// He owes nothing for what a person loses besides, by wrong turns, by looking at the view and by trying things out.
/// </summary>
internal sealed partial class Newcomer
{
    private const float WordsAMinute = 200;

    /// <summary>Seconds, from the keystroke-level model of work at a screen: to decide on an action, to point at something, to press.</summary>
    private const float Deciding = 1.35f, Pointing = 1.1f, Pressing = 0.2f;

    /// <summary>Seconds to read a new objective, and to find its mark.</summary>
    private const float Orienting = 6;

    private float owed;
    private string lastRead = "";

    /// <summary>To be told of each of his keys and clicks.</summary>
    public void Did(string deed) => owed += deed.Split(' ')[0] switch
    {
        "press" when QuestWindows.IsAnyVisible || deed == "press Escape" => Pressing,
        "press" => Deciding + Pressing,
        "drag" => Deciding + 2 * (Pointing + Pressing),
        _ => Deciding + Pointing + Pressing,
    };

    /// <summary>The card of a new quest.</summary>
    public void ReadQuest(QuestStory story) => Read(Translations.Find($"Quest/{story.Id}/Summary") ?? "");

    private void ReadStep() => owed += Orienting;

    private void ReadWindows()
    {
        if (Popup != null) owed += Reading;
        else if (QuestWindows.Journal is { IsVisible: true })
            Read(QuestJournalUI.Instance!.Object.GetAllInChildren<Label>().Where(label => label.IsActive)
                .MaxBy(label => label.Text.Length)?.Text ?? "");
        else if (World.FindAll<ConversationView>().Find(view => view.IsOpen)?.messageText.Text is { } line && line != lastRead) Read(lastRead = line);
    }

    private void Read(string text) => owed += text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length * 60 / WordsAMinute;

    /// <summary>Until he owes no more, or something happens.</summary>
    /// <returns>Whether any time has passed.</returns>
    private bool TakeTime()
    {
        if (owed < 1) return false;
        float before = owed, health = State.HP, radiation = State.radiation;
        bool IsQuiet() => LocationLoader.Instance is { IsWorked: false, IsShown: false } && !QuestWindows.IsAnyVisible && !CutScene.IsPlaying
            && OfferController.Instance is not { CountActivePopup: > 0 } && State.HP >= health && State.radiation <= radiation
            && (game.Here == Map || !Hero.IsDead && !Hunters.Any(hunter => Away(hunter) < 12));
        for (; owed > 0 && IsQuiet(); owed -= Playthrough.Frame) game.Step();
        Ledger!.Add(Expense.Reading, (before - owed) / 60);
        return owed <= 0 || before - owed > 1 && State.HP >= health && State.radiation <= radiation;
    }
}
