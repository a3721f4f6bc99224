using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A crocodile has swallowed the key to a cage with three passengers in it.</summary>
internal sealed class TheManInTheCage() : GuidedStory("Main_adv_HuntTheHunters_I")
{
    private const string Key = HuntTheHuntersQuestHelper.QUEST_KEY, Captive = "Man in the cage", Cage = "Passengers' cage", Ambush = "KillTheWaveOfKadavrs",
        Scratched = "ScratchedByTheGuardsStakes", Quiet = "QuietAtTheCage";

    private static readonly Vector2 cageAt = new(-28, 25.4f);

    private const int Scratch = 6, SecondsToCountThem = 8;

    /// <summary>Left in the guard's gun. Seven come, so the hero chooses whom they are for.</summary>
    private const int Flares = 3;

    private const float ToItsMouth = 1.2f, FarthestThrow = 7, Beside = 4.4f, AtTheDoor = 4.6f;

    /// <summary>
    /// On either side of the only path up to the cage, which its guard has left free for himself, and pointing down it. Whoever keeps to the path gets
    /// through between them. The dead come straight for the hero, and he can stand behind one of the rows.
    /// </summary>
    private static readonly Vector2[] stakesAt = [new(-32, 19.8f), new(-26.9f, 20.5f)];

    protected override void Write()
    {
        StartsInStory(order: 130, level: 3, chapter: "02", rules: option => option with { flagNotSpawnBoss = true });

        In(SceneName.Home);
        HearRick(HomeOfTheFirstDays.Summons);
        Go("EnterOnRainForests", SceneName.LevelJungleMedium);
        WithBandages(Kill("KillCrocodile", At(2, -24), Breed.Concierge));
        var satchel = Box("Satchel", Containers.Satchel, At(4.4f, -22.6f), [Resources_SwallowedKey, .. HuntTheHuntersQuestHelper.Wanted])
            .Holding(Heal_Bandages); // whoever didn't step aside from the crocodile needs it before the cage
        satchel.IsHidden = true;
        satchel.Comes = BringUp;
        Search("FindTheKey", satchel);

        In(SceneName.LevelJungleEasy);
        var captive = Resident(Captive);
        var cage = At(cageAt.X, cageAt.Y);
        Or(Go("FindTheCaptive", At(-26, 23.4f), radius: 2), () => IsNear(cage, Beside)); // from wherever he can talk to the man
        Bring("HelpToTheCaptive", captive, HuntTheHuntersQuestHelper.Wanted).Until(Key + ":HelpedToTheCaptive")
            .OnStart(new CallQuestAction(static _ => QuestStage.Change(Offer)));
        Bring("SaveTheCaptive", Resident(Cage), Resources_SwallowedKey).ThenSends(Key + ":OpenTheCage");
        Spot path = At(-35, 12), bridge = At(-16.5f, 27);
        var guardsCase = Box("GuardsCase", Containers.WeaponCase, At(-30.4f, 24.6f, turn: 110))
            .Holding(Weapons_FlareGun, Clothes_ThoracicTireArmor, Heal_Bandages)
            .Worn(Weapons_FlareGun, left: Flares)
            .ForWhoeverWears(Clothes_ThoracicTireArmor, Clothes_TirereinforcedPants);
        // Meanwhile those from the cage get away before the player's eyes.
        Stand("TimerReSpawnKadavrs", At(-30.8f, 21.1f), seconds: 5, radius: 1.7f, At(-30.9f, 21.1f), At(-25.9f, 21.6f)).InPeace().With(guardsCase);
        ComingInSight(WithBandages(Defend(Ambush, path, [(Trade.Woodcutter, 2), Trade.Miner, Breed.Spitter], bridge,
                [(Breed.Runner, 2), Trade.Storeman])))
            .With(guardsCase).ThenSends(Quiet);
        Go("GoHome", SceneName.Home).With(guardsCase);

        Reward(experience: 300, gold: 5, Heal_FirstAidKit, (Heal_StrongArmTier1, 2));
        Furnish(SceneName.LevelJungleEasy, PutCage);
        Furnish(SceneName.Home, site => PutAtTheWater(site, new JournalQuest(Id)));
        Furnish(SceneName.LevelJungleMedium, _ => new SceneObject(Id).Add<HuntTheHuntersQuestHelper>(script =>
        {
            script.quest = Id;
            script.spawnCrocodile = Things.OfType<QuestFoes>().First().Put;
        }));
    }

    /// <summary>Whoever is asked for water and has it needn't speak to him once more.</summary>
    private static void Offer()
    {
        if (PlayerMainCharacterController.Instance is { IsDead: false, HuntingEnemiesCount: 0 } hero && QuestItems.Has(HuntTheHuntersQuestHelper.Wanted)
            && Vector2.Distance(new(hero.Position.X, hero.Position.Z), cageAt) < AtTheDoor) new MessageQuestAction(Key + ":SpeakWithCaptive").Execute();
    }

