using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.LiveOps;

/// <summary>
/// Home tells in passing what has come to the letterbox unseen: gifts for a newcomer, who gets no notice on the map, and the prize of a drum that was
/// left turning.
/// </summary>
public sealed class TellsOfGifts : Component
{
    private const float SecondsToArrive = 3;

    private static readonly PerRun<List<(string Sender, StoreItem Gift)>> untold = new(() => []);

    private float beenHereFor;

    /// <summary>The story has something for the hero to do here, and that may be sad news.</summary>
    private static bool IsAwaited => QuestJournal.Instance?.StoryTask?.Nodes.Exists(static step =>
        step is { State: QuestNodeState.Active, Kind: QuestNodeKind.Step, Place: nameof(SceneName.Home) }) == true;

    /// <param name="sender">The term of a line that says who it is from.</param>
    internal static void Later(string sender, IEnumerable<StoreItem> gifts) => untold.Value.AddRange(gifts.Select(gift => (sender, gift)));

    protected override void Frame()
    {
        if (untold.Value.Count == 0 || Scenes.Active.Name != nameof(SceneName.Home) || IsAwaited) return;
        if ((beenHereFor += GameTime.Delta) > SecondsToArrive && InterfaceSystem.Current.Focus.TopWindow == null) Tell();
    }

    private static void Tell()
    {
        foreach (var (sender, gift) in untold.Value)
        {
            if (!StoreSaver.Current.mails.Any(mail => mail.idItem == (int)gift.item && mail.count > 0)) continue; // money is his at once
            Status.Instance?.ItemFeed?.Add(new(Translations.Format(sender), Icon: "ui-mail")); // once for all that is from the same
            string words = Translations.Fill(Translations.Format("Hud/InLetterbox"), ("item", gift.Definition.nameLocalize));
            Status.Instance?.ItemFeed?.Add(new(words, "+" + gift.number, gift.Definition.icon));
        }
        untold.Value.Clear();
    }
}
