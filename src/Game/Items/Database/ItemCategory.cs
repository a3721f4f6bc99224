namespace Kestrin.Holdfast;

public sealed record ItemCategory(uint ID, string name, string? icon = null, float cooldownTime = 0)
{
    /// <summary>When anything of the kind was last used, in seconds of the scene.</summary>
    public float lastUsageTime { get; set; }
}
