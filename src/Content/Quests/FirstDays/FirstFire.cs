using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The first evening of whoever comes from the plane: bamboo is picked, a fire made, supper baked in it, and a wall mended.</summary>
internal sealed class FirstFire() : GuidedStory(HomeOfTheFirstDays.FirstFire)
{
    private const int Potatoes = 3;

    /// <summary>What the first warm meal gives, over so many seconds.</summary>
    private const float Health = 35, Seconds = 25;

    protected override void Write()
    {
        StartsInFirstDays(order: 35, trainingOnly: true, opening: Openings.Plane);
        OnStart(new MessageQuestAction("MaKeBonfire"));

        In(SceneName.Home);
        Search("Parcel", Box("Parcel", Containers.SupplyCrate, At(1.6f, -14.4f),
            (Resources_Sandstone, 7), (Food_SweetPotato, Potatoes), (Resources_Wood, 6), (Resources_Rope, 2))
            .Holding(Food_PeachJam));
        ForMaking(Gather("Bamboo", (Resources_Bamboo, 14), Gatherables.Bamboo), Furniture_Bonfire);
        Craft("Craft", Furniture_Bonfire).Sends("Light a fire");
        Build("Place", Furniture_Bonfire).OnDone(new CallQuestAction(static _ => FirstFlames.LayWood(Potatoes)));
        Step("Walls", new Objective.MendHouse([(Resources_Bamboo, 6), (Resources_Wood, 6), (Resources_Rope, 2)]),
            new RepairCondition(ofTheHouse: true)).Sends("RepairThreeWalls")
            .OnDone(new CallQuestAction(static _ => MendedWalls.Show()));

        // The wood in the fire is for this, whatever has gone into the walls.
        Or(Make("Bake", Food_CookedSweetPotato), IsSupperGone);
        Or(HintedInBag(Consume("Supper", Food_CookedSweetPotato), Food_CookedSweetPotato, "Use", "Eat", static () => IsCarried(Food_CookedSweetPotato)), IsSupperGone)
            .OnDone(new CallQuestAction(static _ => HPManager.Instance?.StartHealthRegenerator((uint)Food_CookedSweetPotato, Health, Seconds)));

        Reward(experience: 100);
    }

    /// <summary>Nobody waits for potatoes that he has eaten raw or planted.</summary>
    private static bool IsSupperGone() => !Owns(Food_SweetPotato) && Workplaces.LaidIn(Food_SweetPotato) == 0 && !IsBaked();

    private static bool IsBaked() => Owns(Food_CookedSweetPotato) || HomeStock.WhereFinished((uint)Food_CookedSweetPotato) != null;
}
