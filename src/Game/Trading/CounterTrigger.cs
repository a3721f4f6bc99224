using Kestrin.General;
using Kestrin.General.UI;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>Stands beside a <see cref="Trigger"/> on a trader, and opens the game's one window of that kind.</summary>
public abstract class CounterTrigger<TWindow> : Component, ITriggerWindowContainer, ITriggerCallbacks where TWindow : Component
{
    public string uniqueName = "";

    /// <summary>Plays from the trader's greeting until he is first used.</summary>
    public ParticleEmitter? highlight;

    public UIWindow? window => Counter?.Object.GetOrAdd<UIWindow>();

    protected static TWindow? Counter => ItemWindows.Get<TWindow>();

    /// <summary>Set once he has been used. Empty for a trader who is never pointed out.</summary>
    protected virtual string HintKey => "";
    protected virtual bool HasGreeted => true;

    public bool OnTriggerUsed(Player? player)
    {
        if (QuestAlertUI.Instance is { } talk && talk.alertMessagesList.Exists(static alert => alert.questID.Length > 0) && Object.Get<Trigger>() is { } use)
        {
            // What a task has to say may be what to sell here, or to buy.
            use.DoUnUse(player);
            talk.AfterWords(() =>
            {
                if (use.OrNone() is { Object.IsActive: true }) use.Use(player); // what was said may have been that the shop is shut
            });
            return false;
        }

        if (HintKey.Length > 0) PlayerPrefsExtend.SetInt(HintKey, 1);
        highlight.OrNone()?.Stop();
        if (Counter is { } counter) Open(counter);
        else Log.Warn($"No {Kind} window set, yet there's a {Kind} object in the scene");

        // If the trader has nothing to show, no window opens, and he is free for the next use.
        if (window is not { isVisible: true } && Object.Get<Trigger>() is { isInUse: true } trigger) trigger.DoUnUse(player);
        return false;
    }

    public bool OnTriggerUnUsed(Player? player)
    {
        ItemWindows.Existing<TWindow>()?.Object.Get<UIWindow>()?.Hide();
        return false;
    }

    /// <summary>What the log calls it.</summary>
    protected abstract string Kind { get; }

    protected abstract void Open(TWindow counter);

    protected override void Started()
    {
        if (HintKey.Length > 0 && PlayerPrefsExtend.GetInt(HintKey) == 0 && HasGreeted) highlight.OrNone()?.Play();
    }
}

/// <summary>Which trader's greeting has been shown.</summary>
internal static class GreetingFlags
{
    public const string Jill = "TraderFlagFirstMessage", Larson = "LarsonFlagFirstMessage";
}
