using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>Takes a roof away for good when the hero first steps under it. <see cref="SaverLoaderSimpleRoof"/> remembers that.</summary>
public sealed class TaunCity_RoofHide : HeroTrigger, IRoofedRoom
{
    public SceneObject? Roof;

    /// <summary>The roof's place in the scene's list.</summary>
    public int RoofID = -1;
    public bool IsOpen;

    public bool IsCovered => !IsOpen;

    public void HideRoof()
    {
        Roof?.SetActive(false);
        foreach (var room in Object.GetAll<Collider>()) room.Enabled = false;
        IsOpen = true;
    }

    protected override void Created()
    {
        if (LocationManager.Instance is not { isInitializationCompleted: true } && SimpleRoofController.Instance is { } roofs)
            RoofID = roofs.GetRoofID(Roof);
    }

    protected override void HeroEntered()
    {
        if (IsOpen) return;
        HideRoof();
        Object.Get<SaverLoaderSimpleRoof>()?.Changed();
    }
}

/// <summary>Numbers the roofs of a scene that can be taken away for good. Add new ones at the end: the numbers are stored.</summary>
public sealed class SimpleRoofController : Component
{
    private static readonly InstanceHolder<SimpleRoofController> only = new();

    public List<SceneObject> RoofList = [];

    public static SimpleRoofController? Instance => only.Value;

    public SceneObject? GetRoofByID(int id) => RoofList.ElementAtOrDefault(id);

    public int GetRoofID(SceneObject? roof) => RoofList.FindIndex(one => one == roof);

    protected override void Created() => only.Claim(this);
}

/// <summary>Remembers whether the roof beside it is gone.</summary>
public sealed class SaverLoaderSimpleRoof : SaverLoaderObjectBase
{
    private TaunCity_RoofHide Building => Object.Need<TaunCity_RoofHide>();

    public override string SavedDataJson() => ToJson(new() { ["RoofID"] = $"{Building.RoofID}", ["RoofState"] = $"{Building.IsOpen}" });

    public override void LoadData(string data)
    {
        var values = FromJson(data);
        if (int.TryParse(values.GetValueOrDefault("RoofID"), out int id) && id != -1)
        {
            Building.Roof = SimpleRoofController.Instance?.GetRoofByID(id) ?? Building.Roof;
            Building.RoofID = id;
        }
        if (values.GetValueOrDefault("RoofState") == bool.TrueString) Building.HideRoof();
    }
}
