using System.Globalization;
using Tavrel.Game.Characters;

namespace Tavrel.Game.Locations;

/// <summary>The least that can be remembered of a character who belongs to a scene: his health, his place, and how far he notices.</summary>
public class SaverLoaderZombie : SaverLoaderObjectBase
{
    private const string Start = "StartPosstion", Current = "CurrPosstion";

    /// <summary>If not, he is back at his first place on the next visit.</summary>
    public bool saveCurrentPosoion;

    protected BaseCharacterController Character => Object.GetInParent<BaseCharacterController>()!;

    public override string SavedDataJson()
    {
        var (name, place) = saveCurrentPosoion ? (Current, Position) : (Start, Character.StartPosition);
        Dictionary<string, float> values = new()
        {
            ["HP"] = Character.Health, [name + "_x"] = place.X, [name + "_y"] = place.Y, [name + "_z"] = place.Z,
            ["TakenDamageFromHit"] = Character.TakenDamageFromHit,
        };
        if (Object.Get<EnemyMovementController>() is { } legs) values["SearchRange"] = legs.SearchRange;
        return ToJson(values.ToDictionary(pair => pair.Key, pair => pair.Value.ToString(CultureInfo.InvariantCulture)));
    }

    /// <summary>A character who is switched on later is restored at once: his own start comes before this one's.</summary>
    protected override void Created()
    {
        base.Created();
        if (LocationManager.Instance is { isInitializationCompleted: true }) Restore();
    }

    public override void LoadData(string data)
    {
        var values = FromJson(data);
        if (Number("HP") is { } health) Character.SetHealth((int)health);
        if ((Place(Start) ?? Place(Current)) is { } place) Character.StartPosition = place;
        if (Number("TakenDamageFromHit") is { } taken) Character.TakenDamageFromHit = (int)taken;
        if (Number("SearchRange") is { } range) Object.Get<EnemyMovementController>()?.SearchRange = range;
        Object.Yaw += Chance.Range(0f, 360f);

        float? Number(string key) => float.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out float number) ? number : null;

        Vector3? Place(string name) => (Number(name + "_x"), Number(name + "_y"), Number(name + "_z")) is ({ } x, { } y, { } z) ? new(x, y, z) : null;
    }
}
