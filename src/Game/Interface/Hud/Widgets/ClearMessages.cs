namespace Tavrel.Game.Interface;

/// <summary>Whenever its object is shown, these lines begin blank: nothing stands there that was meant for another moment.</summary>
public sealed class ClearMessages : Component
{
    public SceneObject[] ObjectsArray = [];

    protected override void SwitchedOn()
    {
        foreach (var line in ObjectsArray) line.SetActive(false);
    }
}
