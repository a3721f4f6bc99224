namespace Tavrel.Engine.Interface;

/// <summary>What a slot has to know of a thing to draw it. Tier 0 is a special find. Wear runs from 1 (new) to 0 (broken).</summary>
public sealed record ItemFace(string Icon, string Name, int Tier = 1, int Count = 1, float Wear = 1)
{
    /// <summary>The part of the waiting time that is left, 1 to 0.</summary>
    public float Cooldown { get; init; }
    public bool New { get; init; }

    /// <summary>Stands in place of the count: "3/4".</summary>
    public string? Amount { get; init; }

    /// <summary>A word or two at its upper edge, such as how many more lie elsewhere.</summary>
    public string? Note { get; init; }

    /// <summary>The item belongs here, but isn't here: only its shade is seen.</summary>
    public bool IsMissing { get; init; }

    /// <summary>The part of the mending that it has had already, 0 to 1.</summary>
    public float Repairs { get; init; }

    /// <summary>The item has its bar of wear even while it is new.</summary>
    public bool Wears { get; init; }

    /// <summary>A frame around it, for what is rarer than its neighbours.</summary>
    public SKColor? Rim { get; init; }

    /// <summary>The interface icon of who asks for it, in its corner.</summary>
    public string? AskedFor { get; init; }

    /// <summary>The interface icon of where it lies, if that is not the place in which it is shown.</summary>
    public string? ComesFrom { get; init; }

    /// <summary>Whether the hero already knows what it teaches. Its corner then has a tick.</summary>
    public bool IsKnown { get; init; }

    /// <summary>The hero would be better off wearing it: its corner has an arrow up.</summary>
    public bool IsBetter { get; init; }

    /// <summary>How many places for fittings it has, and a bit for each that is taken.</summary>
    public (int Places, int Taken) Fittings { get; init; }
}

/// <summary>A line of an item's description: a name and a value, optionally with the change against what is worn now.</summary>
public readonly record struct ItemFact(string Icon, string Name, string Value, string Change = "");
