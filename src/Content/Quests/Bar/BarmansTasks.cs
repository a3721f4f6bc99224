using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.BarTraces;

namespace Tavrel.Content.Quests;

/// <summary>The barman cooks for somebody who never comes in.</summary>
internal sealed class BarmansTasks(string name) : BarTask(name, TypeCharacter.BarmenBar)
{
    protected override void List()
    {
        Quest("YoullLikeSoup", () =>
        {
            Lends(Food_Soup);
            Consume("Want", Food_Soup).Within(180);
            Leaves(Bowl, -1.9f, 4.4f, lift: Counter);
        });
        Quest("BoneCollector", () =>
        {
            Fetch((Resources_AnimalBones, 5)).Between(22, 4);
            Leaves(Stockpot, 2.2f, 4.4f, lift: Counter);
        });
        Quest("TheWetLaw", () =>
        {
            In(SceneName.Second_Isle_Smugglers_bay);
            Use("Want", Prop("Licence", Licence, At(-30.5f, 4, turn: 110), "Verb/Take")).Between(4, 8);
            Leaves(Licence, 0, 6.8f, lift: 1.2f);
        });
        Quest("HotForTheLoft", () =>
        {
            Lends(Food_Soup);
            In(SceneName.Flooded_Village);
            Bring("Want", Resident(nameof(TypeCharacter.Medic)), Food_Soup).Within(360);
        });
        Quest("GrownNotFound", () =>
        {
            In(SceneName.Home);
            Craft("Want", Food_SweetPotato, 3);
            Fetch((Food_SweetPotato, 3));
            Leaves(Basket, -2.4f, 4.5f, lift: Counter);
        });
    }
}
