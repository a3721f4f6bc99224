namespace Tavrel.Engine.Sound;

/// <summary>While it is there, what sounds in the world is answered by walls. The interface and the music have none.</summary>
public sealed class EchoingPlace : Component
{
    public Echo Echo { get; set; } = Echo.Cave;
}
