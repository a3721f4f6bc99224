namespace GlobalMap;

/// <summary>A line below the energy's clock that tells the player, at his first free run, what the clock means. It goes by itself.</summary>
public sealed class FreeEnergyPopup : Component
{
    public const string Template = "UI/GlobalMapPopups/FreeEnergyPopup";

    private const float SecondsToRead = 14;

    protected override void Started() => After(SecondsToRead, Object.Destroy);
}
