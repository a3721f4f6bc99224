using Kestrin.Holdfast;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>The box beside it has one of each of these whenever the hero comes back.</summary>
public sealed class ChestRestock : Component
{
    /// <summary>Ids of items. One that is missing and named twice is added twice.</summary>
    public int[] Items = [];

    protected override void Started()
    {
        if (Object.Get<BoxTrigger>() is not { } chest) return;
        foreach (int id in NeedAddItems(chest)) chest.AddItem(id, 1);
    }

    private int[] NeedAddItems(BoxTrigger chest) => Array.FindAll(Items, id => !chest.ExistItem(id));
}

/// <summary>Lets the events of a boss's clips shake the camera.</summary>
public sealed class EffectsBossRotten : Component
{
    public void ShakeCamera() => CameraController.Instance?.DoShake();
}
