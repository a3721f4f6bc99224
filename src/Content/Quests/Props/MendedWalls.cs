/*
 * Plays a three-second film in which the house's finished constructions stand askew and come
 * upright in turn, from left to right of the view. Show sets the film up, closes the repair window
 * and starts it. The cue at 0 fills walls, the handler for each frame turns the models by it, and
 * the handler for the release gives them back their exact rotations.
 */
namespace Tavrel.Content.Quests;

/// <summary>What the hero has mended in a window is seen for a moment: one after the other, the walls of the house come upright.</summary>
internal static class MendedWalls
{
    private const float Seconds = 3, First = 0.6f, Last = 2.1f, Askew = 5, SecondsToRise = 0.16f;
    private const int WallsToANail = 3, Puffs = 7;

    public static void Show()
    {
        if (BuildingAssistant.Instance is not { } house || Camera.Main is not { } view) return;
        (SceneObject Model, Quaternion Upright, float Due)[] walls = [];
        int upright = 0;
        var film = new CutSceneBuilder(new SceneObject("Mended walls").Off(), Seconds);
        film.Cue(0, () =>
        {
            var standing = house.buildedItemsGO.Where(static built => built.buildingItem is { Kind: CraftingBlueprint.ConstructionTypes.Construction, IsRuin: false })
                .Select(static built => built.buildingItemGO.GetInChildren<BuildingController>()!.buildingModel)
                .OrderBy(wall => Vector3.Dot(wall.Position, view.Object.Right)).ToArray();
            // The index is divided by the count, so Last is not reached: three walls are due at
            // 0.6, 1.1 and 1.6 s.
            walls = [.. standing.Index().Select(wall => (wall.Item, wall.Item.LocalRotation, First + (Last - First) * wall.Index / standing.Length))];
        }).LookFor(0, static () => new(HomeOfTheFirstDays.RicksTable.X, 0, HomeOfTheFirstDays.RicksTable.Y), Seconds, distance: 0.72f, isCut: true);
        film.Scene.Moves += time =>
        {
            for (int i = 0; i < walls.Length; i++)
            {
                var (model, straight, due) = walls[i];
                if (model == null) continue;
                // It stays at 5° until 0.16 s before the wall is due, then falls to 0: with 1.1
                // due, 2.5° are left at 1.02 s.
                float lean = Askew * Math.Clamp((due - time) / SecondsToRise, 0, 1) * (i % 2 == 0 ? 1 : -1);
                model.LocalRotation = straight * Euler.Of(new Vector3(0, 0, lean));
                // Only the next wall to land passes, so that each puffs once and not in each later
                // frame.
                if (i != upright || time < due) continue;
                upright++;
                ParticleQueue.EmitRing(ParticleStyle.Scuff, model.Position, 0.4f, Puffs, 1.6f);
                if (i % WallsToANail == 0) Acting.Sound("hammer-nail");
            }
        };
        film.Scene.Released += () =>
        {
            foreach (var (model, straight, _) in walls) if (model != null) model.LocalRotation = straight;
        };
        World.Find<RepairBuildingWndController>()?.Close();
        film.Root.SetActive(true);
    }
}
