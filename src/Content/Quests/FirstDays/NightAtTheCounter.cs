using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>The dead queue at the door, since this is a post office. One woman has her own key.</summary>
internal sealed class NightAtTheCounter() : GuidedStory(NightCounter)
{
    private const float Night = 0.93f, Morning = 0.25f;

    private const float SecondsToFall = 1.4f;
    private const string Buried = "WilmaIsBuried";

    /// <summary>Of the house of a new game.</summary>
    private const string Sink = "Kitchen Sink Loft 1617793560198", Cabinet = "Makeshift Cabinet 1616503407487";

    /// <summary>Her counter's shutter on two posts, with flowers and the white stones of her path. Nobody walks over it.</summary>
    private static readonly Model wilmasGrave = new(() =>
    {
        const int Stones = 15;
        const float Middle = 0.95f;
        var kit = new MeshKit(78).Paint(Paints.Humus, 0.1f).Blob(new(0, 0, Middle), new(0.95f, 0.36f, 1.6f), 0.08f);
        for (int i = 0; i < Stones; i++)
        {
            var (sine, cosine) = MathF.SinCos((i + 0.5f) * MathF.Tau / Stones);
            kit.Paint(Paints.Paper, 0.08f).Blob(new(sine * 0.62f, 0.03f, Middle + cosine), new(0.21f, 0.17f, 0.18f), 0.12f, 0);
        }
        for (int i = 0; i < 4; i++)
            kit.Add(Undergrowth.Flowers(i, i % 2 == 0 ? Paints.Pink : Paints.Flower), new(i % 2 * 0.34f - 0.17f, 0.12f, Middle - 0.55f + i * 0.36f), scale: 0.9f);
        foreach (int side in (int[])[-1, 1])
        {
            kit.Paint(Paints.PlankDark).Cuboid(side * 0.5f, 0, 0, 0.1f, 1.15f, 0.1f);
            using (kit.At(new(side * 0.3f, 1.2f, 0), new(0, 0, side * -24))) kit.Paint(Paints.Weathered).Cuboid(0, 0, 0, 0.72f, 0.06f, 0.34f);
        }
        kit.Paint(Paints.Red).Cuboid(0, 0.42f, 0, 0.94f, 0.6f, 0.07f).Paint(Paints.Paper, 0).Letters("WILMA/CLOSED", new(0, 0.72f, 0.04f), 0.17f);
        return kit.Paint(Paints.Teal).Column(0.34f, 0, 0.22f, 0.2f, 0.08f, 8).Add(Undergrowth.Flowers(5, Paints.Flame), new(0.34f, 0.14f, 0.22f), scale: 0.5f).Occlude(0.5f, 0.4f);
    }, shade: 0.9f) { Solid = new(1.4f, 0.5f, 2.1f), SolidAt = new(0, 0, 0.95f) };

