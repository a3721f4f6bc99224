namespace Tavrel.Desktop;

public static class DataFolder
{
    /// <summary>Where this user's programs keep their data, if nothing else is asked for.</summary>
    public static string Usual => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
        Environment.SpecialFolderOption.DoNotVerify), "Lull");
}
