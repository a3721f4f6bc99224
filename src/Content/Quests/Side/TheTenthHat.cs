/*
 * Declares a three-step jungle quest, in which a crocodile is killed, a hat is found in a bag and
 * the hat is brought to a seat, and puts up the letter that starts it.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The guide's list of lost property, and the one hat that isn't on its seat.</summary>
internal sealed class TheTenthHat() : QuestStory("Side_TheTenthHat")
{
    private const int List = 7;

    protected override void Write()
    {
        StartsByScript(level: 5);

        In(SceneName.LevelJungleMedium);
        Kill("Crocodile", At(8, 27), Breed.Crocodile);
        Search("Hat", Box("Daypack", Containers.Suitcase, At(5.4f, 30), Clothes_Cowboyhat).LooksLike(ContainerShapes.Satchel));
        Bring("Seat", Prop("Seat", Stock.Seats[0], At(19.6f, 6.4f, turn: 220), "Verb/Use"), Clothes_Cowboyhat);

        Reward(experience: 220, gold: 5, (Food_Chocolate, 2));
        Furnish(SceneName.LevelJungleMedium, site => new SceneObject(Id).Add<LetterController>(script =>
        {
            script.firstQuestt = Id;
            // The letter starts this quest by the same Id that the controller gets, and is handed
            // over switched off.
            script.Letter = site.Letter(new(-17.4f, 2.4f), List, startsQuest: Id).Object.Off();
        }));
    }
}
