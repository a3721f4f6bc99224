/*
 * Stores the number and open flag of the ShortCut_TaunCity on its object as text; loading restores
 * the number first, because opening needs the parts that ShortCutInit finds by it.
 */
namespace Tavrel.Game.Locations;

/// <summary>Remembers whether the shortcut beside it is open.</summary>
public sealed class SaverLoaderShortCut : SaverLoaderObjectBase
{
    private ShortCut_TaunCity Way => Object.Need<ShortCut_TaunCity>();

    public override string SavedDataJson() => ToJson(new() { ["ShortCutID"] = $"{Way.ShortCutID}", ["ShortCutState"] = $"{Way.IsOpen}" });

    public override void LoadData(string data)
    {
        var values = FromJson(data);
        if (int.TryParse(values.GetValueOrDefault("ShortCutID"), out int id) && id != -1)
        {
            Way.ShortCutID = id;
            Way.ShortCutInit();
        }
        // Setting true opens the wall at once; a missing entry changes nothing.
        if (values.TryGetValue("ShortCutState", out string? state)) Way.IsOpen = state == bool.TrueString;
    }
}
