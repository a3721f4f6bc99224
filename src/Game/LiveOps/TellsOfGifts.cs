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
        (string Sender, StoreItem Gift)[] mailed = [.. untold.Value.Where(static told => // money is his at once
            StoreSaver.Current.mails.Any(mail => mail.idItem == (int)told.Gift.item && mail.count > 0))];
        if (mailed.Length > 0) Status.Instance?.ItemFeed?.Add(new(Translations.Format(mailed[0].Sender), Icon: "ui-mail"));
        if (mailed is [var (_, gift)])
        {
            string words = Translations.Fill(Translations.Format("Hud/InLetterbox"), ("item", gift.Definition.nameLocalize));
            Status.Instance?.ItemFeed?.Add(new(words, "+" + gift.number, gift.Definition.icon));
        }
        else if (mailed.Length > 1)
            Status.Instance?.ItemFeed?.Add(new(Translations.Fill(Translations.Format("Hud/GiftsInLetterbox"), ("count", mailed.Length)), Icon: "ui-mail"));
        untold.Value.Clear();
    }
}
