using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A guest has been in the Wet Law for three years, and would like to be asked to leave. Nobody has, out of politeness.</summary>
internal sealed class TheManAtTheBar() : QuestStory("Side_SalvationMan")
{
    protected override void Write()
    {
        In(SceneName.Smugglers_Cove_cave);
        var guest = Person(TypeCharacter.Survivor, At(-3.4f, 1.4f, turn: 20), Bearing.Crossed);
        StartsWith(guest, level: 24, after: TheOtherHalf.QuestId);
        Talk("Butch", Resident(nameof(TypeCharacter.Butch)));
        Talk("Joe", Resident(nameof(TypeCharacter.DrunkJoe)));
        Bring("Item", guest, Food_Beer).From(Box("Keg", Containers.Barrel, At(-7.8f, -6, turn: 180), Food_Beer));
        Either(() => Answer("Leave", guest).ThenGoes(guest), () => Answer("Stay", guest));
        Reward(experience: 600, gold: 5, Clothes_FlatCap);
    }
}
