using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

/// <summary>
/// What hunger, thirst and radiation do to the hero. Each handler leaves a change alone that comes from the game state, which knows of it.
/// </summary>
public sealed partial class HeroStats
{
    private void FollowNeeds(GameManager game)
    {
        Follow(Stats.statEnergy, stat => game.Energy = stat.currentValue);
        Follow(Stats.statRadiation, stat => RadiationChanged(game, stat.currentValue));
        Follow(Stats.statHunger, stat => HungerChanged(game, stat.currentValue));
        Follow(Stats.statWater, stat => WaterChanged(game, stat.currentValue));
    }

    /// <summary>Each whole point by which it rises costs a point of health.</summary>
    private static void RadiationChanged(GameManager game, float level)
    {
        float before = game.radiation;
        if (level == before) return;
        game.SaveRadiation(Math.Max(0, level), fireEvents: level < 0);
        Suffer((int)(level - before), "Radiation");
    }

    private static void HungerChanged(GameManager game, float left)
    {
        if (left == game.hunger) return;
        game.SaveHunger(Math.Max(0, left), fireEvents: left < 0);
        if (left < 0) Suffer(game.water <= 0 ? 2 : 1, "Hunger");
    }

    /// <summary>If the hero is hungry as well, the rule for hunger hurts him, and this one doesn't.</summary>
    private static void WaterChanged(GameManager game, float left)
    {
        if (left == game.water) return;
        game.SaveWater(Math.Max(0, left), fireEvents: left < 0);
        if (left < 0 && game.hunger > 0) Suffer(1, "Thirst");
    }

    private static void Suffer(int damage, string cause)
    {
        if (damage > 0) PlayerManager.instance?.currentPlayer?.Object.Get<IHeroBody>()?.Suffer(damage, cause);
    }
}
