/*
 * Makes the object behind each key and turns a null or an exception into a fault, so one broken
 * key doesn't hide the others.
 */
namespace Tavrel.Content.Check;

/// <summary>Whatever stands in the catalogue can be made.</summary>
public sealed class EveryKeyResolves : Rule
{
    public override IEnumerable<Fault> Check()
    {
        // The array keeps the loop steady should making an object change the catalogue.
        foreach (string key in Catalogue.Keys.ToArray())
            if (Trouble(key) is { } trouble) yield return Fault.Of(trouble, key);
    }

    private static string? Trouble(string key)
    {
        try
        {
            return Catalogue.Find<object>(key) is null ? $"{key} is nothing" : null;
        }
        catch (Exception error)
        {
            return $"{key}: {error}";
        }
    }
}
