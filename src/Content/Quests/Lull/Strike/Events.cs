using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A place across the bridge calls for help by radio.</summary>
internal abstract class CallForHelp(string id, SceneName scene, LocationNameKey key, int level, string after) : QuestStory(id)
{
    protected abstract void Tell();
    protected abstract void Pay();

    protected sealed override void Write()
    {
        TurnsUp(scene, key, level, rules => rules with { startAfterQuestID = after });
        Tell();
        Pay();
    }

    /// <summary>People of the place who are away while it lasts, and things that are there instead.</summary>
    protected void Swaps(string[] away, params (Model Model, float X, float Z, float Turn)[] things)
    {
        In(scene);
        Script<RebelsEventController>((script, set) =>
        {
            script.questID = Id;
            script.objectOffArray = [.. away.Select(set.Site.Placed)];
            script.objectOnArray = [set.Group("Instead", things)];
        });
        foreach (string one in away) OnSuccess(new SetActiveQuestAction(one, true)); // he may have something to ask of them at once
    }
}

/// <summary>Low Lull calls for help. Whoever mends nets and washes up is below meanwhile, and there is something in their place.</summary>
internal abstract class CallFromLowLull(string id, int level)
    : CallForHelp(id, SceneName.Flooded_Village, LocationNameKey.RebelCamp, level, after: AnyOtherBusiness.QuestId)
{
    protected override void Pay() => Reward(experience: 900, gold: 5, (Food_StrikeBiscuits, 2), (Food_Soup, 2));
}

/// <summary>The AGR comes down the causeway, while both guns lie in pieces on Tamsin's table. They wait until one of them stands beside Rid.</summary>
internal sealed class LowLullUnderFire() : CallFromLowLull(QuestId, 25)
{
    public const string QuestId = "Event_CampUnderFire";

    protected override void Tell()
    {
        Talk("Rid", Resident(nameof(TypeCharacter.RebelRid)));
        var pieces = Prop("Pieces", QuestProps.GunInPieces, At(LowLull.TamsinsTable.X, LowLull.TamsinsTable.Y), "Verb/Take", seconds: 1);
        pieces.Vanishes = true;
        Use("Guns", pieces);
        Talk("Gate", Resident(nameof(TypeCharacter.RebelRid)));
        var road = At(0, -47.5f);
        Defend("First wave", road, (Breed.Guard, 2));
        Defend("Second wave", road, Squad.Armed(Breed.Guard, 1), (Breed.Guard, 2));
        Swaps(["Dora", "Pip"], (Stock.Sandbags, -1.4f, -25.2f, 180), (Stock.Sandbags, 1.6f, -25.2f, 180));
        string excuse = Term("ThirdBag/1");
        Furnish(SceneName.Flooded_Village, site => site.Person(TypeCharacter.SecondLostRebel, 0.1f, -24.2f, 180)
            .TalksDuring("Third sandbag", Id).MakesSmallTalk(() => excuse));
        Furnish(SceneName.Flooded_Village, site =>
        {
            var gun = site.DefenceTurret(new(3.1f, -31.9f), turn: 200, range: 13, damage: 6);
            gun.shootSpeed = 0.6f;
            gun.StateAnimator!.Speed = 0.5f; // as long as a shot
            gun.Object.Add<Gunner>(gunner => gunner.Gun = gun);
            Cues.Put(site.Ground, cues => cues.While(new JournalQuest(Id).At("First wave", "Second wave"), gun.Object));
        });
    }
}

/// <summary>This time they come by boat, where there are no sandbags.</summary>
internal sealed class UnderFireAgain() : CallFromLowLull("Event_CampUnderFire2", 27)
{
    protected override void Tell()
    {
        Go("Boats", At(-26, 17));
        Defend("Landing", At(-28, 20), (Breed.Guard, 2));
        Go("Loft", At(-20, -6));
        Defend("Ward", At(-24.4f, -6.4f), Squad.Armed(Breed.Guard, 1), (Breed.Guard, 2));
        Swaps(["Dora", "Pip"], (Stock.Boat, -24.6f, 20.6f, 80));
    }
}

/// <summary>A meeting without a quorum: it takes seven, and four of those are elsewhere, each for a good reason.</summary>
internal sealed class LateForTheMeeting() : CallFromLowLull("Event_CampInTrouble", 25)
{
    protected override void Tell()
    {
        Together(() => Talk("Pierre", Resident(nameof(TypeCharacter.Pierre))), () => Talk("Tamsin", Resident(nameof(TypeCharacter.Medic))),
            () => Talk("Dora", Resident(nameof(TypeCharacter.Dora))), () => Talk("Pip", Resident(nameof(TypeCharacter.Pip))));
        Go("Cellar", SceneName.Old_Ross_Cave);
        Talk("Open", Resident(nameof(TypeCharacter.OldRoss)));
        Stand("Sit", At(3.4f, -1.6f), seconds: 12);
    }
}

/// <summary>Water comes through the wall of the cellar, and has to be moved before it can be stopped.</summary>
internal sealed class MattersArising() : CallFromLowLull("Event_CampInTrouble2", 26)
{
    protected override void Tell()
    {
        Go("Cellar", SceneName.Old_Ross_Cave);
        Talk("Motion", Resident(nameof(TypeCharacter.OldRoss)));
        ItemSet[] plug = [(Resources_Cloth, 3), (Resources_Wood, 3)];
        Bring("Leak", Prop("Crack", QuestProps.Leak, At(-7, -1.6f, turn: 90), "Verb/Repair", seconds: 3), plug)
            .From(Box("Sacks", Containers.Sacks, At(-5.4f, -3.4f), plug));
        Kill("Rats", At(4, -3), (Breed.Rat, 3));
        Talk("Minutes", Resident(nameof(TypeCharacter.OldRoss)));
    }
}
