using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>
/// The Institute has borrowed a gel from the Observers, and mislaid it. It takes Tony's pain away, and with it his one reason to stop.
/// </summary>
internal sealed class TonysBack() : QuestStory("Event_BiogelForTony")
{
    protected override void Write()
    {
        var hatch = Cue(SceneName.Cargo_Ship, "ShowLabEnter");
        TurnsUp(SceneName.Cargo_Ship_Inside, LocationNameKey.FieldLaboratory, level: 12,
            record => record with { startAfterQuestID = ItCoughs.QuestId, keepsAfter = "Gel" }).With(hatch);
        FindHidden("Gel", Heal_BiogelObservers, cue: "AddBiogel", neededAt: At(2, 5.6f)).With(hatch);
        Script<BiogelForTony_Controller>((_, _) => { });

        In(SceneName.ColdBeach);
        Bring("Return", Resident(nameof(TypeCharacter.TonyPickaxe)), Heal_BiogelObservers);

        Reward(experience: 400, gold: 5, (Resources_SilverSpoon, 2));
    }
}
