/*
 * Two quests that follow each other and share one staged scene. UnderIt comes after
 * AnyOtherBusiness, KyleAndRid after UnderIt, and each ends in a talk with Rid. The first sets up
 * KyleQuestHelper in the mine and the village for both quests, and its Pit builds the figures that
 * the second looks up by the names Waiting and Below. So a change to those names or to Pit touches
 * both.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Kyle lies under a beam in Number Four, because he holds it up: a whole shift works below. He would like Rid to know.</summary>
internal sealed class UnderIt() : QuestStory(QuestId)
{
    public const string QuestId = "Side_Kyle", Kyle = "Kyle under the beam", Rid = nameof(RebelRid);

    protected override void Write()
    {
        StartsByScript("Side", level: 25, after: AnyOtherBusiness.QuestId);

        In(SceneName.Abandoned_mine);
        Use("Below", Prop("Grating", QuestProps.Grating, At("Kyle"), "Verb/LookInto", seconds: 1).InSight());
        In(SceneName.Flooded_Village);
        Talk("Return To Rid", Resident(Rid)).Until("KyleQuests:ReturnToRid:1");
        Reward(experience: 700, gold: 5, (Food_StrikeBiscuits, 2));

        foreach (var scene in (SceneName[])[SceneName.Abandoned_mine, SceneName.Flooded_Village])
        {
            In(scene);
            Script<KyleQuestHelper>((script, set) =>
            {
                // One helper serves both quests, so it is given the ids of this one, the next and
                // the one before. The village needs no more than that; the mine gets its figures
                // from Pit too.
                script.QuestID = script.quest_1 = KyleAndRid.QuestId;
                script.QuestID_1 = AnyOtherBusiness.QuestId;
                script.quest_0 = Id;
                if (scene == SceneName.Abandoned_mine) Pit(script, set);
            });
        }
    }

    private static void Pit(KyleQuestHelper script, StageSet set)
    {
        Vector2 kyle = new(0, 0);
        // Without a glade of that name he stays at 0, 0. A glade at 10, 20 puts him at 10.4, 22,
        // and zone, beam and figures all follow from that.
        if (set.Site.Ground.Child("Kyle") is { } glade) kyle = new(glade.Position.X + 0.4f, glade.Position.Z + 2);
        set.Zone(kyle, radius: 3);
        script.KayleGameObject = set.Group("Kyle's beam", (QuestProps.FallenBeam, kyle.X, kyle.Y + 0.5f, 176));
        script.KayleAbandonedMine = set.Figure(Kyle, RebelKayle, kyle, 180, Bearing.Hurt, "KyleQuests:SpeakWithKyle").Into(script.KayleGameObject);
        // He kneels on the very spot where the hurt Kyle lies, so he starts switched off, or both
        // would be seen at once.
        script.MovedKayleAbandonedMine = set.Figure(KyleAndRid.Waiting, RebelKayle, kyle, 180, Bearing.Kneeling).Into(script.KayleGameObject).Off();
        // As a child of the kneeling Kyle it is out of play until he is switched on. The name set
        // last is the one the second quest asks for.
        new SceneObject("Those below", script.MovedKayleAbandonedMine) { LocalPosition = new(0, 0, 0.9f) }
            .ThrowTarget("NPCs/Miner").Object.Name = KyleAndRid.Below;
    }
}

/// <summary>
/// Rid knows what stops a shift for five seconds. So the props are wedged first, and then the bottle is thrown: the men below remember, and hold the
/// beam themselves.
/// </summary>
internal sealed class KyleAndRid() : QuestStory(QuestId)
{
    public const string QuestId = "Side_Kyle_2", Waiting = "Kyle, who still holds it", Below = "Grating over the shift";

    protected override void Write()
    {
        StartsByScript("Side", level: 25, after: UnderIt.QuestId);

        Go("Location Kayle", SceneName.Abandoned_mine);
        Bring("SpeakWithKayle", Resident(Waiting), (Resources_Wood, 8)).From(Box("Props", Containers.Sacks, At("Cage"), (Resources_Wood, 8)));
        var brew = Box("Spare", Containers.Barrel, At("ATVUpdateSecond"), Resources_DevilsBrew);
        Bring("Save Kayle", Resident(Below), Resources_DevilsBrew).From(brew).Until(KyleQuestHelper.Escaped);
        var kyle = Person(RebelKayle, At("Kyle"), Bearing.Standing, "Kyle, free");
        // The Kyle who walks home is a person of his own, so the one who waits is hidden, or there
        // would be two.
        Escort("Home", kyle, new Spot(SceneName.Flooded_Village) { Ground = new(-1, -30) }).Hides(Waiting);
        Talk("Return To Rid", Resident(UnderIt.Rid)).Until("KyleQuests:ReturnToRid:2");
        Reward(experience: 1650, gold: 5, Weapons_Steelpickaxe2, (Resources_DevilsBrew, 2));
    }
}
