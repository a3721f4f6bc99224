/*
 * Builds a quest in two places: a hearing, a fight and a search for stamps in the medium rocks,
 * then the stamps are brought to Marina in the medium jungle. Write lists the steps, and Camp,
 * passed to Script, sets up Marina's surroundings and fills the helper. The Bring step finds her
 * by MarinaWaits, the name Camp gives her figure.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>The AGR hears the case of a lance corporal who has left his kennel. The form has a third box, and it makes him a parcel.</summary>
internal sealed class DogsFate() : QuestStory(QuestId)
{
    public const string QuestId = "Side_DogFate";

    private const string MarinaWaits = "Marina at the kennel", Talks = "MarinaQuests";

    /// <summary>A parcel needs one.</summary>
    private static readonly Model address = Lettering.Board("MARINA/TOLIK/AND DOG", Paints.Mustard, Paints.Charcoal, letters: 0.2f);

    protected override void Write()
    {
        StartsByScript(level: 10, after: ADogCalledPostman.QuestId);

        Go("Location", SceneName.LevelRocksMedium);
        var exhibit = Scenery(QuestProps.Kennel, At(32.4f, 28.6f, turn: 215));
        var defence = Person(AGRFighter2, At(27, 26, turn: 150), name: "Defence");
        Talk("Hearing", defence).With(exhibit);
        Defend("EnemySpawn", At(39, 26), (Trade.Miner, 2), (Breed.Runner, 2)).With(exhibit, defence);
        Search("Get item", Box("Evidence", Containers.Suitcase, At(25, 27.6f), Resources_Stamps)).With(exhibit, defence);

        In(SceneName.LevelJungleMedium);
        // The message begins with the same word as Talks but is written out, so a change to Talks
        // has to be made here as well.
        Bring("Bring Item", Resident(MarinaWaits), Resources_Stamps).Until("MarinaQuests:ReturnToMarina:1");

        Reward(experience: 200, gold: 5, (Food_Soup, 2));
        Script<DogFateQuestHelper>(Camp);
    }

    private void Camp(DogFateQuestHelper script, StageSet set)
    {
        script.quest_0 = Id;
        // Of these fields quest_0 alone holds this quest; the other three take the id of
        // WalkingPostmanHome, whose camp is also the zone below.
        script.quest_1 = script.quest = script.QuestID_01 = WalkingPostmanHome.QuestId;
        script.wanted = Resources_Stamps;
        set.Zone(WalkingPostmanHome.Camp, radius: 5);

        var camp = set.Group("Camp without a dog", (QuestProps.Kennel, 23.4f, 22.6f, 140));
        set.Figure("Tolik at supper", Tolik, new(29.6f, 21), 250).Into(camp);
        var marina = script.FirstMarina =
            set.Figure(MarinaWaits, Marina, new(24.8f, 20.6f), 250, Bearing.Kneeling, Talks + ":SpeakWithMarina").Into(camp);
        marina.Volume(4.5f).Add<MarinaController>();
        script.SecondMarina = set.Figure("Marina, waiting for a parcel", Marina, new(26, 20.4f), 200, Bearing.Akimbo);
        script.QuestChecker = set.Group("Address", (address, 22.6f, 20, 150));

        var sign = marina.Note();
        // A message from Talks puts the note out, so it doesn't hang over Marina once she has been
        // spoken to.
        sign.Upon(Talks, () => sign.SetActive(false));
        new SceneObject("Not asked yet", camp).Add<LetterController>(letter => (letter.firstQuestt, letter.Letter) = (Id, sign));
        set.Script<SimpleQuestCheck>((check, _) => (check.FirstQuestID, check.questObject) = (ADogCalledPostman.QuestId, camp));
    }
}