    /// <summary>The crocodile's last word, into the shallows by the boat.</summary>
    private void BringUp(SceneObject satchel)
    {
        if (World.FindAll<EnemyCharacterController>().Find(enemy => enemy.QuestName == Id && enemy.IsDead).OrNone() is not { } crocodile)
        {
            Emerges.Let(satchel);
            return;
        }

        Acting.Sound("crocodile-hiss");
        var way = crocodile.Position + crocodile.Object.Forward * ToItsMouth - satchel.Position;
        satchel.Add<Flung>(flight =>
        {
            flight.From = way * (FarthestThrow / MathF.Max(way.Length(), FarthestThrow));
            flight.Seconds = 1.6f;
            flight.LandsInWater = true;
        });
        CameraController.Instance?.Witness((satchel.Position + crocodile.Position) / 2); // it is still falling
    }

    /// <summary>The three wait for a boat at Home's beach, until the hero goes after those who own the cage.</summary>
    private static void PutAtTheWater(Site site, JournalQuest quest)
    {
        var people = new SceneObject("Those from the cage").Off();
        foreach (var (who, x, z, turn, bearing) in new[]
        {
            (TypeCharacter.CaptiveNPC, 5.4f, -13.2f, 300, Bearing.Standing),
            (TypeCharacter.CaptiveNPCSecond, 7.2f, -14.2f, 70, Bearing.Seated),
            (TypeCharacter.Survivor, 7.9f, -15.8f, 80, Bearing.Seated),
        })
        {
            var person = site.Person(who, x, z, turn, bearing).Chats().Into(people);
            if (bearing == Bearing.Seated) person.Stand(Stock.Stool, default, 0);
        }
        var thanks = site.Spot("Thanks of those from the cage", new(4.6f, -11.6f), 0, room: 0).Volume(5).Into(people);
        Cues.Put(thanks, cues => cues.OnHeroEnter.Say("Quest_Popup/Home/FromTheCage").DestroySelf());
        Cues.Put(new SceneObject("Boat for three"), cues =>
            cues.While((quest.At("GoHome") | quest.Successful) & new JournalQuest(nameof(QuestID.Main_adv_HuntTheHunters_2)).Absent, people));
    }

