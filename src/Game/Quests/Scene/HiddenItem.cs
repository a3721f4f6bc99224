using Kestrin.Holdfast;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Puts something that a quest seeks among the ordinary loot of a place.</summary>
internal static class HiddenItem
{
    /// <summary>Into any one of the open containers that the hero can get to.</summary>
    public static void Put(ItemName item)
    {
        List<ContainerObject> boxes = [.. LocationSettings.Instance?.Interactables.OfType<ContainerObject>()
            .Where(box => box is not PasswordContainerObject && box.CanInteract && IsWithinReach(box)) ?? []];
        if (boxes.Count == 0) return;
        var chosen = Chance.Of(boxes);
        chosen.boxTrigger?.AddItem((int)item, 1);
        chosen.Save();
    }

    /// <summary>For a hero who comes back to look for it: it may have been lost, or never have been put.</summary>
    public static void PutIfGone(ItemName item)
    {
        if (!World.FindAll<ContainerObject>().Exists(box => box.boxTrigger?.ExistItem((int)item) == true)) Put(item);
    }

    private static bool IsWithinReach(ContainerObject box)
    {
        if (PlayerMainCharacterController.Instance is not { } hero || !hero.CanInteract(box)) return false;
        if (!NavQuery.Nearest(hero.Position, 8, out var from) || !NavQuery.Nearest(box.Position, 1.5f, out var to)) return false;
        var way = new NavPath();
        return NavQuery.Find(from, to, way) && way.Status == NavPathStatus.Complete;
    }
}
