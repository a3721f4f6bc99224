/*
 * Keeps the hero's figures on the HUD in step with the game by listening instead of polling.
 * WatchHero and WatchBag subscribe and then draw everything once; LeaveHero and LeaveBag must take
 * off the same handlers. A changed hero value arrives in Show, which reads the current figure from
 * game and passes it to the matching gauge, dial or label.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Inventory;
using UI;

namespace Tavrel.Game.Interface;

/// <summary>How the hero fares: health, needs, level, and the room in his bag.</summary>
public sealed partial class Status
{
    /// <summary>
    /// The window that WatchBag subscribed to, kept so that LeaveBag unsubscribes from that very
    /// one even if InventoryWindow.Instance has changed meanwhile.
    /// </summary>
    private InventoryWindow? belongings;

    public UIHeroHP? HeroHP;
    public Gauge? ExperienceSlider, EnergySlider;
    public NeedDial? PercentHeroHungry, PercentHeroThirsty;
    public Label? LVLText, ExperienceText, EnergyText, BagCounter, moneyText;

    /// <summary>Calls for attention after a new level.</summary>
    public Button? buttonPerksNewLevel;
    public AudioClipInfo? levelUpSound;
    public LevelSign? LevelSign;

    public void UpdateCountInventory()
    {
        if (BagCounter == null || InventoryManager.instance == null) return;
        int filled = InventoryManager.GetCountFillSlotsInventory(), all = InventoryManager.GetCountSlotsInventory();
        BagCounter.Text = $"{filled}/{all}";
        // 20 of 20 slots turns the counter to the bad colour; a bag without slots, 0/0, doesn't
        // count as full.
        BagCounter.Color = all > 0 && filled == all ? Palette.Bad : Palette.Dust;
    }

    public void CurrencyGoldChange() => moneyText?.Text = Figures.Grouped((int)game.gold);

    private void WatchHero()
    {
        game.HeroValueChange += Show;
        game.ExperienceAdded += AddExpInfo;
        // Comes after the subscriptions, so that a change it raises reaches the handlers above.
        game.RiseIfDue();
        // The first drawing. It includes the level, so news of a level that is still pending is
        // announced here.
        foreach (var value in Enum.GetValues<HeroValue>()) Show(value, 0, true);
    }

    private void LeaveHero()
    {
        game.HeroValueChange -= Show;
        game.ExperienceAdded -= AddExpInfo;
    }

    private void WatchBag()
    {
        belongings = InventoryWindow.Instance;
        belongings?.inventory.Changed += UpdateCountInventory;
        belongings?.inventory.Changed += NoteBag;
        belongings?.skillbar.Changed += ShowPocket;
        UpdateCountInventory();
        ShowPocket();
    }

    private void LeaveBag()
    {
        belongings?.inventory.Changed -= UpdateCountInventory;
        belongings?.inventory.Changed -= NoteBag;
        belongings?.skillbar.Changed -= ShowPocket;
    }

    /// <summary>
    /// Amount and fireEvents are ignored, which is why WatchHero can pass 0 for each value.
    /// </summary>
    private void Show(HeroValue value, float amount, bool fireEvents)
    {
        switch (value)
        {
            case HeroValue.HP or HeroValue.Radiation: HeroHP?.UpdateVisuals(new((int)game.HP, (int)game.radiation)); break;
            case HeroValue.Hunger: ShowNeed(StateHeroEnum.Hungry, game.hunger, PercentHeroHungry); break;
            case HeroValue.Water: ShowNeed(StateHeroEnum.Thirsty, game.water, PercentHeroThirsty); break;
            case HeroValue.LVL: ShowLevel(); break;
            case HeroValue.Experience: ShowExperience(); break;
            case HeroValue.Gold: CurrencyGoldChange(); break;
            case HeroValue.Reanimator: SetCountReanimator(game.reanimator); break;
            case HeroValue.Energy:
                EnergySlider?.Value = game.Energy;
                EnergyText?.Text = $"{game.EnergyInt} / 100";
                break;
        }
    }

    private void ShowNeed(StateHeroEnum need, float left, NeedDial? dial)
    {
        // Queues or withdraws the spoken line about this need, and does so even where there is no
        // dial.
        KeepNeed(need);
        dial?.Show(left);
    }

    private void ShowExperience()
    {
        // Rounded up, so 150.2 needed reads as 151. The cast to float below keeps the division
        // from being whole: 50 of 200 gives 0.25, not 0.
        int needed = (int)MathF.Ceiling(HeroLevels.ExperienceFrom(game.LVL));
        LVLText?.Text = game.LVL.ToString();
        ExperienceSlider?.Value = (float)game.Experience / needed;
        ExperienceText?.Text = $"{Figures.Grouped(game.Experience)} / {Figures.Grouped(needed)}";
    }

    private void ShowLevel()
    {
        // The experience needed depends on the level, so it is redrawn even when there is nothing
        // to announce.
        ShowExperience();
        if (!game.HasNewsOfLevel) return;
        // Cleared before announcing, so the same level isn't announced again at the next call.
        game.HasNewsOfLevel = false;
        ItemFeed?.Add(new(Translations.Format("EventShowMessage/Message_NewLevel"), Icon: "ui-level-up"));
        buttonPerksNewLevel?.Object.SetActive(true);
        LevelSign?.Show(game);
    }
}
