/*
 * Defines the particle styles that the benches throw out while they work. They are only values:
 * Benches passes them to Throws, which makes an emitter for each.
 */
namespace Tavrel.Content.Crafting;

/// <summary>What flies or rises from a bench at work. Larger than life, to be seen from the camera's height.</summary>
internal static class BenchParticles
{
    /// <summary>
    /// Static fields are set in the order they are written, so a style must stand below the one it
    /// copies: Snippets below Chips, Steam and Exhaust below Dust, Juice below Drops. A change to
    /// Dust also reaches Steam and Exhaust, where they do not override it.
    /// </summary>
    public static readonly ParticleStyle
        Chips = ParticleStyle.Chip with { From = Paints.Heartwood, SizeFrom = .07f, Rise = 3.4f, Spread = 1.2f, Glows = true },
        Sparks = ParticleStyle.Spark with { SizeFrom = .04f, SizeTo = .02f, Life = .7f, Rise = 2.4f, Fall = 5, Spread = 1.2f },
        Dust = new(Paints.Paper, Paints.Linen, .16f, .55f, 1.8f) { Alpha = .42f, Soft = .7f, Rise = .6f, Spread = .22f },
        Steam = Dust with { Alpha = .3f, SizeFrom = .08f, SizeTo = .4f, Spread = .1f },
        Exhaust = Dust with { From = Paints.Charcoal, To = Paints.Stone, Rise = .9f, Spread = .12f },
        Snippets = Chips with { From = Paints.Pink, To = Paints.Teal, Life = 1.3f, Rise = 2.4f, Fall = 3, Spread = .6f },
        Drops = new(Paints.Sky, Paints.Water, .055f, .055f, .5f) { Fall = 4, Spread = .5f, Streak = .04f, Glows = true },
        Juice = Drops with { From = Paints.Mustard, To = Paints.Orange, SizeFrom = .09f, Life = .9f, Rise = 2.8f, Fall = 6, Spread = 1.1f };
}
