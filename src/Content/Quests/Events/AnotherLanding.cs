/*
 * Writes a short event at the crash site: kill the passengers, then search hold and galley, which
 * are grouped as one stage. The two fires hang on the object that FurnishWhileActive ties to this
 * quest's id, so they burn only while the event is active.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Tower has cleared another plane to land.</summary>
internal sealed class AnotherLanding() : QuestStory("Event_FallPoint")
{
    protected override void Write()
    {
        TurnsUp(SceneName.Event_FallPoint, LocationNameKey.FallPoint_Event, level: 5);
        Kill("Passengers", At(6, -8), (Trade.Clerk, 2), Trade.Bather);
        Together(
            () => Search("Hold", Box("Mail", Containers.Suitcase, At(7, -12), (Resources_Stamps, 3), Food_AirlineMeal).LooksLike(ContainerShapes.Sacks)),
            () => Search("Galley", Box("Trolley", Containers.FoodCrate, At(22, -2), (Food_AirlineMeal, 3), Food_RumBottle)));

        Reward(experience: 150, gold: 5, Resources_ArmorRepairKit);
        FurnishWhileActive(SceneName.Event_FallPoint, (site, wreckage) =>
        {
            site.Fire(9.6f, 0.2f, -13).SetParent(wreckage);
            site.Fire(25, 0.2f, -1).SetParent(wreckage);
        });
    }
}
