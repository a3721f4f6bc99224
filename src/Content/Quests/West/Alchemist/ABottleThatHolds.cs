using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Brew eats through glass. The Tower's laboratory has the only bottle that ever held it, with something in it.</summary>
internal sealed class ABottleThatHolds() : QuestStory("Main_adv_Island_Alchemy_4")
{
    protected override void Write()
    {
        StartsInStory(order: 480, level: 22, after: BothMessages.QuestId, chapter: "07");

        In(SceneName.Alchimist);
        var alchemist = Resident(TheAlchemist.Person);
        Use("Hole", Prop("Hole", QuestProps.BurntHole, At(-3, 0.6f), "Verb/LookInto", seconds: 1));
        Talk("Ask", alchemist);

        Go("Location", TheTower.Id);
        Search("Bottle", Box("Cupboard", Containers.MedicineCabinet, At("TemperedGlass"), Resources_TemperedGlassBottle));
        Defend("Owner", At(-23, -9), Breed.Robot);
        Bring("Deliver", alchemist, Resources_TemperedGlassBottle);

        Reward(experience: 2300, gold: 10, (Heal_ThickSkinTier2, 2), Trash_RatPoison, Resources_GasCanister);
    }
}
