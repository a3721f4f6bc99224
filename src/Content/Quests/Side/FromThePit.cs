/*
 * Builds the quest of a man buried alive, and the stage for it. Write lists the steps, from the
 * labelled shovel to the fight at the grave, and Lodge, passed to Script, places the shovel, the
 * pit, the mound and both shapes of the man and hands them to the helper. Steps and objects meet
 * through the three name constants and through the messages that Says composes. Buried makes the
 * man under the ground, and QuestProps holds the models of shovel, grave and earth.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>An applicant for a permanent position has himself buried, as a practical test. Whoever digs him up has spoilt it.</summary>
internal sealed class FromThePit() : QuestStory("Side_FromThePit")
{
    private const string Shovel = "Shovel with a label", Mound = "Mound that knocks", Applicant = "Man from the pit";

    /// <summary>
    /// Depth is used twice: Buried sinks the man by 0.7, and the mound's script gets the same 0.7
    /// as his way up. Keep it one number, or he won't come out level with the ground.
    /// </summary>
    private const float Turn = 60, Depth = 0.7f;

    private static readonly Vector2 grave = new(29.9f, -17), shovel = new(29, -10);

    /// <summary>
    /// Lying gives way when IsReanimate is set; the step from GettingUp to CheckingTheTime names no
    /// parameter and needs none.
    /// </summary>
    private static readonly StateMachine gettingUp = new()
    {
        States = [new("Lying", Bearings.Of(Bearing.Lying)), new("GettingUp", Bearings.StandUp), new("CheckingTheTime", Idles.CheckWatch)],
        Transitions = [new("Lying", "GettingUp", "IsReanimate", 0.5f), new("GettingUp", "CheckingTheTime")],
    };

    protected override void Write()
    {
        In(SceneName.LevelJungleEasy);
        StartsWith(Resident(Shovel), level: 7);
        OnStart(new MessageQuestAction(Says(FromThePitQuestHelper.PARAMETR_START)));

        Go("FindPit", At(grave.X, grave.Y), radius: 4).ThenSends(Says(FromThePitQuestHelper.PARAMETR_1));
        Kill("Mourners", At(grave.X - 1, grave.Y + 2), (Trade.Woodcutter, 2));
        Use("DigPit", Resident(Mound)).ThenSends(Says(FromThePitQuestHelper.PARAMETR_2));
        // Goes into the demand and into the kit alike, so what the man asks for is what the hero
        // can find.
        var needs = FromThePitQuestHelper.Wanted;
        Bring("ToHealAMan", Resident(Applicant), needs).From(Box("Kit", Containers.MedicineCabinet, At(23, -23), needs))
            .Until(Says(FromThePitQuestHelper.PARAMETR_3));
        // Takes the message that Lodge makes the friendly man send when he is spoken to, which
        // ties the fight to that talk.
        Face("Aggresive", At(grave.X, grave.Y), Says(FromThePitQuestHelper.PARAMETR_4), Breed.Cultist);

        Reward(experience: 230, gold: 5, Weapons_Shovel);
        Script<FromThePitQuestHelper>(Lodge);
    }

    /// <summary>
    /// Puts a colon between the helper's message and one of its parameters. Steps and objects both
    /// come here for their words, so they can't drift apart.
    /// </summary>
    private static string Says(string parameter) => $"{FromThePitQuestHelper.MESSAGE}:{parameter}";

    private void Lodge(FromThePitQuestHelper script, StageSet set)
    {
        var quest = new JournalQuest(Id);
        var site = set.Site;
        script.quest = Id;

        var sign = site.Spot(Shovel, shovel, 150, room: 1.2f).Into(set.Root).Off();
        sign.Part("Shovel", QuestProps.LabelledShovel);
        sign.Usable<SimpleInteractionObject>("Verb/Read", Term("Shovel/Name"), use => use.singleUse = false);
        script.shovel = sign;

        script.pit = set.Group("Pit", (QuestProps.OpenGrave, grave.X, grave.Y, Turn));
        script.enemy = Buried(site).Into(set.Root).Off();
        // Keeps the man's own controller before the next line replaces it. In the other order the
        // helper would be handed gettingUp, and his ordinary movements would be lost.
        script.enemyAnimator = script.enemy.Need<Animator>().Controller;
        script.enemy.Need<Animator>().Controller = gettingUp;
        // Buried leaves the man with no tool, so the club is handed over separately.
        script.modelWeapon = Tools.Club;

        var mound = site.Spot(Mound, grave, Turn, room: 2.4f).Into(set.Root).Off();
        var dig = mound.Usable<SimpleInteractionObject>("Verb/Dig", Term("Mound/Name"), use =>
        {
            use.interactionType = InteractionType.Chest;
            use.InteractionTime = 5;
            use.singleUse = false;
            use.IgnoreAuto = true;
        });
        mound.Add<ExcavationPitOnDuringInteraction>(dug =>
        {
            dug.pit = mound.Part("Earth", QuestProps.FreshEarth);
            dug.moveToPointPit = new(0, -1, 0);
            // Needs the man to have been built already, so the mound comes after Buried.
            dug.enemy = script.enemy;
            dug.moveToPointEnemy = new(0, Depth, 0);
        });
        script.earthAbovePit = mound;

        // Two figures share the grave: this one, who can be talked to, and the buried enemy. Both
        // begin switched off, and the helper holds them both.
        script.friendlyNPC = site.Spot(Applicant, grave, Turn, room: 0).Into(set.Root).Off();
        script.friendlyNPC.Usable<NPC_InteractionObject>("Verb/TalkTo", "NPCs/CultistFromThePitNameColor",
            talk => talk.MaximumInteractionDistance = 2.2f);
        script.friendlyNPC.Add<SendMessageOnApplyInteraction>(talk => talk.sendMessages = [Says(FromThePitQuestHelper.PARAMETR_4)]);

        // Runs from just past the shovel at (29, -10) to just short of the grave at (29.9, -17),
        // and is shown during FindPit.
        var trail = site.TrailToFollow("", new(29.6f, -11.4f), new(30.4f, -13.4f), new(30, -15.2f));
        trail.Object.Into(set.Root).Off();
        Cues.Put(set.Root, cues =>
        {
            // The shovel was switched off above, and this brings it out for as long as the quest
            // is on offer.
            cues.While(new(() => IsOnOffer), sign);
            cues.While(quest.At("FindPit"), trail.Object);
            // Sets the flag both ways, so the mound can be dug while DigPit holds and no longer
            // once it is over.
            cues.Always(row => row.Do(() => dig.CanInteract = quest.At("DigPit").Holds));
        });
    }

    /// <summary>One of the late shift's admirers, below the ground and at peace with everybody.</summary>
    private SceneObject Buried(Site site)
    {
        // Without a GameManager the tier falls back to T1, so there is a species to build in that
        // case too.
        var species = Bestiary.SpeciesOf(Breed.Cultist, Bestiary.TierFor(GameManager.Instance?.Tier ?? Tier.T1));
        var man = EnemyTemplate.Build<EnemyMovementController, EnemyCharacterController>(species, savedAs: null);
        man.Name = "Applicant";
        man.Add<UnseenSpeaker>(voice => voice.Who = TypeCharacter.CultistFromThePit);
        // Measures from the ground at the grave, so he lies equally deep on a slope: with the
        // ground at 2 he is put at 1.3. The second number of grave is the third coordinate here.
        man.LocalPosition = new(grave.X, site.Land.Height(grave.X, grave.Y) - Depth, grave.Y);
        man.LocalRotation = Euler.Of(Turn);
        var body = man.Need<Creature>();
        body.Model = Role.Of(TypeCharacter.CultistFromThePit).Model;
        body.Tool = null;
        var character = man.Need<EnemyCharacterController>();
        character.QuestEnemy = true;
        character.QuestName = Id;
        // He counts as an enemy of this quest, yet starts out peaceful, so that being dug up
        // doesn't begin the fight.
        FromThePitQuestHelper.SetHostile(man, false);
        return man;
    }
}

internal static partial class QuestProps
{
    /// <summary>Stuck into the ground, with a paper label on a string.</summary>
    public static readonly Model LabelledShovel = new(() => new MeshKit(2401)
        .Paint(Paints.Humus, 0.1f).Blob(new(0, 0.03f, 0), new(0.9f, 0.3f, 0.8f), 0.2f)
        .Paint(Paints.Steel).Cuboid(0, 0.05f, 0, 0.26f, 0.3f, 0.04f).Paint(Paints.Heartwood).Rod(new(0, 0.3f, 0), new(0.04f, 1.35f, 0), 0.03f)
        .Cuboid(0.04f, 1.33f, 0, 0.3f, 0.05f, 0.05f).Paint(Paints.Paper).Cuboid(0.02f, 0.78f, 0.05f, 0.36f, 0.26f, 0.02f)
        .Paint(Paints.Charcoal, 0).Cuboid(0.02f, 0.93f, 0.062f, 0.26f, 0.03f, 0.01f).Cuboid(0.02f, 0.86f, 0.062f, 0.2f, 0.03f, 0.01f), loose: true);

    /// <summary>Long enough for one, in a wall of what came out of it.</summary>
    public static readonly Model OpenGrave = new(() =>
    {
        var kit = new MeshKit(2402).Paint(Paints.Humus * 0.5f).Cuboid(0, 0, 0, 1.3f, 0.04f, 2.5f, 0.02f);
        // Sets the heaps in an oval, about 26 degrees apart. Heap 0 has sine 0 and cosine 1 and so
        // lies at 0.95 to the east. Their middles, 0.95 and 1.55 out, fall beyond the floor, which
        // reaches 0.65 and 1.25.
        for (int heap = 0; heap < 14; heap++)
        {
            var (north, east) = MathF.SinCos(heap * MathF.Tau / 14);
            kit.Paint(Paints.Humus * kit.Dice(0.85f, 1.1f), 0.1f)
                .Blob(new(east * 0.95f, 0.03f, north * 1.55f), new(0.7f, kit.Dice(0.25f, 0.5f), 0.75f), 0.2f);
        }
        return kit;
    }, loose: true);

    /// <summary>Patted flat with the back of a spade.</summary>
    public static readonly Model FreshEarth = new(() => new MeshKit(2403).Paint(Paints.Humus * 1.1f, 0.12f)
        .Blob(default, new(1.7f, 1.1f, 2.7f), 0.08f), loose: true);
}
