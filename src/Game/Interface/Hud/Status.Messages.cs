using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interface;

/// <summary>Something that waits to be said.</summary>
public readonly record struct StateHero(StateHeroEnum state, string text);

/// <summary>What the player is told: one line at a time of what goes through the hero's head, and two feeds of what he has gained.</summary>
public sealed partial class Status
{
    private const float LowNeed = 20, SecondsOfAQuestLine = 4, SecondsBetweenQuips = 60, SecondsOfANeedLine = 10, SecondsToReadACall = 0.5f,
        SecondsOfAMoment = 7;

    private DateTime lastMsgTime;
    private float StateHeroTimer;
    private double saidAt;
    private StateHeroEnum shownState;
    private readonly List<string> leftLying = [];
    private News noRoom;

    /// <summary>The last thing that he was to say in passing.</summary>
    private string? remark;

    /// <summary>Of the last message: when it came up, and how long it makes sense.</summary>
    private double since, aptUntil;

    /// <summary>How long hunger or thirst keep the next line waiting.</summary>
    public float StateHeroTimeDef = 60;
    public PassingLine? StateHeroText, QuestMessageText;
    public Feed? ItemFeed, EXPFeed;

    /// <summary>Alerts that stop nobody.</summary>
    public PassingTalk? PassingTalk;

    public List<StateHero> StateHeroList { get; } = [];

    public int QuestMessagesAdded { get; private set; }

    /// <summary>Another line would cut nobody off.</summary>
    public bool IsSayingNothing => StateHeroList.Count == 0 && QuestMessageText is not { Object.IsActiveSelf: true };

    /// <summary>What would have been said of a thing is out of place once a quest speaks of it.</summary>
    public void DropQuestMessage() => StateHeroList.RemoveAll(static line => line.state == StateHeroEnum.Quest);

    /// <summary>It no longer holds, whether it has been shown or waits.</summary>
    public void TakeBack(string message)
    {
        StateHeroList.RemoveAll(line => line.text == message);
        if (QuestMessageText is { Object.IsActiveSelf: true, News.Text: var shown } && shown == message) QuestMessageText.Hide();
    }

    /// <summary>Cuts in at once, and whatever was waiting is forgotten.</summary>
    public void AddQuestMessage(string? message)
    {
        if (string.IsNullOrEmpty(message)) return;
        QuestMessagesAdded++;
        StateHeroList.Clear();
        StateHeroText?.Hide();
        StateHeroTimer = 0;
        StateHeroList.Add(new(StateHeroEnum.Quest, message));
        (since, aptUntil) = (GameTime.RealNow, double.PositiveInfinity);
    }

    /// <summary>
    /// What he only says in passing, such as of a find or a scratch. It cuts nobody off, and is forgotten when somebody speaks before it is said.
    /// </summary>
    /// <param name="holds">For so many seconds he can be understood. A talk or a film may come between.</param>
    public void AddRemark(string? words, float holds = SecondsOfAMoment)
    {
        StateHeroList.RemoveAll(IsRemark); // he has gone on to something else
        if (string.IsNullOrEmpty(words) || IsSpokenTo) return;
        AddQuestMessage(words);
        (remark, aptUntil) = (words, GameTime.RealNow + holds);
    }

    /// <summary>A remark over a dead enemy, once a minute at most, and only when the fight is over and nobody speaks.</summary>
    /// <param name="subjects">What the dead one was, the most exact first.</param>
    public void AddZombyMessage(string term, params IEnumerable<string> subjects)
    {
        if ((TrustedClock.UtcNow - lastMsgTime).TotalSeconds <= SecondsBetweenQuips) return;
        if (PlayerMainCharacterController.Instance is { HuntingEnemiesCount: > 0 } or { IsDead: true } || IsSpokenTo || CutScene.IsAhead) return;
        AddRemark(HeroRemarks.Pick(term, subjects), float.PositiveInfinity);
        lastMsgTime = TrustedClock.UtcNow;
    }

    public void AddMessage(string? message)
    {
        if (!string.IsNullOrEmpty(message)) ItemFeed?.Add(new(Translations.Format(message), Icon: "ui-warning"));
    }

    public void AddItemInfo(string itemName, uint itemCount, string? icon = null) => ItemFeed?.Add(new(itemName, "+" + itemCount, icon));

    public void AddItemInfo(InventoryItemBase item, uint itemCount) =>
        ItemFeed?.Add(new(item.nameLocalize, "+" + itemCount, item.Picture, item.ID));

    /// <summary>A key, or a task's own thing, is no find among others: it is named by itself, larger and for longer, once no fight or window is in the way.</summary>
    /// <param name="use">What it is for.</param>
    public void AddKey(string name, string use)
    {
        StartRoutine(Tell());

        IEnumerator<Wait> Tell()
        {
            while (FightWatch.IsOn || Controls.IsInWindow) yield return Wait.Frame;
            InventoryManager.langDatabase.keyFound.Show(name, use);
        }
    }

