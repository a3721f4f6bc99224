namespace Tavrel.Game.Commerce;

/// <summary>Decides which devices pay through the payment service and not through the platform's store.</summary>
public static class YooKassaRegionResolver
{
    private const string RussiaIsoCode = "RU";

    private static readonly PerRun<bool?> forced = new(() => null);

    public static bool ShouldUseYooKassa() => forced.Value ?? IsRussianLocale(PlatformServices.Device.Language, PlatformServices.Device.Country);

    public static bool IsRussianLocale(string language, string? regionCode) =>
        RussiaIsoCode.Equals(regionCode, StringComparison.OrdinalIgnoreCase) || language == "Russian";

    /// <summary>For the development configuration; it lasts for the run.</summary>
    public static void SetOverride(bool? enabled) => forced.Value = enabled;
}
