using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace GlobalMap;

/// <summary>What the map knows of a place.</summary>
public abstract class BaseMapLocationConfiguration
{
    public string name = "";
    public LocationNameKey nameKey = LocationNameKey.None;
    public SceneName sceneToLoad;
    public DifficultyLevels difficulty;
    public LocationDescriptionKey descriptionKey = LocationDescriptionKey.None;
    public Islands locatedOnAnIsland;

    /// <summary>False while it is coming soon.</summary>
    public bool enabled = true;

    /// <summary>The boat may start or end here.</summary>
    public bool isCanGoByBoat;

    /// <summary>An interface icon.</summary>
    public string locationIcon = "place";

    /// <summary>The key of the picture on its card.</summary>
    public string? LocationPreview;

    /// <summary>The part of the place that lies underground.</summary>
    public BaseMapLocationConfiguration? nestedLocation;

    /// <summary>Others that are reached through it. Those that begin anew by time do so together with it.</summary>
    public List<BaseMapLocationConfiguration> placesBehind = [];

    /// <summary>The place through which this one is reached, if the map doesn't show it itself.</summary>
    public BaseMapLocationConfiguration? reachedThrough;

    /// <summary>The nearest place that is always on the map, for one that isn't.</summary>
    public BaseMapLocationConfiguration? neighbour;

    /// <summary>The items that its card shows as often found.</summary>
    public ItemName[] _iconsItems = [];

    /// <summary>What return points know it by. An inner place has no key on the map, so it gets a number of its own beyond those.</summary>
    public LocationNameKey ReturnKey => nameKey != LocationNameKey.None ? nameKey : (LocationNameKey)(1000 + (int)sceneToLoad);

    public virtual string NameTerm => "Destinations_Name/" + nameKey;

    /// <summary>The name, with what it tells of the present.</summary>
    public virtual string Title => Translations.Format(NameTerm);

    /// <summary>A place without a description of its own is described by the line on its postcard.</summary>
    public virtual string DescriptionTerm =>
        descriptionKey != LocationDescriptionKey.None ? "Destinations_Name/" + descriptionKey : "Postcards/" + sceneToLoad;

    /// <summary>Nobody below this level may go there.</summary>
    public int MinLevel => SettingOf(sceneToLoad)?.minLVL ?? 0;

    /// <summary>Whether its scene exists.</summary>
    public bool IsBuilt => SettingOf(sceneToLoad) != null;

    /// <summary>The hero fell there, or in a place that is reached through it, and has not been back.</summary>
    public bool HoldsRemains => LocationManager.HoldsRemains(sceneToLoad) || nestedLocation is { HoldsRemains: true }
        || placesBehind.Exists(place => place.HoldsRemains);

    /// <summary>What the hero left there and in what lies behind it. None if he hasn't seen all of that, or if nobody there is dangerous.</summary>
    public PlaceRest? Rest
    {
        get
        {
            if (difficulty == DifficultyLevels.None || !IsBuilt || LocationManager.RestOf(sceneToLoad) is not { } rest) return null;
            foreach (var place in nestedLocation is { } below ? placesBehind.Prepend(below) : placesBehind)
            {
                if (!place.IsBuilt) continue;
                if (LocationManager.RestOf(place.sceneToLoad) is not { } more) return null;
                rest += more;
            }
            return rest;
        }
    }

    /// <summary>Of those who stand there, or who will when it begins anew.</summary>
    public PlaceStrength Strength => IsBuilt && LocationManager.RestOf(sceneToLoad) is { Strength: { Hardest: > 0 } left } ? left : StrengthOfStaff;

    /// <summary>Of those who belong there, whether or not the hero has met them.</summary>
    public PlaceStrength StrengthOfStaff
    {
        get
        {
            if (!IsBuilt) return default;
            int hero = GameManager.Instance?.LVL ?? 0;
            return PlaceStrength.Of((SettingOf(sceneToLoad)?.GetActualSpawnSettings()?.settingsEnemy ?? []).Where(staff => staff.minLVL <= hero)
                .SelectMany(static staff => Enumerable.Repeat(Catalogue.Template(staff.template)?.Get<EnemyCharacterController>(), staff.maxCount))
                .OfType<EnemyCharacterController>().Select(static one => (one.HitDamage, one.LocalizationNameKey)));
        }
    }

    /// <summary>Lets it begin anew, together with what lies behind it.</summary>
    public void ClearRecords()
    {
        ClearRecord(sceneToLoad);
        if (nestedLocation != null) ClearRecord(nestedLocation.sceneToLoad);
        foreach (var place in placesBehind)
            if (GlobalSettingsLocations.Instance?.GetTypeSceneName(place.sceneToLoad) == TypeScene.afterPastTime) ClearRecord(place.sceneToLoad);
    }

    /// <summary>The map also names scenes that are not built; those have no record.</summary>
    internal static void ClearRecord(SceneName scene)
    {
        if (SettingOf(scene) is { } setting) LocationSaver.ClearSave(setting);
    }

    internal static SettingLocation? SettingOf(SceneName scene) =>
        GlobalSettingsLocations.Instance is { } all && all.GetTypeSceneName(scene) != TypeScene._unknow ? all.GetSettingLocation(scene) : null;

    public override string ToString() => name.Length > 0 ? name : sceneToLoad.ToString();
}