    /// <summary>The hero has handed it over. That is only told of what he would seem to get just then.</summary>
    public void AddHandedOver(InventoryItemBase item, uint count)
    {
        if (ItemFeed?.IsYetToTellOf(item.nameLocalize) != true) return;
        ItemFeed.Add(new(item.nameLocalize, "\u2212" + count, item.Picture));
    }

    /// <summary>There was no room for it. One line names all such things, however many come.</summary>
    public void AddLeftLying(InventoryItemBase item)
    {
        if (ItemFeed is not { } feed) return;
        if (!feed.Has(noRoom)) leftLying.Clear();
        if (!leftLying.Contains(item.nameLocalize)) leftLying.Add(item.nameLocalize);
        News news = new(Translations.Fill(Translations.Format("Hud/NoRoomFor"), ("things", BoxUI.Listed(leftLying, most: 2))), Icon: "ui-warning");
        feed.Add(news, old: noRoom);
        noRoom = news;
    }

    public void AddExpInfo(int AddEXP, string? source = null)
    {
        string words = source == null ? Translations.Format("Hud/EXP") : Translations.Fill(Translations.Format("Hud/EXPFor"), ("source", source));
        if (AddEXP > 0) EXPFeed?.Add(new(words, "+" + AddEXP));
    }

    /// <summary>Somebody, or the hero himself, is saying something that a task is about.</summary>
    private bool IsSpokenTo => PassingTalk is { line.Object.IsActiveSelf: true };

    private bool IsRemark(StateHero line) => line.state == StateHeroEnum.Quest && line.text == remark;

    /// <summary>Said over a dead enemy, at whatever time the fight ends, but not once something else has been shown.</summary>
    private bool IsQuip(string line) => line == remark && double.IsPositiveInfinity(aptUntil);

    /// <summary>What was being read as a film began doesn't come back after it. What nobody has seen yet does.</summary>
    private bool IsApt() => GameTime.RealNow < aptUntil
        && !(QuestMessageText is { IsBegun: true } && QuestAlertUI.Instance?.Attention.HasSeenAFilmSince(since) == true);

    private bool IsLow(StateHeroEnum need) => (need == StateHeroEnum.Hungry ? game.hunger : game.water) <= LowNeed;

    private void KeepNeed(StateHeroEnum need)
    {
        int waiting = -1;
        for (int i = 0; i < StateHeroList.Count; i++) if (StateHeroList[i].state == need) waiting = i;
        if (IsLow(need))
        {
            if (waiting < 0) StateHeroList.Add(new(need, "EventShowMessage/Message_" + need));
            return;
        }
        if (waiting >= 0) StateHeroList.RemoveAt(waiting);
        if (shownState == need) StateHeroText?.Hide();
    }

    /// <summary>What somebody has called to the hero is past once they talk.</summary>
    private void ForgetWhatWasSaid()
    {
        if (QuestWindows.IsAnyVisible && QuestMessageText is { Object.IsActiveSelf: true, News.Text: var line } && line.EndsWith('"')
            && GameTime.RealNow - saidAt > SecondsToReadACall) QuestMessageText.Hide();
    }

    private void StepStrip()
    {
        ForgetWhatWasSaid();
        if (StateHeroList.Count == 0 && StateHeroTimer <= 0) return;
        StateHeroTimer -= GameTime.Delta;
        if (StateHeroTimer >= 0 || IsBagOpen) return;
        int next = 0;
        while (next < StateHeroList.Count && FightWatch.IsOn && IsRemark(StateHeroList[next])) next++; // what he says in passing waits for calm
        if (next == StateHeroList.Count) return;
        var (state, text) = StateHeroList[next];
        StateHeroList.RemoveAt(next);
        shownState = state;
        if (PlayerMainCharacterController.Instance is { IsDead: true }) return;
        if (IsRemark(new(state, text)) && IsSpokenTo) return;
        if (state == StateHeroEnum.Quest)
        {
            if (GameTime.RealNow >= aptUntil || IsQuip(text) && QuestAlertUI.Instance?.Attention.HasSeenAFilmSince(since) == true) return;
            QuestMessageText?.Show(Translations.Format(text), SecondsOfAQuestLine);
            QuestMessageText?.IsStillTrue = IsApt;
            saidAt = GameTime.RealNow;
            StateHeroTimer = SecondsOfAQuestLine;
        }
        else if (IsLow(state))
        {
            StateHeroText?.Show(Translations.Format(HeroRemarks.Vary(text)), SecondsOfANeedLine, state == StateHeroEnum.Hungry
                ? "ui-food" : "ui-water");
            StateHeroTimer = StateHeroTimeDef;
        }
    }
}
