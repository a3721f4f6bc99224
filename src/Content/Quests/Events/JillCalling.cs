using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Jill has left a shock baton aboard the Constant, in a box of the second mate's. It was his.</summary>
[ContentModule]
internal sealed class JillCalling() : QuestStory("Event_JillIsOnTouch")
{
    private const string Mate = "SecondMate";

    public static void Register() => Named.Register(Mate, Breed.Bruiser);

    protected override void Write()
    {
        TurnsUp(SceneName.Cargo_Ship, LocationNameKey.FieldLaboratory, level: 11);
        var rail = At(29, -1);
        FindHidden("Baton", Weapons_AlienShockBaton, cue: "AddItem", neededAt: rail);
        Defend("Owner", rail, Named.One(Mate), (Trade.Storeman, 2));

        Reward(experience: 240, gold: 5);
        Script<JillIsOnTouch_Controller>((_, _) => { });
    }
}
