/*
 * Declares two quests that both follow "Main_adv_Island_Alchemy_4". DevilsBrew is the story: mix
 * the Brew at Home, then throw it in the laboratory. BackToTheValley is a side trip that fetches
 * ingredients, offered by the OptionalQuestController that TheAlchemist puts in Home.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Brew is mixed at home, and tried on the Alchemist's own late assistant.</summary>
internal sealed class DevilsBrew() : QuestStory("Main_adv_Island_Alchemy_5")
{
    protected override void Write()
    {
        StartsInStory(order: 490, level: 22, after: "Main_adv_Island_Alchemy_4", chapter: "07");

        In(SceneName.Home);
        Craft("Mix", Resources_DevilsBrew);

        In(SceneName.Alchimist);
        var alchemist = Resident(TheAlchemist.Person);
        // Listed from "Show" to "Remembers" and left out of "Afterwards", by which time he is
        // gone.
        var assistant = Extra(At(-6.6f, -1), place => Staff.Posed(Trade.Clerk, place, 200, Postures.Idle));
        assistant.Vanishes = true;
        Talk("Show", alchemist).With(assistant);
        // The barrel holds another Brew for this step. The cloud appears 0.2 to each side of the
        // assistant's spot, -6.4 and -0.8 against -6.6 and -1, and lasts 5 seconds, as long as the
        // pause that follows.
        Bring("Throw", Prop("Sink", QuestProps.Sink, At(-5.4f, 0), "Verb/ThrowAt", seconds: 1), Resources_DevilsBrew)
            .From(Box("Spare", Containers.Barrel, At(7, 3), Resources_DevilsBrew)).With(assistant)
            .OnDone(new CallQuestAction(_ => Catalogue.Template(QuestFixtures.ToxicCloud)!.Copy(new Vector3(-6.4f, 0, -0.8f)).Destroy(after: 5)));
        Pause("Remembers", seconds: 5).With(assistant);
        Talk("Afterwards", alchemist);

        Reward(experience: 2600, gold: 10, (Resources_DevilsBrew, 14));
    }
}

/// <summary>For a hero who lacks any of the Brew's three makings.</summary>
internal sealed class BackToTheValley() : QuestStory(QuestId)
{
    public const string QuestId = "Optional_ReturnOfValley";

    protected override void Write()
    {
        StartsByScript(level: 22, after: "Main_adv_Island_Alchemy_4");

        Go("Location", SceneName.LevelJungleMedium);
        Kill("Pumps", At(-33, 15), (Breed.Spitter, 2));
        // One of each making, enough to replace whichever the hero lacks.
        Search("Store", Box("Store", Containers.SupplyCrate, At(-31.4f, 17), Resources_FlaskofDubiousLiquid, Trash_RatPoison, Resources_GasCanister));

        Reward(experience: 200);
    }
}
