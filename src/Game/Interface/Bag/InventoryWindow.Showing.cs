using Kestrin.General;
using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;

namespace Tavrel.Inventory;

/// <summary>Opening and closing the bag, and the windows that stand beside it.</summary>
public sealed partial class InventoryWindow
{
    private const float SecondsToSeeItClose = 1.5f;

    private readonly List<WindowRules> sideWindows = [];
    private bool isChangingSides;

    public EquipmentRules equipmentRules { get; private set; } = null!;

    /// <summary>The box, bench or trader that is open beside the hero's own things, if any.</summary>
    public WindowRules? Beside => sideWindows.Find(static other => other.isVisible);

    /// <summary>A small find lies alone beside the hero, and the place stays in sight.</summary>
    public bool ShowsFind { get; private set; }

    public InventoryUI inventory { get; private set; } = null!;
    public CharacterUI character { get; private set; } = null!;
    public SkillbarUI skillbar { get; private set; } = null!;
    public UIWindow window => inventory.window;

    /// <summary>Not over another window, and only where there is a living hero. Where there is a HUD, the key belongs to its button.</summary>
    private bool MayOpenByKey
    {
        get
        {
            bool hasButton = Status.Instance != null || GlobalMap.MapStatus.Instance != null;
            bool isCovered = InterfaceSystem.Current.Focus.TopWindow != null || LocationLoader.Instance is { IsShown: true };
            if (hasButton || isCovered) return false;
            return PlayerManager.instance?.currentPlayer is { IsActive: true } hero && hero.Object.Get<IHeroBody>() is not { IsDead: true };
        }
    }

    public void Show() => window.Show();
    public void Hide() => window.Hide();
    public void Toggle() => window.Toggle();

    public void Close()
    {
        Hide();
        NoteIfClosed();
    }

    /// <summary>
    /// Some windows close when all has been taken, and others are still open. Whoever presses Escape to be done with either means no more than that, so
    /// for a moment there is still something for the key to close.
    /// </summary>
    private void NoteIfClosed()
    {
        if (window.isVisible) return;
        var trace = new SceneObject("Closed just now");
        trace.Add<MenuExit>();
        trace.Destroy(after: SecondsToSeeItClose);
    }

    /// <summary>The rest of the bag joins a small find.</summary>
    public void ShowAll() => ShowsFind = false;

    /// <summary>A box, a bench or a trader: the bag opens with it, and each closes with the other. One of them is open at a time.</summary>
    public void OpenWith(WindowRules other)
    {
        sideWindows.Add(other);
        other.window.OnShow += () => ShowBeside(other);
        other.window.OnHide += () =>
        {
            if (!isChangingSides) Hide();
        };
    }

    public bool Allows(UIDragModel drag) => equipmentRules.Permits(drag) && (Beside ?? equipmentRules).Allows(drag);

    public bool Move(UIDragModel drag)
    {
        if (Beside is not { } other || !equipmentRules.Permits(drag)) return equipmentRules.Move(drag);
        bool isDressing = drag.startItemCollection == character || drag.endItemCollection == character;
        return isDressing ? other.Allows(drag) && equipmentRules.Move(drag) : other.Move(drag);
    }

    private void ShowBeside(WindowRules opened)
    {
        isChangingSides = true;
        foreach (var other in sideWindows.ToArray())
            if (other != opened) other.window.OrNone()?.Hide();
        isChangingSides = false;
        ShowsFind = !window.isVisible && opened.collection is BoxUI { IsSmallFind: true };
        Show();
        TakeWhatWasAskedFor();
    }

    private void JoinWindows()
    {
        inventory = Object.GetInChildren<InventoryUI>()!;
        character = Object.GetInChildren<CharacterUI>()!;
        skillbar = Object.GetInChildren<SkillbarUI>()!;
        window.blockPlayerInput = true;
        window.OnShow += WindowOnShow;
        window.OnHide += WindowOnHide;
        equipmentRules = new(character);
        character.window.OnShow += Show;
        character.window.OnHide += Hide;
        if (Object.GetInChildren<BoxUI>() is not { } box) return;
        OpenWith(new BoxRules(box));
        inventory.OnAddedItem += OnOnAddItem;
    }

    private void WindowOnShow()
    {
        character.window.Show();
        EventManager.StartListening("PlayerDamageTaken", PlayerDamageTaken);
    }

    /// <summary>The others close first, so that what a box holds now is saved too.</summary>
    private void WindowOnHide()
    {
        EventManager.StopListening("PlayerDamageTaken", PlayerDamageTaken);
        InventoryManager.instance?.playerDamageTaken?.Hide();
        ShowsFind = false;
        character.window.Hide();
        foreach (var other in sideWindows.ToArray()) other.window.OrNone()?.Hide();
        GameManager.Instance?.SaveInventory();
    }

    /// <summary>The term of what the hero says of such a find; few have one.</summary>
    public static string WordOf(uint item) => "Item_Desc2/Item_" + item;

    /// <summary>Some finds are worth a word when they come out of a box away from home.</summary>
    private void OnOnAddItem(IReadOnlyList<InventoryItemBase> items, uint amount, bool cameFromCollection)
    {
        if (Beside?.collection is not BoxUI box || Scenes.Active.Name == "Home") return;
        foreach (var item in items)
            if (Translations.Find(WordOf(item.ID)) is { Length: > 0 } && !box.IsDoneWith((ItemName)item.ID)) Status.Instance?.AddQuestMessage(HeroRemarks.Vary(WordOf(item.ID)));
    }

    private void PlayerDamageTaken()
    {
        if (window.isVisible) InventoryManager.instance?.playerDamageTaken?.Show();
    }
}
