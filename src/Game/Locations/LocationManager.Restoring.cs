using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Locations;

/// <summary>Brings a place back to how it was left.</summary>
public sealed partial class LocationManager
{
    private const int SettlingSteps = 67;
    private const float SettlingStep = 0.03f;

    public SceneObject? enemyGO, resourceGO;

    private void Restore()
    {
        PlaceHero();
        RecreateObjects();
        SettlePhysics();
    }

    /// <summary>
    /// A hero who comes back from below stands where he went in. From elsewhere he arrives as usual. Either way the point is used up.
    /// </summary>
    private void PlaceHero()
    {
        if (Record!.dataReturnPoint is not { } point) return;
        Record.dataReturnPoint = null;
        var past = GlobalMap.GlobalMap.GetPastLocationInfo();
        var current = GlobalMap.GlobalMap.GetCurrentLocationInfo();
        if (past != null && current != null) DebugLog($"Past = {past.nameKey}, Current = {current.nameKey}");
        if (past == null || (int)past.ReturnKey != point.keyLocation) return;
        Traveller.Place(point.returnPoint);
        setHeroPosition = true;
        LocationExit.IsWork = true;
    }

    private void RecreateObjects()
    {
        enemyGO = GameManager.GetParentOfTag("Enemy");
        resourceGO = GameManager.GetParentOfTag("Resources");
        foreach (var (id, text) in Record!.dynamicObjects.ToArray())
            if (!Record.TryRead($"object {id}", () => Recreate(id, text))) ClearObjectDynamic(id);
    }

    private void Recreate(int id, string? text)
    {
        var record = JsonHelper.ReadRecord<BaseLocationDataSO>(text ?? "");
        if (id == 0 || record.ID == 0 || record.namePrefab.Length == 0)
        {
            Log.Error($"Id of saved state = {record.ID}; NamePrefab = {record.namePrefab}; Id of object {id};");
            return;
        }

        // Only what the catalogue knows can be made, whatever a record says.
        if (Catalogue.Template(record.namePrefab) is not { } template) return;
        var made = template.Copy(template.Tag switch { "Enemy" => enemyGO, "Resource" => resourceGO, _ => null });
        if (made.Get<LocationSavingObject>() is not { } saving) return;
        saving.ID = id;
        made.Get<ISaveable>()?.Load(saving.GetSavedState());
        saving.NeedFirstInit = true;
    }

    /// <summary>What was thrown about comes to rest before anybody looks.</summary>
    private static void SettlePhysics()
    {
        World.StepsPhysicsItself = false;
        GameTime.Scale = 0;
        for (int i = 0; i < SettlingSteps; i++) World.StepPhysics(SettlingStep);
        GameTime.Scale = TimeScaleForMessage.Instance?.timeScaleQuests ?? 1;
        World.StepsPhysicsItself = true;
    }
}
