namespace Tavrel.Game.Core;

/// <summary>What the hero is called: as the player has typed it, or a made-up name.</summary>
public static class HeroName
{
    public const string Changed = "PlayerNameChanged";
    private const string Key = "PlayerName", MadeUp = "Survivor";

    /// <summary>Blanks around it are dropped, and a name is made up when nothing else is left.</summary>
    public static string Value
    {
        get => PlayerPrefsExtend.GetString(Key);
        set
        {
            string name = value.Trim(' ');
            PlayerPrefsExtend.SetString(Key, name.Length > 0 ? name : MadeUp + Chance.Range(0, 999999));
            EventManager.TriggerEvent(Changed);
        }
    }

    /// <summary>None while he goes by a made-up name.</summary>
    public static string? Typed => Value is { Length: > 0 } name && !(name.StartsWith(MadeUp) && int.TryParse(name[MadeUp.Length..], out _))
        ? name : null;
}
