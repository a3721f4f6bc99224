using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// Four pickets may leave their cellar if they are relieved, and the vote lacks a seconder. They walk out of the village in the column of the late
/// shift, and drop out of it below, when the stamp falls and nobody hears.
/// </summary>
internal sealed partial class StillOnStrike() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_NewHope";

    /// <summary>The step at whose end the picket goes up to the causeway.</summary>
    public const string Ladder = "MineTakeOut";

    protected override string MayFollow => AllShiftsAtOnce.QuestId;

    private const string Unheard = "PicketDropsOut", InTheCage = "PicketGoesDown", Picket = "Picket at the hatch", Rest = "Rest of the picket";
    private const string Walk = "TakeOut Rebels", Below = "Mine", Fought = "FoughtOnTheWay";

    /// <summary>What Ross has to ask, in this order, once he has been asked himself in <see cref="AnyOtherBusiness"/>.</summary>
    private static readonly string[] agenda =
    [
        QuestId, WhoObservesTheObservers.QuestId, ThreeAltars.QuestId, BreakingTheBlockade.QuestId, SkeletonsInTheCloset.QuestId, TheRoadBack.QuestId,
    ];

    private static readonly TypeCharacter[] others = [LostRebel, SecondLostRebel, RebelNewHope];

    /// <summary>Whoever had to fight on the way doesn't say that nobody looked.</summary>
    protected override BodyContent Line(string key)
    {
        if (key != Below + "/1") return base.Line(key);
        string fought = Term(Below + "/Fought");
        return new(Term(key)) { Instead = () => Running?.GetTag(Fought) == Fought ? fought : null };
    }

    protected override void Write()
    {
        StartsByScript("Main", level: 24, after: AnyOtherBusiness.QuestId);
        StartsInStory(order: 700, NeverByLevel, chapter: "08");
        Begins(SceneName.Old_Ross_Cave, with: TypeCharacter.OldRoss);

        Go("Location", SceneName.AbandonedMinersVillage);
        var picket = Person(RebelNewHope, At("NewHopeRebel"), Bearing.Crossed, Picket);
        Talk("FoundRebels", picket).InPeace();
        string inAFight = Term("InAFight");
        Script<NewHopeQuestHelper>((script, set) =>
        {
            script.Rebels = set.Group(Rest);
            foreach (var (index, who) in others.Index())
            {
                var one = set.Mute("Picket", who, new(22.4f + index * 1.5f, -10.6f - index % 2), 10 + index * 20, Bearing.Crossed).Into(script.Rebels);
                if (index == 0) one.Need<TakesCover>().Remark = inAFight;
            }
        });
        var atTheHatch = At("NewHopeRebel");
        string untilSix = Term("UntilSix");
        Await("Evening", IsSix).With(picket, Extra(atTheHatch, place => SitUntilSix(place, AtTheLamp, untilSix), IsSix));
        string[] down = [Term("Cage/Ticket"), Term("Cage/Step"), Term("Cage/Down")];
        Escort(Walk, picket, At("Pit gate")).Until(InTheCage)
            .With(Extra(atTheHatch, _ => Procession.Behind(FollowerOf(Picket), others, from: Rest)), Extra(At("Pit gate"), _ => Procession.LateColumn(
                isOneOfThem: () => Running?.GetNode(Walk)?.State == QuestNodeState.Active, onNotice: () => Running?.SetTag(Fought, Fought))),
                Extra(At("Pit gate"), place => Turnstile(place, FollowerOf(Picket), down), InTheCage))
            .ThenSends(Leaves(Picket));

        Go(Below, SceneName.Abandoned_mine).Awaited();
        const string PicketBelow = "Picket below";
        var below = Person(RebelNewHope, At("Cage"), Bearing.Crossed, PicketBelow);
        var mill = At("Stamp mill");
        string[] words = [Term("Ladder/Now"), Term("Ladder/Pay"), Term("Ladder/Goodbye")];
        Escort(Ladder, below, mill).Until(Unheard)
            .With(Extra(At("Cage"), _ => Procession.Behind(FollowerOf(PicketBelow), others)), Extra(mill, place => Ear(place, FollowerOf(PicketBelow), words), Unheard))
            .ThenSends(Leaves(PicketBelow)).ThenSends(NumberFour.IsRelieved);
        Script<NewHopeQuestHelper>((_, _) => { });
        Reminders("LocationFirstAgain", "LocationSecondAgain");

        In(SceneName.Old_Ross_Cave);
        Talk("Return to NPC", Resident(nameof(OldRoss))).Until("RossQuests:ReturnToRoss:1");
        Reward(experience: 1950, gold: 10, (Food_StrikeBiscuits, 4), Resources_WeaponRepairKit);
        Furnish(SceneName.Old_Ross_Cave, site => site.Ground.Add<RossQuestHelper>(script =>
        {
            script.admission = AnyOtherBusiness.QuestId;
            script.quests = agenda;
            script.exclamationNote = site.Placed(nameof(OldRoss)).Note();
        }));

        IEnumerable<SceneObject> AtTheLamp() => (World.FindObject(Rest)?.Children ?? []).Prepend(picket.Object!);
    }

    /// <summary>The message at which somebody goes on by himself.</summary>
    private string Leaves(string name) => $"{NpcEvents.DESTROY_NPC}:{Id}.{name}:0";

    private Func<SceneObject?> FollowerOf(string name) =>
        () => Things.OfType<QuestCompanion>().First(companion => companion.NpcId == $"{Id}.{name}").Follower.OrNone()?.Object;
}
