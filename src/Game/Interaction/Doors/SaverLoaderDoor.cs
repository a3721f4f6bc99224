using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>Stands beside a door, so that it is still open on the next visit.</summary>
public sealed class SaverLoaderDoor : SaverLoaderObjectBase
{
    private const string Key = "isOpen";

    private DoorObject Door => Object.Need<DoorObject>();

    public override string SavedDataJson() => ToJson(new() { [Key] = Door.IsOpen.ToString() });

    public override void LoadData(string data) => Door.IsOpen = FromJson(data).GetValueOrDefault(Key) == bool.TrueString;

    protected override void Created()
    {
        base.Created();
        Door.Moved += Changed;
    }
}
