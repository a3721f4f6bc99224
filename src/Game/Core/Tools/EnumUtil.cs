using Tavrel.Game.Commerce;

namespace Tavrel.Game.Core;

public static class EnumUtil
{
    /// <summary>The product of that name in any letter case; none for no name. An unknown name is reported.</summary>
    public static Pack ToPack(string text) => text.Length == 0 ? Pack._unknown : ToEnum(text, Pack._unknown);

    /// <summary>The value of that name in any letter case. An unknown name is reported and gives the value 0.</summary>
    public static T ToEnum<T>(string text, T otherwise = default) where T : struct, Enum
    {
        try
        {
            return Enum.Parse<T>(text, ignoreCase: true);
        }
        catch (ArgumentException error)
        {
            ExceptionExtention.ShowException("Error convert to Enum", error);
            return otherwise;
        }
    }
}
