/*
 * Runs the freeing of a caged man: fights and a boss, a key from a briefcase, a padlock, water for
 * him, and a word left at Home. Write lists the steps, and Cage gives the helper script the
 * messages they send, with the cages and men it works on. HeadOfPersonnel registers a boss
 * template for each tier, and the KillBoss step asks for one through the same Key method, so
 * Register has to run before that fight.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A man went for milk, was offered a position by the cult, and was too polite to refuse. His notice is handed in for him.</summary>
internal sealed class TellThemImLate() : NoticeStory("Side_FamilyMan")
{
    private const string OnProbation = "Family man on probation", Leaving = "Family man at the open door";
    /// <summary>
    /// Steps in Write send these and Cage gives them to the helper, so both ends must use the same
    /// constants.
    /// </summary>
    private const string HasGone = "PersonnelHasGone", Unlocked = "FamilyMansCageUnlocked", HasDrunk = "FamilyManHasDrunk";
    private const float CageTurn = 150;

    private static readonly Vector2 cage = new(-24.4f, -4.4f);

    private static readonly Model clock = new(() =>
    {
        var kit = new MeshKit(64).Paint(Paints.PlankDark).Cuboid(0, 0, 0, 0.5f, 1, 0.34f, 0.03f).Paint(Paints.Mustard)
            .Cuboid(0, 1, 0, 0.7f, 0.8f, 0.4f, 0.05f).Paint(Paints.Charcoal).Cuboid(0, 1.08f, 0.2f, 0.34f, 0.05f, 0.03f);
        // The quarter turn about x points the face's axis to the front. The shift ends with this
        // statement, so the hands are placed in the clock's own coordinates, at z = 0.25, in front
        // of the face at 0.21.
        using (kit.At(new(0, 1.5f, 0.21f), new(90, 0, 0))) kit.Shine(Paints.Paper, 0.3f).Lathe(12, (0, 0.23f), (0.02f, 0));
        return kit.Paint(Paints.Charcoal).Box(new(-0.05f, 1.55f, 0.25f), new(0.14f, 0.03f, 0.01f))
            .Box(new(0, 1.59f, 0.25f), new(0.03f, 0.18f, 0.01f));
    }, loose: true);

    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.White, level: 13);

        Go("LocationSalvation", SceneName.Far_Caves);
        var clockingOut = Prop("Clock", clock, At(-22.9f, -20.3f, turn: 165), "Verb/Use", seconds: 1.5f);
        Kill("FirstMobSpawn", At(-21, -8), (Trade.Clerk, 2), Breed.Runner).With(clockingOut);
        Defend("FirstCulstists", At(-22, -16), (Breed.Cultist, 2), Breed.Preacher);
        Defend("KillBoss", At(-22, -18), new Squad(HeadOfPersonnel.Key, 1)).ThenSends(HasGone);
        Use("SpawnChest", clockingOut);
        Search("Key", Box("Briefcase", Containers.Suitcase, At(-20.6f, -21.4f), Resources_CageKey)).With(clockingOut);
        // The padlock's place is worked out from the cage's point and turn, so it follows when
        // either is changed.
        var door = StageSet.DoorOf(cage, CageTurn);
        var padlock = Prop("Lock", QuestProps.Padlock, At(door.X, door.Y, CageTurn), "Verb/Unlock", seconds: 2);
        padlock.Vanishes = true;
        Bring("OpenCage", padlock, Resources_CageKey).ThenSends(Unlocked);
        Bring("Water", Resident(Leaving), Food_WaterBottle)
            .From(Box("Canteen", Containers.FoodCrate, At(-28, -9), Food_WaterBottle)).ThenSends(HasDrunk);
        // No items are given, so the step asks for none.
        HandIn("Tell");
        Reminder("LocationAgain", sayingAt: QuestNodeState.True);

        Reward(experience: 450, gold: 5, (Food_CoconutMilk, 2), Resources_ArmorRepairKit);
        // HandIn has made Home the current scene, so the caves must be chosen again before the
        // script is set up.
        In(SceneName.Far_Caves);
        Script<SalvationOfTheFamilyManQuestHelper>(Cage);
    }

    private static void Cage(SalvationOfTheFamilyManQuestHelper script, StageSet set)
    {
        script.QuestMessage = HasGone;
        script.SecondQuestMessage = Unlocked;
        script.FourthQuestMessage = HasDrunk;
        // The three cages share one point and turn, so that one can take another's place without a
        // visible jump.
        script.firstCage = set.Cage("Probation", cage, CageTurn);
        script.secondCage = set.Cage("Notice period", cage, CageTurn);
        script.thirdCage = set.Cage("Family man's open cage", cage, CageTurn, isOpen: true);
        script.FirstFellow = set.Prisoner(OnProbation, FamilyMan, cage, CageTurn);
        script.SecondFellow = set.Prisoner(Leaving, FamilyMan, cage, CageTurn, bearing: Bearing.Standing);
        script.ThirdFellow = set.Mute("Family man on his way", FamilyMan, StageSet.DoorOf(cage, CageTurn)).RunsOff("ActivateRunning", new(-22, -24));
        set.Root.Remarks("SpawnBoss", "Quest_Popup/Side/FamilyMan/personnel");
    }
}

/// <summary>An Overtimer with a clipboard, who tells the quests of his coming and going.</summary>
[ContentModule]
internal static class HeadOfPersonnel
{
    private const string Name = "HeadOfPersonnel";

    public static string Key(Tier tier) => $"Quests/{Name}_{tier}";

    public static void Register()
    {
        // Each pass has its own tier, so a builder that is called after the loop still makes the
        // right one.
        foreach (var tier in Bestiary.Tiers)
            Catalogue.Add(Key(tier), () =>
            {
                var boss = EnemyTemplate.Build<EnemyMovementController, BossCharacterController>(Bestiary.SpeciesOf(Breed.Overtimer, tier),
                    Key(tier));
                boss.Need<BossCharacterController>().LocalizationNameKey = Name;
                return boss.Add<BossQuestHelper>(helper => helper.bossName = Name).Object;
            });
    }
}
