/*
 * Two savers for one survivor, each filing its own values through the saving object beside it and
 * reaching the character through the parents. The first keeps health, start position and the drawn
 * numbers; the second keeps the clothing IDs and the appearance. Both use the saving and restoring
 * steps of the base classes and replace only what is written and read.
 */
using System.Globalization;
using Tavrel.Game.Characters;

namespace Tavrel.Game.Locations;

/// <summary>On a child of a bot who belongs to the scene: he comes back with the look and the gear that he drew.</summary>
public sealed class SaverLoaderSurvivor : SaverLoaderZombie
{
    private SurvivorCharacterController Bot => (SurvivorCharacterController)Character;

    /// <summary>
    /// Leaves out the base's search range and hit damage; the base skips missing keys when it
    /// loads.
    /// </summary>
    public override string SavedDataJson() => ToJson(new Dictionary<string, float>
    {
        ["HP"] = Bot.Health, ["StartPosstion_x"] = Bot.StartPosition.X, ["StartPosstion_y"] = Bot.StartPosition.Y,
        ["StartPosstion_z"] = Bot.StartPosition.Z, ["RandomHeadNum"] = Bot.randomHeadNum, ["RandomBodyNum"] = Bot.randomBodyNum,
        ["RandomLegsNum"] = Bot.randomLegsNum, ["RandomBootsNum"] = Bot.randomBootsNum, ["RandomWeaponNum"] = Bot.randomWeaponNum,
        ["RandomAppearanceNum"] = Bot.randomAppearanceNum,
    }.ToDictionary(pair => pair.Key, pair => pair.Value.ToString(CultureInfo.InvariantCulture)));

    public override void LoadData(string data)
    {
        base.LoadData(data);
        var values = FromJson(data);
        // Without a start position the drawn numbers stay as they are, instead of all becoming -1.
        if (!values.ContainsKey("StartPosstion_x")) return;
        Bot.randomHeadNum = Number("RandomHeadNum");
        Bot.randomBodyNum = Number("RandomBodyNum");
        Bot.randomLegsNum = Number("RandomLegsNum");
        Bot.randomBootsNum = Number("RandomBootsNum");
        Bot.randomWeaponNum = Number("RandomWeaponNum");
        Bot.randomAppearanceNum = Number("RandomAppearanceNum");

        // A missing or unreadable entry gives -1, while a stored "3" gives 3.
        int Number(string key) => int.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out int number) ? number : -1;
    }
}

/// <summary>On another child of such a bot: his corpse is found in the clothes in which he fell.</summary>
public sealed class SaverLoaderSurvivorDeathAppearance : SaverLoaderZombie
{
    private SurvivorCharacterController SCC => (SurvivorCharacterController)Character;

    public override string SavedDataJson() => ToJson(new()
    {
        ["HeadID"] = $"{SCC.HeadID}", ["BodyID"] = $"{SCC.BodyID}", ["LegsID"] = $"{SCC.LegsID}", ["BootsID"] = $"{SCC.BootsID}",
        ["Appearance"] = $"{SCC.randomAppearanceNum}",
    });

    /// <summary>
    /// Does not call the base, so health, position and facing are left alone here.
    /// </summary>
    public override void LoadData(string data)
    {
        var values = FromJson(data);
        SCC.HeadID = Number("HeadID");
        SCC.BodyID = Number("BodyID");
        SCC.LegsID = Number("LegsID");
        SCC.BootsID = Number("BootsID");
        SCC.randomAppearanceNum = (int)Number("Appearance");

        // A missing or unreadable entry gives 0.
        uint Number(string key) => uint.TryParse(values.GetValueOrDefault(key), out uint number) ? number : 0;
    }
}
