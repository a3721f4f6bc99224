using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>
/// The strikers' meeting hears only those who exist, so the hero needs somebody who has felt his pulse and somebody who has him on a chart.
/// The first vote in three years that isn't about the tea is on him.
/// </summary>
internal sealed class AnyOtherBusiness() : QuestStory(QuestId)
{
    public const string QuestId = "Side_FindOldRoss", Rota = "Kitchen rota", Signed = "RotaIsSigned";

    private const string Carried = "PostIsPresent";

    /// <summary>Metres from the middle of the church roof to its corners.</summary>
    private const float WholeRoof = 8.4f;

    /// <summary>Pierre charts only whom the others have signed for, and calls nobody plotted whom he has still to find.</summary>
    protected override BodyContent Line(string key)
    {
        if (key != "Pierre/Idle/1") return base.Line(key);
        string unsigned = Term("Pierre/Unsigned"), smudge = Term("Pierre/Smudge");
        return new(Term(key)) { Instead = Instead };

        string? Instead()
        {
            if (!Has("Chart")) return unsigned;
            return Has("Charted") ? null : smudge;
        }

        bool Has(string step) => Running?.GetNode(step)?.State == QuestNodeState.True;
    }

    protected override void Write()
    {
        StartsByScript("Main", level: 24, after: "Main_RepairBridge");
        Begins(SceneName.Flooded_Village, with: TypeCharacter.RebelRid);

        In(SceneName.Flooded_Village);
        Talk("Password", Resident(nameof(TypeCharacter.RebelRid)));
        Together(Pulse, () => Use("Rota", Resident(Rota)).ThenSends(Signed));
        Position();

        Go("Cellar", SceneName.Old_Ross_Cave);
        var ross = Resident(nameof(TypeCharacter.OldRoss));
        Talk("Apologies", ross);
        Await("Vote", Carried).With(Extra(At(3.4f, -1.6f), _ => new SceneObject("Meeting").Add<TheVote>().Object, Carried));
        Either(() => Answer("Post", ross), () => Answer("Soup", ross));

        Reward(experience: 1050, gold: 5, Clothes_StrikeLeaderHelmet, (Food_StrikeBiscuits, 3));
        Furnish(SceneName.Flooded_Village, site => site.Ground.Add<RebelQuestController>(script => script.firstQuest = Id));
    }

    private void Pulse()
    {
        Bring("Pulse", Resident(nameof(TypeCharacter.Medic)), (Heal_Bandages, 2))
            .From(Box("Cupboard", Containers.MedicineCabinet, At(-24, -6), (Heal_Bandages, 2)));
    }

    /// <summary>
    /// Whatever is found twice in the same spot exists. Pierre comes after what is in the west, since his roof leads on to the one from which one goes down
    /// to the meeting.
    /// </summary>
    private void Position()
    {
        Talk("Chart", Resident(nameof(TypeCharacter.Pierre)));
        var roof = At(9.4f, 21.6f); // away from the hatch: the meeting comes later
        foreach (string step in (string[])["StandStill", "Charted"]) Stand(step, roof, seconds: 3, WholeRoof, At(4, 24));
    }

    /// <summary>All who sit at the table raise a hand as they are counted, the last after a while, but for one who is asleep.</summary>
    private sealed class TheVote : Component
    {
        private const float Seconds = 16.4f, Against = 12.6f, SecondsUntilOrder = 0.5f, SecondsToCount = 0.5f;

        /// <summary>When each hand goes up, and what is said of it.</summary>
        private static readonly (float Raised, string Said)[] counted = [(4, "First"), (5.2f, "Second"), (6.4f, "Third"), (10, "Fourth")];

        protected override void Started()
        {
            var scene = new CutSceneBuilder(new SceneObject("Vote", Object).Off(), Seconds).Look(0, new(-0.7f, 0, 0.45f), seconds: 2, distance: 0.66f)
                .Caption(0.4f, "Quest/TheVote/Item");
            foreach (var (voter, (raised, said)) in RosssCellar.Voters.Zip(counted))
                scene.Caption(raised + SecondsToCount, "Quest/TheVote/" + said).Votes(voter, raised, Against + 0.4f);
            scene.Caption(Against, "Quest/TheVote/Asleep");
            scene.Scene.Ended += () => QuestBus.Send(this, Carried);
            After(SecondsUntilOrder, () => scene.Root.SetActive(true));
        }
    }
}
