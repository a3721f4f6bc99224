/*
 * Puts together a main quest about the siege of the yard: errands, a siren that jams, three
 * attacks with pauses between, then the Shepherd's arrival, death and farewell. Write declares the
 * steps. Steps that are watched run short films, and each film ends by sending the message its
 * step waits for. Yard furnishes the scene and switches stakes, guns, gang and body by the step
 * the quest is at, so it also works when the hero comes back midway. Step names are shared as
 * plain strings between Write and Yard.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// Larson's siren stands in the yard, jams, and calls everybody at the same time. Three errands arm the house; then it holds or doesn't. At the end
/// a bell comes up the lane, and nobody calls the roll.
/// </summary>
internal sealed class AllShiftsAtOnce() : QuestStory(QuestId)
{
    public const string QuestId = BigHordeSubQuestsActivator.QuestId, Before = JaneInFortTidy.QuestId;

    private const string Jammed = "SirenJams", Calls = "SirenCallsEverybody", Bell = "ShepherdsBell", Halted = "GangHasHalted",
        Remembers = "ShepherdRemembers", Blown = "TwoBlasts", Gone = "GangHasGone";
    /// <summary>
    /// Keep it even: the men stand in pairs, and Length counts Men / 2 rows.
    /// </summary>
    private const int Men = 22;
    /// <summary>
    /// Length is the depth of the gang: eleven rows have ten gaps of 1.1, which makes 11. So rear
    /// lies at X -30.6 when front is at -19.6.
    /// </summary>
    private const float SecondsToFall = 2.5f, Silence = 3.5f, Walks = 9, Leaves = 14, Apart = 1.1f, Length = Apart * (Men / 2 - 1);

    /// <summary>
    /// These repeat the step names given in Write, in the same order. Rename a step there and Yard
    /// no longer recognises it.
    /// </summary>
    private static readonly string[] siege = ["FirstShift", "FirstBreath", "SecondShift", "SecondBreath", "ThirdShift"],
        vigil = ["Bell", "Pocket", "Throw", "AllPresent", "Ring", "Blasts", "Leave"];
    private static readonly Vector2 siren = new(-10.4f, -6.4f), foreman = new(-13, -5.3f);
    private static readonly CreatureModel bareheaded = People.Model(Cast.Miner with { Wear = [Clothes.Braces], Tool = null });

    /// <summary>They halt behind where the quad bike stops.</summary>
    private static readonly Vector3 front = new(-19.6f, 0, -5.35f), rear = front with { X = front.X - Length };

    protected override void Write()
    {
        StartsInStory(order: 650, level: 26, after: Before, chapter: "08");

        In(SceneName.Home);
        string[] errands = [StakesForEverybody.QuestId, BorrowedCartridges.QuestId, JillLendsAHand.QuestId];
        OnStart([.. errands.Select(errand => new LaunchQuestQuestAction(errand))]);
        Finish("Errands", errands);
        // The script gets the same three errands that are launched at the start and awaited by
        // "Errands".
        Script<BigHordeSubQuestsActivator>((script, _) => (script.firstQuestt, script.secondQuest, script.thirdQuest) = (errands[0], errands[1],
            errands[2]));

        // One siren for the whole quest: it is used in "Test" and "Blasts", and the steps between
        // name it in With to keep it in the yard.
        var horn = Prop("Siren", QuestProps.Siren, At(siren.X, siren.Y, turn: 250), "Verb/Wind", seconds: 2);
        Use("Test", horn);
        Watch("Jam", Jammed, Calls).With(horn, Extra(At(siren.X, siren.Y), Jams, Calls));
        Spot lane = At(-29, -5.4f), field = At(-20, 30), beach = At(-12, -22);
        Defend("FirstShift", lane, Late(Trade.Miner, 6), Late(Trade.Clerk, 2)).With(horn);
        Breathe("FirstBreath", seconds: 20, field).With(horn); // they have a part of the field to cross
        Defend("SecondShift", field, Late(Trade.Storeman, 2), Late(Trade.Woodcutter, 3), Late(Breed.Runner, 1)).With(horn);
        Breathe("SecondBreath", seconds: 25, beach).With(horn);
        Defend("ThirdShift", beach, [Late(Trade.Miner, 2), Late(Trade.Clerk, 1), Late(Breed.Cook, 1)],
            rear: lane, late: [Late(Trade.Clerk, 1), Late(Trade.Miner, 1), Late(Breed.Bruiser, 1)]).With(horn);

        // The film leaves the Shepherd at foreman, and inFront and then shepherd stand at that
        // same place, so the changes from one figure to the next don't show.
        Watch("Bell", Bell, Halted).With(horn, Extra(At(foreman.X, foreman.Y), ComesIn, Halted));
        var inFront = Extra(At(foreman.X, foreman.Y), place => Npc.Person(Shepherd, place, 90, Bearing.Standing));
        var shepherd = Person(Shepherd, At(foreman.X, foreman.Y, turn: 90), Bearing.Standing);
        // Both give way to the next figure. Otherwise two Shepherds would stand in one spot, or
        // one beside his own body.
        inFront.Vanishes = shepherd.Vanishes = true;
        Use("Pocket", LeftLying("Pocket", QuestProps.BottleInPocket, At(foreman.X, foreman.Y + 0.6f), Resources_DevilsBrew)).With(horn, inFront);
        string name = Term("Aim/Name");
        var feet = Machine("Aim", At(foreman.X, foreman.Y), place => Aim(place, name));
        feet.Vanishes = true;
        // The throw counts when Lungs reports that the cloud has reached him, which is what sends
        // Remembers.
        Bring("Throw", feet, Resources_DevilsBrew).Until(Remembers).With(horn, inFront, Extra(At(foreman.X, foreman.Y), Lungs, Remembers));
        Talk("AllPresent", shepherd).With(horn);
        Use("Ring", Prop("SpareBell", QuestProps.BellOnHook, At(-12, -3.6f), "Verb/Ring", seconds: 1)).With(horn);
        Use("Blasts", horn);
        Watch("Leave", Blown, Gone).With(horn, Extra(At(siren.X, siren.Y), GoHome, Gone));

        Reward(experience: 2700, gold: 15, Heal_Hyperstimulator, (Resources_WeaponRepairKit, 2));
        Furnish(SceneName.Home, site => Yard(site, shepherd));
    }

    /// <summary>
    /// As a <see cref="QuestStory.Pause"/>, with a clock, and an arrow to where the next come from. It only begins once he has heard Jill out, who may
    /// have to wait until he has searched somebody.
    /// </summary>
    private Step Breathe(string node, int seconds, Spot next)
    {
        var step = Pause(node, seconds, next);
        // Takes the place of the condition Pause has made. The test has a side effect, so its
        // order matters: the counter goes down last, and only when no window is open and no alert
        // is waiting. With 20 in it, the twentieth test that gets so far ends the pause.
        step.Node.Conditions[0] = new TestQuestCondition(quest =>
            !QuestWindows.IsAnyVisible && QuestAlertUI.Instance is not { alertMessagesList.Count: > 0 } && --quest.GetCounter(node)!.Value <= 0);
        Suffix(step.Node, quest => "  " + UtilityDateTime.FormatDateTime4Digits(quest.GetCounter(node)!.Value));
        return step;
    }

    /// <summary>Those of Great Lull, who have walked over the bridge.</summary>
    private static Squad Late(Trade trade, int count) => new(tier => Bestiary.Key(Breed.Walker, Bestiary.TierOn(Islands.Second, tier), trade), count);

    private static Squad Late(Breed breed, int count) => new(tier => Bestiary.Key(breed, Bestiary.TierOn(Islands.Second, tier)), count);

    /// <summary>What the errands have brought stands there while it is wanted, and so do the Shepherd and his gang.</summary>
    private void Yard(Site site, QuestThing shepherd)
    {
        var quest = new JournalQuest(Id);
        // Both groups start switched off, and the cues below turn them on.
        var works = new SceneObject("Siege works").Off();
        var guns = new SceneObject("Guns and Jill").Off();
        foreach (var at in StakesForEverybody.Holes) site.Stakes(at, turn: 90, damage: 25).Object.SetParent(works, keepPlace: true);
        site.DefenceTurret(BorrowedCartridges.Gun, turn: 270, range: 13, damage: 12).Object.SetParent(guns, keepPlace: true);
        HarpoonGun(site, guns);

        // Relies on "ThirdShift" being the last attack declared in Write. Another one after it
        // would take over the warning about the lane.
        var third = Things.OfType<QuestFoes>().Last();
        Cues.Put(new SceneObject("Up the lane"), cues => third.FromTheRear(cues).Say("Siege/Lane").DestroySelf());

        var gang = Gang(front, 90, Postures.Crossed);
        var body = Npc.Person(Shepherd, new(foreman.X, 0, foreman.Y), 60, Bearing.Dead);
        Cues.Put(site.Ground, cues =>
        {
            cues.While(quest.At(siege), works);
            // They take their places while he is away, and no later than the first shift. Nobody sees them go.
            QuestTest isWanted = quest.At(["Test", "Jam", .. siege, .. vigil]), isOn = quest.At(siege);
            // On entering the scene the guns are there from "Test" up to "Leave". For a hero who
            // stays, the next cue brings them at the first shift, and it never takes them away.
            cues.AtStart.Do(() => guns.OrNone()?.SetActive(isWanted.Holds));
            cues.On(QuestMessages.StateChanged).If(isOn).Do(() => guns.OrNone()?.SetActive(true));
            // From "Pocket" to "Blasts". "Bell" and "Leave" are left out because their films bring
            // a gang of their own, which would stand inside this one.
            cues.While(quest.At(vigil[1..^1]), gang);
            var isDead = quest.At("Ring", "Blasts");
            // Asked again and again, which is harmless because Fall returns at once when the body
            // is already as it should be.
            cues.Always(row => row.Do(() => QuestStage.Change(() => Fall(body, isDead.Holds, shepherd.Object))));
            cues.Always(row => row.Wait(1).Do(() => StakesForEverybody.Stand(!quest.At(vigil).Holds && !quest.Successful.Holds))); // the third shift has walked over them
        });
    }

    /// <summary>He falls where he has stood and spoken. Whoever comes back later finds him there.</summary>
    private static void Fall(SceneObject body, bool isDead, SceneObject? standing)
    {
        // This makes the fall play once. With nobody standing there, as after a return to the
        // scene, the body is just switched on and keeps its lying pose.
        if (body == null || body.IsActiveSelf == isDead) return;
        body.SetActive(isDead);
        if (!isDead || standing == null) return;
        body.Yaw = standing.Yaw;
        // The body was made lying, so it is first put upright, facing as the speaker did, for the
        // trigger to let it fall from there.
        body.Need<Animator>().Play(nameof(Bearing.Standing));
        body.Need<Animator>().SetTrigger("Die");
        foreach (var cloud in World.FindAll<ParticleEmitter>()) if (cloud.Object.Tag == QuestFixtures.ToxicCloudTag) cloud.Stop();
        CameraController.Instance?.Witness(body.Position, SecondsToFall);
    }

    /// <summary>Slow and heavy, with Jill behind it.</summary>
    private static void HarpoonGun(Site site, SceneObject guns)
    {
        var gun = site.DefenceTurret(new(-4.4f, -7), 270, range: 13, damage: 60);
        gun.shootSpeed = 2.4f;
        gun.StateAnimator!.Speed = 0.125f; // as long as a shot
        gun.Object.Add<Harpoon>(harpoon => harpoon.Gun = gun);
        gun.Object.SetParent(guns, keepPlace: true);
        Npc.Person(Adventurer, new(-3.4f, 0, -6.2f), 270, Bearing.Holding).Into(guns).Add<Gunner>(jill => jill.Gun = gun);
    }

    /// <summary>Two rows of eleven, behind the first two.</summary>
    private static SceneObject Gang(Vector3 front, float turn, Clip clip)
    {
        var gang = new SceneObject("Gang 7") { LocalPosition = front, LocalRotation = Euler.Of(turn) };
        for (int i = 0; i < Men; i++)
        {
            var man = Staff.Posed(Trade.Miner, default, 0, clip, look: i);
            man.SetParent(gang);
            // i % 2 picks the file, 0.85 to either side, and i / 2 the row. Man 5 stands at X
            // 0.85, Z -2.2.
            man.LocalPosition = new(i % 2 * 1.7f - 0.85f, 0, -(i / 2) * Apart);
            // From 0.9 to 1.1 in five steps, so that neighbours don't move in time.
            man.Need<ClipPlayer>().Speed = 0.9f + i % 5 * 0.05f;
        }
        return gang;
    }

    private static SceneObject Jams(Vector3 horn)
    {
        var film = Film("Siren jams", seconds: 8).Look(0, horn, seconds: 1, distance: 0.7f).Caption(0.3f, "Siege/Cough")
            .Cue(1.2f, () => Acting.Sound("siren")).Caption(2.2f, "Siege/Wire").Look(4.6f, new(-30, 0, -5), seconds: 3).Caption(4.6f, "Siege/Everybody");
        // The end given here has to match the length of the film, or the step would end too early
        // or wait in vain.
        return Rolls(film, 8, Calls);
    }

    private static SceneObject ComesIn(Vector3 yard)
    {
        // The film lasts 3.5 + 9 = 12.5 seconds.
        const float end = Silence + Walks, Stage = 12;
        var film = Film("A bell in the lane", end).Cue(Silence / 2, LeaveTheLane).Look(0, new(siren.X, 0, siren.Y), seconds: 1).Caption(0.4f, "Siege/Silence")
            .Look(Silence, new(-27, 0, -5.4f), seconds: 1).Caption(Silence, "Siege/Bell")
            .Look(Silence + 3, new(-19, 0, -5.3f), seconds: 5).Caption(Silence + 4.6f, "Siege/Gang");
        // With 12 between them, two stages cover the lane from foreman to rear: at X -13 and -25.
        // The next, -37, is past the end.
        for (float x = foreman.X; x > rear.X; x -= Stage) // nobody walks over the fallen
        {
            var stage = new SceneObject("Lane") { LocalPosition = front with { X = x } };
            stage.SetParent(film.Root, keepPlace: true);
            stage.Add<HasTheStage>();
        }
        for (int stroke = 0; stroke < 4; stroke++) film.Cue(Silence + stroke * 2, () => Acting.Sound("handbell"));
        var shepherd = Npc.Person(Shepherd, yard, 90, Bearing.Standing);
        Vector3 beside = yard + new Vector3(-2.4f, 0, -1.5f); // past the quad bike
        // The gang halts at front, where Yard's own gang stands from the next step on. The
        // Shepherd gets to his place beside the bike 1.5 seconds before the end, then steps to the
        // yard.
        film.Move(Gang(front, 90, Gaits.Lurch), (Silence, front - Vector3.UnitX * 16), (end, front))
            .Move(shepherd, (Silence, beside - Vector3.UnitX * 14), (end - 1.5f, beside), (end, yard));
        return Rolls(film, end, Halted);
    }

    /// <summary>The hero sees them come from the verge.</summary>
    private static void LeaveTheLane()
    {
        const float Verge = 2.6f, Slack = 2;
        // Whoever is east of X -11 is out of their way and is left where he is.
        if (PlayerMainCharacterController.Instance is not { } hero || hero.Position.X > foreman.X + Slack) return;
        float aside = hero.Position.Z - front.Z;
        // Moves him straight sideways to 2.6 from the middle of the lane, on the side he is on. At
        // Z -6 he is 0.65 below it and goes to -7.95. If there is no walkable place within 2 of
        // that, he stays.
        if (MathF.Abs(aside) < Verge && NavQuery.Nearest(hero.Position with { Z = front.Z + (aside < 0 ? -Verge : Verge) }, Slack, out var place)) hero.navAgent.Warp(place);
    }

    private static SceneObject GoHome(Vector3 horn)
    {
        var film = Film("End of all shifts", Leaves).Look(0, horn, seconds: 1, distance: 0.7f).Cue(0.2f, () => Acting.Sound("siren"))
            .Cue(3.2f, () => Acting.Sound("siren")).Caption(0.4f, "Siege/Blasts").Look(4, new(-20, 0, -5.3f), seconds: 2).Caption(6, "Siege/Helmets");
        // Each helmet lies 0.6 ahead of where man i has stood facing the yard. They are not under
        // the film's root, so they don't depend on it.
        var helmets = new SceneObject("Helmets");
        for (int i = 0; i < Men; i++) helmets.Stand(QuestProps.MinersHelmet, front + new Vector3(0.6f - i / 2 * Apart, 0, 0.85f - i % 2 * 1.7f),
            i * 37);
        // Turned round, the rows run from rear back towards front, so the gang covers the same
        // ground as before, from X -30.6 to -19.6, but faces away.
        var gang = Gang(rear, 270, Gaits.Lurch);
        foreach (var man in gang.Children) man.Need<Creature>().Model = bareheaded;
        // They stand until second 5, one second after the camera has turned to them, and then walk
        // off.
        film.Move(gang, (0, rear), (5, rear), (Leaves, rear - Vector3.UnitX * 14));
        return Rolls(film, Leaves, Gone);
    }

    private static CutSceneBuilder Film(string name, float seconds) => new(new SceneObject(name).Off(), seconds);

    private static SceneObject Rolls(CutSceneBuilder film, float end, string over)
    {
        // The root is switched on last, when all cues are in place, so call this after everything
        // else has been added to the film.
        film.Cue(end, () => QuestBus.Send(film.Root, over)).Root.SetActive(true);
        return film.Root;
    }

    /// <summary>A bottle thrown here breaks at the Shepherd's feet.</summary>
    private static SceneObject Aim(Vector3 place, string nameTerm)
    {
        var target = new SceneObject("At the Shepherd's feet") { LocalPosition = place };
        target.ThrowTarget(nameTerm);
        return target;
    }

    private static SceneObject Lungs(Vector3 place)
    {
        var lungs = new SceneObject("What he breathes") { LocalPosition = place }.Volume(radius: 1.5f);
        lungs.Add<Breath>();
        return lungs;
    }

    private sealed class Breath : Component
    {
        protected override void VolumeEntered(Collider other)
        {
            // Other colliders, the hero's among them, pass through without effect; what counts is
            // the tag of the cloud.
            if (other.Object.Tag == QuestFixtures.ToxicCloudTag) QuestBus.Send(this, Remembers);
        }
    }
}
