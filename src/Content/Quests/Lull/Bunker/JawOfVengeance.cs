/*
 * Writes a quest in the crocodile nursery: read the notice, be briefed, find the container's
 * place, smash three loudspeakers, open the container and report back. The steps send two cues on
 * the way, one for the scientists and one for the container. The script block sets the stage for
 * the helper, and Furnish adds the loudspeakers, which show only during part of the quest.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>
/// The Institute has lost a container at Handbag Farm, and calls the crocodiles to it with three loudspeakers, which play the dinner bell. It is
/// called
/// the Jaw of Vengeance. It is dentures.
/// </summary>
internal sealed class JawOfVengeance() : QuestStory(QuestId)
{
    public const string QuestId = "Side_JawOfVengeance";

    /// <summary>
    /// Speaker and Container each name both the resident that a step asks for and the figure or
    /// spot made in the script block, so the two uses have to match.
    /// </summary>
    private const string Speaker = "Assistant with a list", Container = "Labelled container", Scientists = "SetActive:Scientists",
        Found = "SetActive:Container";

    /// <summary>
    /// Each point serves twice: a loudspeaker stands on it, and a mute assistant beside it, 1.6
    /// along and 1 back.
    /// </summary>
    private static readonly Vector2[] loudspeakers = [new(26.8f, 2), new(8.8f, 15.4f), new(-8.8f, 7.6f)];
    private static readonly Vector2 shore = new(31, 14);

    protected override void Write()
    {
        In(SceneName.Abandoned_Crocodile_Nursery);
        StartsWith(Prop("Notice", QuestProps.RewardPoster, At(-31, -18.6f, turn: 150), "Verb/Read"), level: 30, after: TheOtherHalf.QuestId);
        Definition.IsAbandonable = false; // a loudspeaker that is broken stays so
        Go("Location", At("MartydromSpawnPoin"), radius: 5);
        var speaker = Resident(Speaker);
        Talk("Briefing", speaker).Shows(Speaker);
        Go("FindContainer", At("MartydromContainer"), radius: 4).ThenSends(Scientists);
        Smash("Amplifier1", "Amplifier");
        Smash("Amplifier2", "Amplifier");
        // All three steps smash the same kind of target, and only the last sends the cue for the
        // container, so that cue waits until the third is broken.
        Smash("Amplifier3", "Amplifier").ThenSends(Found);
        Use("Open", Resident(Container));
        Talk("Return", speaker);
        Reward(experience: 1350, gold: 10, (Resources_CrocodileLeather, 4), Heal_Hyperstimulator);

        Script<JawOfVengeanceQuestHelper>((script, set) =>
        {
            script.baseQuest = Id;
            script.scientist =
            [
                .. loudspeakers.Select((at, i) => set.Mute($"Assistant {i + 1}", TypeCharacter.Assistant, at + new Vector2(1.6f, -1), 200 + i * 30)),
                set.Figure(Speaker, TypeCharacter.Assistant, new(29, -19), 220),
            ];
            // Made switched off, since the container isn't to be seen before its cue.
            script.labeled_container = set.Site.Spot(Container, shore, 200, room: 1.6f).Into(set.Root).Off();
            script.labeled_container.Stand(QuestProps.LabelledBox, default, turn: 0);
            script.labeled_container.Reusable("Verb/Open", "Thing/LabelledContainer");
        });
        Furnish(SceneName.Abandoned_Crocodile_Nursery, site =>
        {
            // The parent is switched off before the devices are hung on it, so they start hidden;
            // keepPlace leaves them at their points.
            var wired = new SceneObject("Loudspeakers");
            wired.SetActive(false);
            foreach (var (index, at) in loudspeakers.Index()) site.Device(at, $"Dinner loudspeaker {index + 1}")
                .Object.SetParent(wired, keepPlace: true);
            var quest = new JournalQuest(Id);
            // Shown once the FindContainer step is past, and hidden again when the quest is no
            // longer active. The name has to match the step above.
            Cues.Put(site.Ground, cues => cues.While(quest.Past("FindContainer") & quest.Active, wired));
        });
    }
}
