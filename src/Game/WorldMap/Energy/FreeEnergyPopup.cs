namespace GlobalMap;

/// <summary>
/// A line that tells the player, at his first free run, that he may run as far as he likes. It goes by itself, and
/// makes way for the card of a place.
/// </summary>
public sealed class FreeEnergyPopup : Component
{
    public const string Template = "UI/GlobalMapPopups/FreeEnergyPopup";

    private const float SecondsToRead = 14;

    public ElementGroup group = null!;

    protected override void Started() => After(SecondsToRead, Object.Destroy);

    protected override void Frame() => group.Opacity = MapStatus.Instance is { MapUiActive: true } ? 0 : 1;
}
