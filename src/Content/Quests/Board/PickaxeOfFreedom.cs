/*
 * Leads the hero through four scenes: in three he digs out a buried man, and in the fourth he
 * reads a register and fights two groups. Write lists the steps and, beside those of each scene,
 * fills a PickAxeOfFreedomQuestHelper with that scene's objects. Steps and helper talk through
 * messages made by Says. Pit, Buried, Heap and Hand build a grave around one shared point, and the
 * steps find its heap and hand by name.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Quests.PickAxeOfFreedomQuestHelper;

namespace Tavrel.Content.Quests;

/// <summary>Three customers of the cultists lie under the pickaxes with which they are free to leave. A fourth has the hero's name on it.</summary>
internal sealed class PickaxeOfFreedom() : NoticeStory("Side_PickAxeOfFreedom")
{
    /// <summary>
    /// Each name is used by a step, through Resident, and by the spot that Heap or Hand makes. The
    /// two must match for the step to find its target.
    /// </summary>
    private const string FirstHeap = "First heap", SecondHeap = "Second heap", ThirdHeap = "Third heap";
    private const string FirstHand = "First man's hand", ThirdHand = "Third man's hand";

    /// <summary>Deep enough that no hair shows.</summary>
    private const float Depth = 1.15f;

    private static readonly Vector2 first = new(-12, -0.6f), second = new(-17.8f, -30), third = new(34.4f, -11.2f), altar = new(-29, -27.2f);

    /// <summary>Planted head up, with a label.</summary>
    private static readonly Model pickaxe = new(() =>
    {
        var kit = new MeshKit(2330).Add(Tools.MakePickaxe(), new(0, 0.3f, 0), new(0, 0, 8), 2.3f);
        return kit.Paint(Paints.Paper).Cuboid(-0.08f, 0.8f, 0.08f, 0.4f, 0.26f, 0.02f);
    }, loose: true);

    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Dark_grey, level: 10, after: "BadSignal1Isle");

        Go("LocationFirst", SceneName.ColdBeach);
        Go(PARAMETR_1_FIRSTNPC, At(first.X, first.Y)).ThenSends(Says(PARAMETR_1_FIRSTNPC));
        Defend("FirstWave", At(-2, 7), (Trade.Bather, 3)).ThenSends(Says(PARAMETR_5_FIRSTNPC));
        Dig(PARAMETR_2_FIRSTNPC, FirstHeap).With(Cue(Here, Says(PARAMETR_5_FIRSTNPC)));
        // The box holds just what the step asks for, so the hero needn't arrive with it. The hand
        // sends PARAMETR_4_FIRSTNPC but the step waits for PARAMETR_3_FIRSTNPC, so using the hand
        // doesn't by itself finish it.
        Bring(PARAMETR_3_FIRSTNPC, Resident(FirstHand), FirstNeeds)
            .From(Box("FirstAid", Containers.MedicineCabinet, At(-29.4f, -3.8f), FirstNeeds)).Until(Says(PARAMETR_3_FIRSTNPC));
        Await("FirstDialogue", Says("FirstNpcEscaped"));
        Script<PickAxeOfFreedomQuestHelper>((script, set) =>
        {
            // The man comes first, because Heap takes him from the script's field and hands him to
            // the dig.
            script.FirstNpc = Buried(set, TypeCharacter.BuriedAliveFirst, first);
            (script.pitFirst, script.earthAbovePitFirst) = (Pit(set, first), Heap(set, FirstHeap, first, script.FirstNpc));
            script.FirstInteraction = Hand(set, FirstHand, first, TypeCharacter.BuriedAliveFirst, PARAMETR_4_FIRSTNPC);
            script.wayOut = set.Site.Point("Up the road", new(-15, -31));
        });

        Go("LocationSecond", SceneName.LevelJungleEasy);
        Go(PARAMETR_1_SECONDNPC, At(second.X, second.Y)).ThenSends(Says(PARAMETR_1_SECONDNPC));
        Dig(PARAMETR_2_SECONDNPC, SecondHeap);
        Await("SecondDialogue", Says("SecondNpcEscaped"));
        Defend("KillNpc", At(-25.6f, -17), Breed.Cultist);
        Script<PickAxeOfFreedomQuestHelper>((script, set) =>
        {
            script.SecondNpc = Buried(set, TypeCharacter.BuriedAliveSecond, second);
            (script.pitSecond, script.earthAbovePitSecond) = (Pit(set, second), Heap(set, SecondHeap, second, script.SecondNpc));
            script.wayOut = set.Site.Point("Back to the road", new(-26, -10));
            set.Site.Reserve(second + new Vector2(2.4f, -2.4f), 2.4f); // no tree between it and the camera
        });

        Go("LocationThird", SceneName.LevelRocksMedium);
        Go("FindThirdPit", At(third.X, third.Y)).ThenSends(Says(PARAMETR_1_THIRDNPC));
        Defend("SecondWave", At(18, -23), (Trade.Miner, 3), Breed.Runner).ThenSends(Says(PARAMETR_5_THIRDNPC));
        Dig(PARAMETR_2_THIRDNPC, ThirdHeap);
        Bring("GiveThirdWater", Resident(ThirdHand), ThirdNeeds)
            .From(Box("Canteen", Containers.FoodCrate, At(27.4f, -18), ThirdNeeds)).Until(Says(PARAMETR_3_THIRDNPC));
        Script<PickAxeOfFreedomQuestHelper>((script, set) =>
        {
            script.ThirdNpc = Buried(set, TypeCharacter.BuriedAliveThird, third);
            (script.pitThird, script.earthAbovePitThird) = (Pit(set, third), Heap(set, ThirdHeap, third, script.ThirdNpc));
            script.ThirdInteraction = Hand(set, ThirdHand, third, TypeCharacter.BuriedAliveThird, PARAMETR_4_THIRDNPC);
            script.wayOut = set.Site.Point("Past the scrapyard", new(33, 4));
        });

        Go("Locationfourth", SceneName.LevelRocksEasy);
        Use("FindHouse", Prop("Register", TonysProps.PassengerBook, At(-26.8f, -28), "Verb/Read", seconds: 1.5f));
        Defend("KillEnemyFirst", At(-14, -27), (Breed.Cultist, 2));
        Defend("KillEnemySecond", At(-22, -16), Breed.Preacher, (Trade.Miner, 2));
        Reminders("FourthExit");
        // The fourth pickaxe stands at (-29 + 1.4, -27.2 + 1.6) = (-27.6, -25.6), beside the
        // altar.
        Script<PickAxeOfFreedomQuestHelper>((script, set) => script.Altar = set.Group("Altar",
            (RottenRocksChapel.ClockAltar, altar.X, altar.Y, 135), (pickaxe, altar.X + 1.4f, altar.Y + 1.6f, 150)));

        Reward(experience: 600, gold: 5, Weapons_Copperpickaxe);
    }

    private static string Says(string parameter) => $"{MESSAGE}:{parameter}";

    /// <summary>
    /// The pickaxe is set off from the pit's centre, where the man is. For the first pit it stands
    /// at (-12 + 0.9, -0.6 + 0.8) = (-11.1, 0.2).
    /// </summary>
    private static SceneObject Pit(StageSet set, Vector2 at) =>
        set.Group("Pit", (ColdBeach.Pit, at.X, at.Y, 40), (pickaxe, at.X + 0.9f, at.Y + 0.8f, 130));

    /// <summary>
    /// Mute places the man, and only then is he lowered by Depth. His agent and his movement
    /// controller start disabled, so that neither walks him out of the ground.
    /// </summary>
    private static SceneObject Buried(StageSet set, TypeCharacter who, Vector2 at)
    {
        var man = set.Mute($"{who}", who, at, 150, Bearing.Kneeling);
        man.LocalPosition -= new Vector3(0, Depth, 0);
        man.Legs();
        man.Need<NavAgent>().Enabled = false;
        man.Add<NpcMovementController>(legs => legs.Enabled = false);
        return man;
    }

    /// <summary>What answers the use key while he can't get up.</summary>
    private static SceneObject Hand(StageSet set, string name, Vector2 at, TypeCharacter who, string sends)
    {
        // The hand starts switched off. It takes no room of its own, since the heap on the same
        // point already takes 1.6.
        var hand = set.Site.Spot(name, at, 0, room: 0).Into(set.Root).Off();
        hand.Usable<SimpleInteractionObject>("Verb/TalkTo", $"NPCs/{who}NameColor", use =>
        {
            // He can be spoken to again, because one use needn't complete the step.
            use.singleUse = false;
            use.IgnoreAuto = true;
            use.MaximumInteractionDistance = 2;
        });
        hand.Add<SendMessageOnApplyInteraction>(reaction => reaction.sendMessages = [Says(sends)]);
        return hand;
    }

    /// <summary>
    /// The node's name is also the message's parameter: the step PARAMETR_2_FIRSTNPC sends
    /// PARAMETR_2_FIRSTNPC when it is done. Renaming a node therefore changes what the helper is
    /// told.
    /// </summary>
    private Step Dig(string node, string heap) => Use(node, Resident(heap)).ThenSends(Says(node));

    private SceneObject Heap(StageSet set, string name, Vector2 at, SceneObject man)
    {
        var heap = set.Site.Spot(name, at, 0, room: 1.6f).Into(set.Root).Off();
        heap.Add<ExcavationPitOnDuringInteraction>(dug =>
        {
            // Earth and man move opposite ways: the sand goes down by 0.8 and the man up by Depth,
            // which cancels the sinking in Buried, -1.15 + 1.15 = 0. Both must keep using the same
            // constant.
            dug.pit = heap.Part("Sand", QuestHeap.Sand);
            dug.moveToPointPit = new(0, -0.8f, 0);
            dug.enemy = man;
            dug.moveToPointEnemy = new(0, Depth, 0);
        });
        heap.Usable<SimpleInteractionObject>("Verb/Dig", Term("Heap/Name"), use =>
        {
            use.interactionType = InteractionType.Chest;
            use.InteractionTime = 4;
            use.IgnoreAuto = true;
            use.MaximumInteractionDistance = 2;
        });
        return heap;
    }
}
