/*
 * A main quest through three scenes: Agata is healed and led out of the bunker, met again in the
 * ghost town, and a dying clerk in the hospital gets his cocoa. Write lists the steps in order,
 * while two scripts place the figures that those steps look up by name. The constants tie both
 * sides together, so a name or message has to stay the same in the step and in the script.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// Agata lies hurt in the stacks of Bunker Nine, and reads the numbers aloud. What they are, the clerk knows who filed them all. He is dying in the
/// General, and would like to get it right.
/// </summary>
internal sealed class SkeletonsInTheCloset() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_SkeletonsInTheCloset";

    private const string InTheStacks = "Agata in the stacks", Clerk = "Dying clerk", Signed = "ClerkHasSigned", ToClerk = "SkeletonsInQlosetQuests";

    /// <summary>
    /// Both the hurt Agata and the one who is led out are put here, so she gets up where she lay.
    /// </summary>
    private static readonly Vector2 aisle = new(-11.7f, 6);

    protected override void Write()
    {
        StartsByScript("Main", level: 29, after: BreakingTheBlockade.QuestId);
        StartsInStory(order: 740, NeverByLevel, chapter: "09");
        Begins(SceneName.Old_Ross_Cave, with: TypeCharacter.OldRoss);

        Go("Location Bunker", SceneName.Military_bunker);
        var agata = Resident(InTheStacks);
        Talk("Find Agata Bunker", agata);
        Bring("Heal Agata", agata, Heal_FirstAidKit).From(Box("Cabinet", Containers.MedicineCabinet, At(11.4f, 6.6f), Heal_FirstAidKit));
        Script<SkeletonsInTheClosetQuestHelper>(Stacks);
        // The walking Agata is a second figure, which is why the lying one is hidden.
        Escort("Save Agata", Person(AgataMarkus, At(aisle.X, aisle.Y), name: "Agata, on one leg"), At("AgataBunker")).Hides(InTheStacks);
        Reminders("BunkerAgain");

        Go("Location", SceneName.Second_Isle_Ghost_town);
        Talk("Find Agata Town", Person(AgataMarkus, At("AgataGhostTown")));

        Go("Location Hospital", SceneName.Hospital);
        var clerk = Resident(Clerk);
        Talk("Find NPC", clerk).Until($"{ToClerk}:ReturnToSkeletonsInQloset:1");
        Search("Find Item", Box("Locker", Containers.ToolChest, At("Hall"), Food_Cocoa).LooksLike(ContainerShapes.Locker));
        // Handing over the cocoa sends the message that DyingNpcController is given below as its
        // QuestMessage.
        Bring("Bring Item", clerk, Food_Cocoa).Until($"{ToClerk}:ReturnToSkeletonsInQloset:2").ThenSends(Signed);
        Script<DyingNpcController>((script, set) =>
        {
            script.QuestMessage = Signed;
            script.NPC = set.Figure(Clerk, SurvivorDyingSkeletons, new(-22.6f, 8.4f), 150, Bearing.Hurt, $"{ToClerk}:SpeakWithSkeletonsInQloset");
        });

        Reward(experience: 2700, gold: 10, Heal_Hyperstimulator, (Resources_WeaponRepairKit, 2));
    }

    private void Stacks(SkeletonsInTheClosetQuestHelper script, StageSet set)
    {
        script.agataFirst = set.Figure(InTheStacks, AgataMarkus, aisle, 150, Bearing.Hurt);
        script.cars = set.Group("Trolleys", (Stock.Trolley, -9, 7.6f, 40), (Stock.Files, -12.6f, 4.8f, 120));
        // Index counts from 0, so the three places give AgataReads1 to AgataReads3. Their second
        // coordinate climbs from -17 to -2, towards her own 6.
        foreach (var (number, at) in new Vector2[] { new(0, -17), new(10, -8), new(-10, -2) }.Index())
        {
            string heard = $"AgataReads{number + 1}";
            // The trigger sends the same word that the voice below listens for. Both belong to the
            // trolleys' group and share its fate.
            set.Trigger(heard, at, 3, heard).Into(script.cars);
            var voice = new SceneObject("Her voice", script.cars);
            voice.Upon(heard, () =>
            {
                // The number is shown only while she is still to be found. The voice goes either
                // way, so each number is heard once at most, and one passed at another step is
                // lost.
                if (new JournalQuest(QuestId).At("Find Agata Bunker").Holds) Status.Instance?.AddQuestMessage($"Quest/AgataReads/{number + 1}");
                voice.Destroy(); // she is further on by then
            });
        }
    }
}