    private void PutCage(Site site)
    {
        const float Half = PropModels.CageHalf;
        var quest = new JournalQuest(Id);
        var cage = site.Spot(Cage, cageAt, 135, room: 2.6f).Off();
        site.Reserve(cageAt + new Vector2(1, -1), 4); // no tree between it and the camera
        site.Torch(cageAt.X + 2.2f, cageAt.Y + 1.4f);
        cage.Part("Bars", PropModels.Cage);
        var door = cage.Part("Door", PropModels.CageDoor);
        door.LocalPosition = new(-PropModels.DoorWidth / 2, 0, Half);
        var walls = Enumerable.Range(0, 4).Select(side => new SceneObject("Wall", cage) { LocalRotation = Euler.Of(side * 90) }).ToArray();
        foreach (var wall in walls) wall.Block(new(2 * Half, 2, 0.1f), new(0, 1, Half));
        var padlock = cage.Usable<SimpleInteractionObject>("Verb/Unlock", "Thing/Cage", use =>
        {
            use.ObjectPoint = new SceneObject("Lock", cage) { LocalPosition = new(0, 0, Half + 0.5f) };
            use.singleUse = false;
            use.IgnoreAuto = true;
        });

        var inside = new SceneObject("Passengers").Off();
        var captive = Inside(TypeCharacter.CaptiveNPC, 0.4f, -0.4f).Answering(Captive, "CagedMan", Key + ":SpeakWithCaptive");
        captive.Need<NPC_InteractionObject>().ObjectPoint = padlock.ObjectPoint;
        SceneObject[] people =
        [
            captive, Inside(TypeCharacter.CaptiveNPCSecond, -0.62f, -0.12f, Bearing.Kneeling, 20),
            Inside(TypeCharacter.Survivor, 0.12f, 0.62f, Bearing.Seated, -20),
        ];
        var stool = inside.Part("Stool", Stock.Stool); // it stays, and bars nobody's way
        (stool.LocalPosition, stool.LocalRotation) = (people[2].LocalPosition, people[2].LocalRotation);
        var legs = Array.ConvertAll(people, person => person.Add<WalksFree>(walk => walk.Enabled = false));
        legs[0].Says = "Quest_Popup/PropWood/Freed";

        var scripts = new SceneObject(Id);
        scripts.Add<HuntTheHuntersQuestHelper>(script =>
        {
            script.quest = Id;
            script.captive = inside;
            script.captiveExcNote = captive.Note();
            script.cage = cage;
            script.cageDoor = door;
            script.yEnd = -160;
            script.io = padlock;
            script.forDisable = [walls[0]];
            script.survivors = legs;
        });

        var stakes = new SceneObject("Guard's stakes").Off();
        foreach (var at in stakesAt)
        {
            var row = site.Stakes(at, 222, damage: 24).Object;
            row.SetParent(stakes);
            Cues.Put(row, cues => cues.OnHeroEnter.Do(() => PlayerMainCharacterController.Instance?.HurtBy("Stakes", Scratch)).Send(Scratched));
        }
        Cues.Put(new SceneObject("First scratch"), cues => cues.On(Scratched).Remark("Quest_Popup/PropWood/Stakes").DestroySelf());
        Cues.Put(scripts, cues => cues.While(quest.At("FindTheCaptive") | quest.Past("FindTheCaptive"), stakes));
        bool isFollowed = false;
        foreach (var (way, from) in (ReadOnlySpan<(Vector2, Vector2)>)[(new(-34.6f, 9), new(-33.6f, 18)), (new(-3, 27.4f), new(-17, 27.4f))])
            Cues.Put(site.Spot("Way home", way, 0, room: 0).Volume(3.4f), cues => cues.OnHeroEnter.If(quest.At("GoHome")).If(() => !isFollowed).Do(() =>
            {
                isFollowed = true;
                Visitors.Come(from, "Quest_Popup/PropWood/Wolf", Breed.Wolf);
            }));

        // As soon as one has fallen on the path, others come the other way, where there are no stakes.
        var guards = Things.OfType<QuestFoes>().Last();
        Cues.Put(new SceneObject("Over the bridge"), cues => guards.FromTheRear(cues).Say("Quest_Popup/PropWood/Bridge").DestroySelf());
        Cues.Put(scripts, cues => cues.On(Id + "_SpawnKadavrs").If(quest.At(Ambush)).Do(guards.Put));

        var guardsCase = Things.OfType<QuestBox>().Single(box => box.Name == "GuardsCase");
        Cues.Put(scripts, cues => cues.On(Quiet).Wait(SecondsToCountThem).If(() => !guardsCase.HasBeenOpened).Do(KeepOnTheMap).Say("Quest_Popup/PropWood/Case"));

        // Man and lock are an arm apart, so only one of them answers the key at a time.
        Cues.Put(scripts, cues => cues.Always(row => row.Do(() =>
        {
            padlock.CanInteract = quest.At("SaveTheCaptive").Holds;
            captive.OrNone()?.Need<NPC_InteractionObject>().CanInteract = !quest.Past("HelpToTheCaptive").Holds;
        })));

        // He may come back for it from anywhere in the wood.
        void KeepOnTheMap()
        {
            if (guardsCase.Object?.Get<MapMarker>() is not { } marker) return;
            marker.NotDisable = true;
            marker.show();
        }

        // All three look out through the door.
        SceneObject Inside(TypeCharacter who, float x, float z, Bearing bearing = Bearing.Standing, float aside = 0)
        {
            var person = site.Person(who, cageAt.X + x, cageAt.Y + z, 135 + aside, bearing);
            person.SetParent(inside);
            return person;
        }
    }

    /// <summary>Once switched on, he runs off over the bridge, past the hero, who has time to see it.</summary>
    private sealed class WalksFree : Component
    {
        private const float OutOfSight = 22, MostSecondsToWait = 15, MostSecondsToRun = 9;

        /// <summary>A term: what he calls to the hero as he goes.</summary>
        public string Says = "";

        private static bool IsSeen => QuestAlertUI.Instance is not { IsVisible: true } && CameraController.Instance is not { IsWitnessing: true };

        protected override void Started() => StartRoutine(Leave());

        private IEnumerator<Wait> Leave()
        {
            Object.Legs();
            Object.GetsUp();
            var legs = Object.Add<NpcMovementController>();
            double latest = GameTime.Now + MostSecondsToWait;
            yield return Wait.Until(() => IsSeen || GameTime.Now > latest);
            if (Says.Length > 0) Status.Instance?.AddQuestMessage(Says);
            yield return Wait.Seconds(Chance.Range(0.1f, 0.9f));
            legs.RunToPoint(new SceneObject("Away") { LocalPosition = new(-8, 0, 27) });
            latest = GameTime.Now + MostSecondsToRun;
            yield return Wait.Until(() => GameTime.Now > latest
                || PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) > OutOfSight);
            Object.SetActive(false);
        }
    }
}
