/*
 * Builds a study in the medium jungle: the hero reads a sheet, presses a button, fights rats,
 * chooses to go on or to stop, and takes his fee from a cabinet. Register adds that cabinet to the
 * catalogue, and Write asks for it by the same key, so it must be registered before the box is
 * made. Furnish adds the helper and a speech for the second fight.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Institute pays for pressing a button and noting what the rats do. The rats are staff.</summary>
[ContentModule]
internal sealed class ForScience() : QuestStory("LocationQuest_8_ForTheScience")
{
    /// <summary>A cabinet that doesn't outlast the study. The last part names its loot table.</summary>
    private const string Cabinet = "ForScience/MedicineCabinet";

    private static readonly Model button = new(() => new MeshKit(91).Paint(Paints.Weathered).Column(0, 0, 0, 0.95f, 0.06f, 6).Paint(Paints.Ivory)
        .Cuboid(0, 0.9f, 0, 0.36f, 0.16f, 0.36f, 0.03f).Shine(Paints.Red, 0.4f).Column(0, 1.06f, 0, 0.09f, 0.12f, 10).Paint(Paints.Brass)
        .Lathe(8, (0.55f, 0.14f), (0.62f, 0.13f), (0.74f, 0.05f)), loose: true);

    public static void Register() => Catalogue.Add(Cabinet, () =>
    {
        var cabinet = Catalogue.Make(Containers.MedicineCabinet)!;
        // Has to be the key the cabinet is registered under, so that the name it bears leads back
        // to this recipe.
        cabinet.Need<LocationSavingObject>().namePrefab = Cabinet;
        cabinet.Add<ForTheScienstQuestHelper>();
        return cabinet;
    });

    protected override void Write()
    {
        StartsInFreshPlace(needsScript: true, level: 3);

        In(SceneName.LevelJungleMedium);
        var station = Prop("Station", QuestProps.Logger, At(-29.6f, 16.4f, turn: 150), "Verb/Read", seconds: 1.5f);
        var bell = Prop("Button", button, At(-34.6f, 13.6f, turn: 150), "Verb/Press", seconds: 0.5f);
        Use("Sheet", station).With(bell);
        Use("Press", bell);
        Defend("Rats", At(-23, 27.4f), (Breed.Rat, 4)).With(station);
        Either(
            () =>
            {
                Answer("Again", station);
                Use("PressAgain", bell);
                // The rear is the spot where the first rats came from, so the second fight has two
                // sides.
                Defend("Staff", At(-36, 2), [(Breed.Rat, 3), Trade.Patient], rear: At(-23, 27.4f), late: [Breed.Bruiser]).Gives(Heal_StrongArmTier1);
            },
            () => Answer("Enough", station));
        Search("Fee", Box("Cabinet", Cabinet, At(-26, 27.6f, turn: 150), Heal_FirstAidKit));

        Reward(experience: 200, gold: 5);
        Furnish(SceneName.LevelJungleMedium, _ =>
        {
            new SceneObject(Id).Add<InterestPlaceQuestHelper>(place => place.questsCanActivate = [Id]);
            // Picks the foes laid latest: Rats comes earlier in Write, and the Enough branch lays
            // none, so this is Staff. A fight added after it would take over the speech.
            var staff = Things.OfType<QuestFoes>().Last();
            Cues.Put(new SceneObject("Page four"), cues => staff.FromTheRear(cues).Say("ForScience/PageFour").DestroySelf());
        });
    }
}
