namespace Tavrel.Engine.Objects;

/// <summary>The holder behind a static <c>Instance</c>: once the component is destroyed, there is none.</summary>
/// <example><code>
/// static readonly InstanceHolder&lt;GameManager&gt; only = new();
/// public static GameManager? Instance => only.Value;
/// protected override void Created() => only.Keep(this);
/// </code></example>
public sealed class InstanceHolder<T> : StaticState where T : Component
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

    /// <summary>The first one outlives the scenes; any later one is destroyed with its object.</summary>
    /// <returns>Whether it is the first.</returns>
    public bool Keep(T newcomer)
    {
        bool isFirst = Claim(newcomer);
        if (isFirst) Scenes.Keep(newcomer.Object);
        else newcomer.Object.Destroy();
        return isFirst;
    }

    private protected override void ForgetIfEnded() => value = Value;
}
