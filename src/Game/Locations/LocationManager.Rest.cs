using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>What a place still had for the hero when he left it: enemies who stood, and boxes that he hadn't opened.</summary>
/// <param name="Strength">Of those enemies; nothing if that wasn't noted.</param>
public readonly record struct PlaceRest(int Enemies, int Boxes, PlaceStrength Strength = default)
{
    public static PlaceRest operator +(PlaceRest one, PlaceRest other) => one with { Enemies = one.Enemies + other.Enemies, Boxes = one.Boxes + other.Boxes };
}

/// <summary>The map tells what is left in a place that stays as it was.</summary>
public sealed partial class LocationManager
{
    /// <summary>None before the first visit, and once the place begins anew.</summary>
    public static PlaceRest? RestOf(SceneName scene) =>
        IsSaveOf(scene) && PlayerPrefsExtend.GetString(RestKey(scene)).Split(' ') is [var enemies, var boxes, .. var strength]
            && int.TryParse(enemies, out int standing) && int.TryParse(boxes, out int closed) ? new(standing, closed, PlaceStrength.Read(strength)) : null;

    internal static void ForgetRest(SceneName scene) => PlayerPrefsExtend.DeleteKey(RestKey(scene));

    private static void NoteRest()
    {
        if (Record is not { } record || LocationSettings.Instance is not { } place) return;
        int boxes = place.Interactables.Count(static thing => thing is ContainerObject { IsCheked: false, IsSpent: false, boxTrigger.isLoot: true } and not MonsterLootObject);
        PlayerPrefsExtend.SetString(RestKey(record.sceneName), $"{place.EnemiesLeft} {boxes} {place.StrengthLeft}");
    }

    private static string RestKey(SceneName scene) => "PlaceRest_" + scene;
}
