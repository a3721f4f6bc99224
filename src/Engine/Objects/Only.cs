namespace Tavrel.Engine.Objects;

/// <summary>The holder behind a static <c>Instance</c>: once the component is destroyed, there is none.</summary>
/// <example><code>
/// static readonly Only&lt;GameManager&gt; only = new();
/// public static GameManager? Instance => only.Value;
/// protected override void Created() { if (!only.Claim(this)) Object.Destroy(); }   // the first copy wins
/// </code></example>
public sealed class Only<T> where T : Component
{
    private T? value;

    public T? Value
    {
        get => value.OrNone();
        set => this.value = value;
    }

    /// <returns>False if there is another one already.</returns>
    public bool Claim(T newcomer)
    {
        if (Value is { } holder && !ReferenceEquals(holder, newcomer)) return false;
        value = newcomer;
        return true;
    }
}