    /// <summary>It lies flat, with its bow in her fist and a paper label on a string.</summary>
    private static readonly Model doorKey = new(() =>
    {
        const float Bow = 0.08f, Thick = 0.022f;
        const int Sides = 10;
        var kit = new MeshKit(77).Paint(Paints.Paper, 0).Tube(new(Bow, 0, 0), new(0.2f, 0, 0.02f), 0.006f, 0.006f, 4);
        using (kit.At(new(0.29f, 0.02f, 0.04f), new(0, 76, 0))) kit.Box(default, new(0.12f, 0.01f, 0.2f));
        kit.Shine(Paints.Flame * 1.1f, 0.4f).Tube(new(0, 0, Bow), new(0, 0, 0.58f), Thick, Thick);
        for (int i = 0; i < Sides; i++) kit.Tube(Rim(i), Rim(i + 1), Thick, Thick, 5);
        return kit.Box(new(0.065f, 0, 0.55f), new(0.12f, 0.034f, 0.04f)).Box(new(0.05f, 0, 0.47f), new(0.09f, 0.034f, 0.04f));

        static Vector3 Rim(int i)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Sides);
            return new Vector3(sine, 0, cosine) * Bow;
        }
    }, loose: true);

    private static EnemyCharacterController? FallenGuest =>
        World.FindAll<EnemyCharacterController>().Find(static one => one.IsDead && one.LocalizationNameKey == nameof(Breed.NightGuest));

    private static TimeLapse Sunrise => new(Morning, Buried, isAfterAll: true);

    /// <summary>Any will do.</summary>
    public static bool WearsTrousers() => InventoryManager.WornInPlaceOf(ItemManager.database[Clothes_CargoPants]) != null;

    private static bool IsWell() => GameManager.Instance is { } game && game.HP >= game.GetMaxHP();

    /// <summary>Those that he has put up himself, beside Rick's on the path.</summary>
    private static bool HasOwnStakes() => QuestBuildings.CountByResult(Furniture_Stakes) > 0;

    /// <summary>The one who comes from behind has come over them.</summary>
    private void HurtOnHisStakes()
    {
        const float Part = 0.3f;
        if (!HasOwnStakes()) return;
        foreach (var one in World.FindAll<EnemyCharacterController>())
            if (one is { IsDead: false, Health: > 0, LocalizationNameKey: nameof(Trade.Miner) } && one.QuestName == Id)
                one.TakeDamage((int)(one.StartHealth * Part), DamageType.Hit);
    }

    private static bool IsMorning => GameManager.Instance is { CurrentTimeOfDay: >= Morning and < Night };

    protected override void Write()
    {
        StartsInFirstDays(order: 40);
        OnStart(new MessageQuestAction("YourDefenseActivated"));
        InPlaceOf("Start/1", "HasTrousers/1", WearsTrousers);

        // Night falls when he is ready for it.
        In(SceneName.Home);
        var road = At(-25, -4.8f);
        WithShirt(Answer("ComeToRick", Resident(Rick))).Sends("YourDefense_ComeToRick").ThenSends("YourDefense_Spawn")
            .OnDone(new Nightfall()).Mentions((Food_CannedMeat, Sink), (Clothes_CargoPants, Cabinet));
        WithBandages(Defend("FirstCustomers", road, [Trade.Clerk, Trade.Woodcutter], rear: At(2.5f, -9), late: [Trade.Miner])).Gives(Heal_Bandages);
        InPlaceOf("FirstCustomers/1", "Unhurt/1", IsWell);
        WithBandages(Breathe("Breathe", road), ABandageIsDue)
            .OnStart(new CallQuestAction(static _ => QuestStage.Change(static () => Status.Instance?.AddQuestMessage("Quest_Popup/Rick/RoundTheBack"))));
        ComingInSight(WithBandages(Defend("KillAll", road, [Breed.NightGuest], rear: At(-3, -13), late: [Breed.Runner])), AtTheGate).ThenSends("StakesDestroyed");
        Step("Morning", new Objective.Wait { IsPause = true }, new TestQuestCondition(static _ => IsMorning && !TimeLapse.IsRunning)).OnStart(Sunrise);

        InPlaceOf("Success/1", "OwnStakes/1", HasOwnStakes);
        Reward(experience: 150);
        Furnish(SceneName.Home, site =>
        {
            // One row lies across the path, one on the grass up to the board, since the dead come straight for the hero beside Rick.
            var stakes = site.Stakes(new(-11.5f, -4), 105, damage: 9).Object;
            site.Stakes(new(-10.95f, -1.95f), 105, damage: 9).Object.SetParent(stakes);
            stakes.Off();
            var scripts = new SceneObject(Id);
            scripts.Add<TutorialStakeController>(script =>
            {
                script.QuestID = Id;
                script.Stakes = stakes;
            });
            scripts.Add<TutorialStakeDestroyer>(script =>
            {
                script.QuestMessage = "StakesDestroyed";
                script.StakesModel = stakes;
            });
            Cues.Put(scripts, cues => cues.AtStart.Do(() =>
                World.Find<EnvironmentController>()!.Object.Add<EventSoundDeactivator>(script => script.QuestMessage = "YourDefenseActivated")));
            Cues.Put(scripts, cues => cues.On(Nightfall.HasCome).Show(stakes));

            // As soon as one of the first two has fallen, another comes out of the dark on the other side.
            var customers = Things.OfType<QuestFoes>().First();
            Cues.Put(new SceneObject("Past Rick"), cues => customers.FromTheRear(cues)
                .Do(static () => Status.Instance?.AddQuestMessage(HasOwnStakes() ? "Quest_Popup/Rick/OverYourStakes" : "Quest_Popup/Rick/PastMe"))
                .Wait(0.5f).Do(HurtOnHisStakes).DestroySelf());

            // The fight is between the notice board and the aunt's letter, and nobody reads in it.
            var fight = new JournalQuest(Id).At("FirstCustomers", "Breathe", "KillAll");
            Cues.Put(scripts, cues => cues.AtStart.If(fight).If(static () => IsMorning).Do(static () => new Nightfall().Execute())); // it took until the morning
            bool isQuiet = true;
            Cues.Put(scripts, cues => cues.Always(row => row.Do(() =>
            {
                if (isQuiet != fight.Holds) return;
                isQuiet = !isQuiet;
                foreach (var thing in World.FindAll<InteractionObject>())
                    if (thing is Callboard_IteractionObject or LetterObject) thing.CanInteract = isQuiet;
            })));

            // Whoever searches her while the other still runs about finds her there when they look at her key.
            Cues.Put(scripts, cues => cues.On("EnemyDeadForQuest").If(new JournalQuest(Id).At("KillAll")).Do(static () => FallenGuest?.dissolveEnemyHelper = null));

            new SceneObject("Bell").Add<RingsBehindHim>(bell => bell.Guests = Things.OfType<QuestFoes>().Last());

            // In the dark the hero comes to sit on the near side of Rick, or Rick would run right through him.
            var beside = site.Point("Beside Rick", new(-9, -2.5f));

            CutScene? key = null;
            Cues.Put(scripts, cues => cues.On("StakesDestroyed").Do(() => (key = HerKey()).Announce()).Wait(SecondsToFall).Do(() => key!.Object.SetActive(true)));

            // Aunt Wilma lies where the road comes in, and can see who is late.
            var grave = site.Put(wilmasGrave, -14.2f, -1.6f, 165).Off();
            grave.WithRemarks("Verb/Read", "WilmasGrave", reach: 2.7f); // also from its foot
            Cues.Put(scripts, cues =>
            {
                cues.AtStart.If(new JournalQuest(Id).Successful).Show(grave);
                cues.AtStart.If(new JournalQuest(Id).At("Morning")).Do(() => Sunrise.Execute());
                cues.On(Nightfall.HasCome).If(() => TimeLapse.IsRunning).Do(() => PlayerMainCharacterController.Instance?.navAgent.Warp(beside.Position));
                cues.On(Buried).Do(Bury).Hide(stakes).Show(grave).Do(() => AtHerGrave(grave));
            });
        });
    }

    /// <summary>She comes out of the dark by herself, and nobody is in her way.</summary>
    private static void AtTheGate(SceneObject guest)
    {
        const float Seconds = 3.6f, Ahead = 0.5f, GoesAlong = 0.85f, Nearer = 0.12f;
        var from = guest.Position;
        var ahead = Euler.Direction(from, PlayerMainCharacterController.Instance!.Position) * Ahead;
        var lens = new Lens(20, 18, 15);
        var scene = new CutSceneBuilder(new SceneObject("At the gate").Off(), Seconds)
            .Follow(time => (Vector3.Lerp(from, guest.OrNone()?.Position ?? from, GoesAlong) + ahead, lens with { FieldOfView = lens.FieldOfView * (1 - Nearer * time / Seconds) }))
            .Caption(0.5f, "AtTheGate/1");
        if (guest.GetInChildren<Creature>() is { } body) HoldAhead(new SceneObject("Key", scene.Root).Shows(doorKey).Off(), body, scene.Scene);
        scene.Scene.Subject = guest;
        scene.Root.SetActive(true);
    }

    /// <summary>In the hand without the lantern, as if there were a door before her.</summary>
    private static void HoldAhead(SceneObject key, Creature body, CutScene scene)
    {
        body.Manner += Reach;
        scene.Moves += _ =>
        {
            key.SetActive(true); // the scene may have waited for a quiet moment
            key.Position = body.Joint(Bone.HandL);
            key.Angles = new(0, body.Object.Angles.Y, -90);
        };
        scene.Released += () =>
        {
            body.Manner -= Reach;
            key.SetActive(false);
        };

        static void Reach(Pose pose) => (pose[Bone.ArmL], pose[Bone.ElbowL]) = (new(78, 4), new(12));
    }

    /// <summary>The woman in the dressing gown has a key of her own, and it has a label.</summary>
    private static CutScene HerKey()
    {
        const float Label = 3.4f, Seconds = 9, Nearer = 0.12f, TowardsKey = 0.2f; // her face stays in the picture
        var scene = new CutSceneBuilder(new SceneObject("Her key").Off(), Seconds).ByNight();
        if (FallenGuest is { } guest)
        {
            var shown = new SceneObject("Key", scene.Root).Shows(doorKey).Off();
            var lens = new Lens(42, 8, 16, Height: 0);
            Vector3? her = null;
            scene.Follow(time =>
            {
                float near = (1 - MathF.Cos(MathF.Min(time / (Label - 0.8f), 1) * MathF.PI)) / 2;
                her ??= HoldOut(shown, guest, scene.Scene);
                return (Vector3.Lerp(her.Value, shown.Position, near * TowardsKey), lens with { FieldOfView = lens.FieldOfView * (1 - Nearer * near) });
            });
            scene.Scene.Released += () => shown.SetActive(false);
            scene.Alone(guest.Object);
        }
        scene.Caption(0.5f, "HerKey/1").Cue(Label, () => Acting.Sound("paper")).Caption(Label, "HerKey/2")
            .Still(Label, Seconds + 1, "wilmas-key", static picture => picture.Put<Label>("Label", label =>
            {
                label.Term = "HerKey/Label";
                label.Style = TextStyle.Written with { Size = 160 };
                label.Color = Sketches.Ink;
                label.Alignment = Side.Center;
            }).Area.At(704, 416, 900, 260));
        return scene.Scene;
    }

    /// <summary>Her arm slides out from under her, on the side that the camera sees and away from her hat, with the key in its hand.</summary>
    /// <returns>What there is to look at.</returns>
    private static Vector3 HoldOut(SceneObject key, EnemyCharacterController guest, CutScene scene)
    {
        const float SecondsToSlide = 0.9f, OverTheGround = 0.13f, AwayFromHead = 0.35f;
        if (guest.Object.GetInChildren<Creature>() is not { Model: { } model, HeldBy: not null } body) return guest.Position;
        guest.Object.Child("Dropped")?.SetActive(false); // her lantern lies on her, or on the key
        var lies = LayOut(body, model);
        Vector3 towardsCamera = new(1, 0, -1), along = Vector3.Normalize((body.Joint(Bone.Neck) - body.Joint(Bone.Hips)) with { Y = 0 });
        var aside = new Vector3(along.Z, 0, -along.X);
        if (Vector3.Dot(aside, towardsCamera) < 0) aside = -aside;
        var arm = new[] { Bone.ArmL, Bone.ArmR }.MaxBy(one => Vector3.Dot(body.Joint(one), aside));
        var hand = arm + 2;

        float size = model.Size * body.Object.Scale.Y;
        Vector3 shoulder = body.Joint(arm), atRest = model.Skeleton.Joints[(int)arm], straight = model.Skeleton.Joints[(int)hand] - atRest;
        float length = straight.Length() * size, drop = Math.Clamp(shoulder.Y - guest.Position.Y - OverTheGround, 0, length * 0.9f);
        var reach = Vector3.Normalize(aside - along * AwayFromHead) * MathF.Sqrt(length * length - drop * drop) - Vector3.UnitY * drop;
        var stretched = Matrix4x4.CreateTranslation(-atRest) * Matrix4x4.CreateScale(size)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Euler.Towards(straight)))
            * Matrix4x4.CreateFromQuaternion(Euler.Towards(reach)) * Matrix4x4.CreateTranslation(shoulder);

        float share = 0;
        body.HeldBy = (held, bones) =>
        {
            lies(held, bones);
            for (var bone = arm; bone <= hand; bone++) bones[(int)bone] = Matrix4x4.Lerp(bones[(int)bone], stretched, share);
        };
        key.Yaw = Euler.Yaw(reach);
        scene.Moves += time =>
        {
            share = MathF.Min(time / SecondsToSlide, 1);
            key.SetActive(true);
            key.Position = body.Joint(hand);
        };
        scene.Released += () => share = 1;
        return shoulder + reach * 0.3f;
    }

    /// <summary>However she has fallen, she lies flat on her back there, across the picture and with her face to the sky.</summary>
    private static Action<Creature, Matrix4x4[]> LayOut(Creature body, CreatureModel model)
    {
        Vector3 across = Vector3.Normalize(new(1, 0, 1)), hips = body.Joint(Bone.Hips), way = body.Joint(Bone.Neck) - hips;
        var head = Vector3.Dot(way, across) < 0 ? -across : across;
        var flat = new Pose();
        Bearings.Of(Bearing.Dead).Sample(0, flat);
        flat[Bone.Head] = default;
        var place = Matrix4x4.CreateScale(model.Size * body.Object.Scale.Y) * Matrix4x4.CreateFromQuaternion(Euler.Of(Euler.Yaw(-head)))
            * Matrix4x4.CreateTranslation(hips with { Y = body.Object.Position.Y });
        body.LetGo(0);
        return body.HeldBy = (_, bones) => model.Skeleton.Solve(flat, place, bones);
    }

    /// <summary>
    /// Rick has dug, and the two of them stand there as the light comes, where they hide nothing of her. He says so, and goes. By the time the hero
    /// looks up, he sits in the kitchen.
    /// </summary>
    private static void AtHerGrave(SceneObject grave)
    {
        const float Seconds = 17.6f, InTheDark = 1.2f, Sorry = 5.2f, SheSees = 8, HasToSit = 11, RickGoes = 12, HasGone = 14.2f;
        var beside = grave.Position - Vector3.Transform(Vector3.UnitZ, grave.LocalRotation) * 0.3f;
        var aside = Vector3.Transform(Vector3.UnitX, grave.LocalRotation);
        var ahead = Vector3.Transform(Vector3.UnitZ, grave.LocalRotation);
        var scene = new CutSceneBuilder(new SceneObject("At her grave").Off(), Seconds).FadeIn(2, after: InTheDark)
            .Cue(0, () => Traveller.Place(grave.Position + ahead * 1.7f + aside * 1.2f, grave))
            .Look(0, beside + ahead * 0.8f, HasGone, distance: 0.4f).Caption(InTheDark + 1.4f, "AtHerGrave/1")
            .Caption(Sorry, "AtHerGrave/2").Caption(SheSees, "AtHerGrave/3").Caption(HasToSit, "AtHerGrave/4");
        var rick = Npc.Person(TypeCharacter.Rick, grave.Position - ahead * 0.1f - aside * 1.2f, bearing: Bearing.Standing);
        rick.Yaw = Euler.Yaw(grave.Position - rick.Position);
        scene.Move(rick, (0, rick.Position), (RickGoes, rick.Position), (HasGone, rick.Position + ahead * 2 - aside * 2))
            .Later(HasGone, () =>
            {
                rick.SetActive(false);
                scene.Scene.Subject = World.FindObject(WoundedRick);
            }).LookFor(HasGone, static () => new(RicksTable.X, 0, RicksTable.Y), Seconds - HasGone, distance: 0.4f, isCut: true);
        scene.Root.SetActive(true);
    }

    /// <summary>
    /// What nobody has taken from her pockets comes to her heir, whose first sunrise here is a clear one. Her customers are buried too, and what they
    /// had is in the chest, with what was in their parcels.
    /// </summary>
    private void Bury()
    {
        new SetWatherQuestAction("Clear", isToggleSmooth: false).Execute();
        foreach (var parcel in (ItemName[])[Clothes_BootsReinforced, Heal_FirstAidKit]) HomeStock.Bring(ItemPieces.Of(parcel, 1));
        foreach (var fallen in World.FindAll<EnemyCharacterController>())
        {
            if (!fallen.IsDead) continue;
            if (fallen.LocalizationNameKey == nameof(Breed.NightGuest))
                foreach (var left in fallen.GetLootItems()) HoldfastUtility.AddItem($"{left.id}", left.amount);
            else if (fallen.QuestName == Id)
                foreach (var left in fallen.boxTrigger.OrNone()?.items ?? []) HomeStock.Bring(left);
            else continue;
            fallen.Remove();
            fallen.Object.Destroy();
        }
    }

    /// <summary>
    /// While a hero who is nearly unhurt has eyes for the woman with the key alone, somebody rings the bell behind him, and runs. Her own run comes
    /// first, since the player is told what to do about it. Anybody else has time to bandage himself after her.
    /// </summary>
    private sealed class RingsBehindHim : Component
    {
        private const float SecondsBetweenLooks = 0.3f, NearlyUnhurt = 70, Dressed = 50, SecondsToDress = 15;

        private float alone;
        private bool hasRung;

        public QuestFoes Guests = null!;

        protected override void Started()
        {
            Guests.MayRearCome = () => hasRung;
            Every(SecondsBetweenLooks, Look);
        }

        private void Look()
        {
            if (QuestFoes.IsRespite) return;
            float health = GameManager.Instance!.HP;
            if (Guests.AreOnlyTheLastDue) alone += SecondsBetweenLooks;
            hasRung = alone > 0 ? health >= Dressed || alone >= SecondsToDress
                : health >= NearlyUnhurt && Guests.IsTheOnlyOneHalfBeaten && !RushAttack.IsAnyToCome;
            if (!hasRung) return;
            Guests.Put();
            SoundSource.PlayAt(Audio.Clip("handbell"), Guests.Rear!.Value.From.Find() ?? Position);
            Status.Instance?.AddQuestMessage("Quest_Popup/Rick/Bell");
            Object.Destroy();
        }
    }

    /// <summary>The clock only goes forward: whoever joins Rick at midnight keeps his midnight.</summary>
    private sealed class Nightfall : QuestAction
    {
        public const string HasCome = "NightHasCome";

        private const float SmallHours = 0.1f;

        public override void Execute()
        {
            if (GameManager.Instance is { CurrentTimeOfDay: > SmallHours and < Night }) new TimeLapse(Night, HasCome).Execute();
            else QuestBus.Send(this, HasCome);
        }
    }
}
