using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.LiveOps;

/// <summary>A newcomer sees no notice of gifts on the map. Home tells him in passing what has come to his letterbox.</summary>
public sealed class TellsOfGifts : Component
{
    private const float SecondsToArrive = 3;

    private static readonly PerRun<List<StoreItem>> untold = new(() => []);

    internal static void Later(IEnumerable<StoreItem> gifts) => untold.Value.AddRange(gifts);

    protected override void Started()
    {
        if (Scenes.Active.Name == nameof(SceneName.Home)) After(SecondsToArrive, Tell);
    }

    private static void Tell()
    {
        foreach (var gift in untold.Value)
        {
            if (!StoreSaver.Current.mails.Any(mail => mail.idItem == (int)gift.item && mail.count > 0)) continue; // money is his at once
            string words = Translations.Fill(Translations.Format("Hud/InLetterbox"), ("item", gift.Definition.nameLocalize));
            Status.Instance?.ItemFeed?.Add(new(words, "+" + gift.number, gift.Definition.icon));
        }
        untold.Value.Clear();
    }
}
