namespace Tavrel.Engine.Scenery;

public enum ParticleShape
{
    /// <summary>Round or ragged, with an edge as soft as one likes.</summary>
    Spot,

    /// <summary>A ball cut into facets, lit from above, that shrinks at its end instead of fading: chips.</summary>
    Lump,

    /// <summary>A soft billow in the light of its place, that opens fast and thins out from its edges: smoke, dust, gas.</summary>
    Puff,

    /// <summary>A lump of fire cut into facets, which burns down from white to red, opens and is gone: a blast. Its colours are its own.</summary>
    Blaze,

    /// <summary>Wide at its foot and pointed along its flight, with a bright and a dark side: the fire at a muzzle.</summary>
    Tongue,

    /// <summary>Pointed along its flight, and solid. Those that overlap are one fire with a hot core.</summary>
    Flame,

    /// <summary>Round in front with a tail behind. It ends where it falls on the ground: blood, spittle.</summary>
    Drop,

    /// <summary>Pointed at both ends and folded along its middle. It turns and tips over as it drifts.</summary>
    Leaf,

    /// <summary>A thin star of four rays that turns slowly, grows and shrinks again: here is something to take.</summary>
    Glint,

    /// <summary>A jagged line along its flight, white in its middle, that leaps from one form to the next: current.</summary>
    Bolt,

    /// <summary>Bright near its front, and thinner and fainter all the way back: a bullet.</summary>
    Tracer,
}
