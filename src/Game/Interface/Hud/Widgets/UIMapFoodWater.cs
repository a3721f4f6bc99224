using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>Health, food and water on the map of the world, so that nobody sets out hungry without knowing.</summary>
public sealed class UIMapFoodWater : Component
{
    private GameManager? game;

    public NeedDial health = null!, hunger = null!, water = null!;

    protected override void Started()
    {
        game = GameManager.Instance;
        game?.HeroValueChange += Show;
        Show(HeroValue.Hunger, 0, true);
    }

    protected override void Destroyed() => game?.HeroValueChange -= Show;

    private void Show(HeroValue value, float amount, bool fireEvents)
    {
        if (game is null) return;
        health.Show(100 * game.HP / Math.Max(1, game.GetMaxEHP())); // as the bag shows it
        hunger.Show(game.hunger);
        water.Show(game.water);
    }
}
