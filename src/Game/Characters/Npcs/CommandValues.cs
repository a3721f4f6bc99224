using System.Globalization;

namespace Tavrel.Game.Characters;

/// <summary>Reads the first value of a command. One that is missing or malformed is a fault of the quest: it is logged, and gives none.</summary>
internal static class CommandValues
{
    public static string Text(this QuestMessage command) => Convert.ToString(command.Value, CultureInfo.InvariantCulture) ?? "";

    public static int? Whole(this QuestMessage command) =>
        int.TryParse(command.Text(), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : Missing<int>(command);

    public static float? Real(this QuestMessage command) =>
        float.TryParse(command.Text(), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : Missing<float>(command);

    /// <summary>The object that it names, if the scene has it.</summary>
    public static SceneObject? Point(this QuestMessage command) => World.FindObject(command.Text());

    private static T? Missing<T>(QuestMessage command) where T : struct
    {
        Log.Warn($"{command} needs a number.");
        return null;
    }
}
