/*
 * Declares a quest that sends the hero from the alchemist to four boxes in two places and back
 * with their contents. Fetch builds each search, and Together groups the four, so none has to wait
 * for another. The delivery then asks for the same goods.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Four things for the Alchemist's first real attempt. Only two of them go into it.</summary>
internal sealed class ShoppingList() : QuestStory("Island_Alchemy_1")
{
    protected override void Write()
    {
        StartsInStory(order: 360, level: 14, after: "Main_HuneTheHunters_4_new", chapter: "06");

        In(SceneName.Alchimist);
        // Taken while the place is still Alchimist, because Fetch changes it; the later steps
        // reuse this variable.
        var alchemist = Resident(TheAlchemist.Person);
        Talk("Ask", alchemist);
        Together(
            () => Fetch("Bones", SceneName.LevelJungleMedium, Containers.Sacks, -1, -26, (Resources_AnimalBones, 4)),
            () => Fetch("Gas", SceneName.LevelJungleMedium, Containers.Barrel, 24.6f, -23, Resources_GasCanister),
            () => Fetch("Poison", SceneName.Singing_Caves, Containers.SupplyCrate, 24, 11, Trash_RatPoison),
            () => Fetch("Syringe", SceneName.Singing_Caves, Containers.MedicineCabinet, -24, -13, Heal_PainkillerSyringe));
        // Repeats the sets given to Fetch. Change an amount in both: with 4 bones in the sacks,
        // asking for 5 would leave the hero one short.
        Bring("Deliver", alchemist, (Resources_AnimalBones, 4), Resources_GasCanister, Trash_RatPoison, Heal_PainkillerSyringe);
        Use("Watch", Prop("Dish", QuestProps.Kettle, At(-3, 0.6f), "Verb/LookInto", seconds: 3));
        Talk("Verdict", alchemist);

        Reward(experience: 1500, gold: 5, (Heal_GoodNightTier1, 2));
    }

    /// <summary>
    /// In comes first, since the box belongs to the place set last. The box is named after its
    /// step, as in "BonesBox", so node names must differ.
    /// </summary>
    private void Fetch(string node, SceneName scene, string container, float x, float z, ItemSet item)
    {
        In(scene);
        Search(node, Box(node + "Box", container, At(x, z), item));
    }
}
