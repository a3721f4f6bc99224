namespace Tavrel.Content.Quests;

/// <summary>Rick, as he stands guard on the runway, and as he is relieved there.</summary>
[ContentModule]
internal static class RickOnGuard
{
    private const string Key = "Enemies/RickOnGuard", Fallen = "Rick on his knees";
    private const float BeatMetres = 28, SecondsOfFarewell = 16, SecondsOfWatching = 8.4f, SecondsToFall = 1.6f;

    /// <summary>From where his view ends, on his right, to straight behind him.</summary>
    private const float HalfOfHearing = (180 - EnemyMovementController.HalfOfView) / 2;

    private static readonly (Model, Model) hearing = Bounds.Of(Paints.Mustard, HalfOfHearing);

    private static readonly Outfit living = Role.Of(TypeCharacter.RickWithWeaponNew).Outfit,
        late = living with { Skin = Vector3.Lerp(living.Skin, Paints.DeadSkin, 0.7f) },
        onDuty = late with { Face = late.Face with { IsUnderHat = true }, Wear = [.. late.Wear, Cap] };

    private static readonly CreatureModel sentry = People.Model(onDuty, seed: (int)TypeCharacter.Rick),
        bareheaded = People.Model(late, seed: (int)TypeCharacter.Rick);

    private static readonly Clip falling = new()
    {
        Name = "down on his knees", Seconds = 1.2f,
        Keys = [(0, new() { Chest = -8, Head = -10, ArmL = (10, 14), ArmR = (10, 14) }), (0.35f, Kneels(0.3f, bowed: 6)), (0.85f, Kneels(1, bowed: 16)), (1.2f, Kneels(1, bowed: 26))],
    };

    public static void Register() => Catalogue.Add(Key, () =>
    {
        var species = Bestiary.SpeciesOf(Breed.Overtimer, Tier.T4);
        var rick = EnemyTemplate.Fighter<SentryMovementController, SentryCharacterController>(species, savedAs: null);
        rick.Object.Name = "Rick";
        rick.LocalizationNameKey = "RickNameColor";
        rick.Classifications = [Classification.Kadavr];
        var body = rick.Object.Need<Creature>();
        (body.Model, body.Tool) = (sentry, null);
        rick.Object.Need<EnemyAudioController>().Silence();
        var ears = Bounds.Put(rick.Object, "Ears", hearing);
        ears.LocalScale = new(SentryMovementController.Hearing, 1, SentryMovementController.Hearing);
        ears.LocalAngles = new(0, 180 - HalfOfHearing, 0);
        rick.Object.Need<SentryMovementController>().ears = ears;
        new SceneObject("Throw at Rick", rick.Object).ThrowTarget("NPCs/RickNameColor");
        return rick.Object;
    });

    /// <summary>Rick walks from the buildings to the water and back. There is no music.</summary>
    /// <param name="cover">Where he never sees anybody.</param>
    /// <param name="relieved">Told in which way.</param>
    public static SceneObject Post(string questId, Vector2 water, Vector2 cover, Action<string> relieved)
    {
        BackgroundMusicManager.Instance?.currentMusic = null;
        Vector3 shore = new(water.X - 2, 0, water.Y), land = new(water.X - 2 - BeatMetres, 0, water.Y);
        return Catalogue.Template(Key)!.Copy(land + new Vector3(6, 0, 0), Euler.Of(90), GameManager.GetParentOfTag("Enemy"), rick =>
        {
            var guard = rick.Need<SentryCharacterController>();
            guard.QuestName = questId;
            guard.IsRelieved += relieved;
            guard.IsRelieved += _ => Fall(rick);
            guard.Remembers += () => Status.Instance?.AddQuestMessage("Quest/RickRemembers");
            var legs = rick.Need<SentryMovementController>();
            legs.Cover = new(cover.X, 0, cover.Y);
            legs.Beat = [(shore, 40), (land, 38)];
            legs.Noticed += () => Status.Instance?.AddQuestMessage("Quest/RickHasHeard");
            legs.Stepped += step =>
            {
                bool isHome = step == 38 && Vector3.Distance(rick.Position, land) < 1;
                if (step % 10 == 0 || isHome) Status.Instance?.AddQuestMessage($"Quest/RicksSteps/{step}");
            };
        });
    }

    /// <summary>Where the last blow has met him, he goes down on his knees.</summary>
    private static void Fall(SceneObject guard)
    {
        double struck = GameTime.Now;
        new SceneObject(Fallen) { Position = guard.Position, Rotation = guard.Rotation }.Add<Creature>(body =>
        {
            body.Model = sentry;
            body.Manner = pose => falling.Sample(MathF.Min((float)(GameTime.Now - struck), falling.Seconds - 0.01f), pose);
        });
    }

    private static Pose Kneels(float share, float bowed) => new()
    {
        Chest = bowed, Head = bowed, ArmL = (bowed, 8), ElbowL = 12, ArmR = (bowed, 8), ElbowR = 12,
        LegL = 76 * share, KneeL = 158 * share, FootL = -84 * share, LegR = 76 * share, KneeR = 158 * share, FootR = -84 * share,
    };

    /// <summary>The hero gets down behind the sandbags, and watches him go by. Whoever is hunted there has no eyes for it.</summary>
    public static void WatchHim()
    {
        if (PlayerMainCharacterController.Instance is not { HuntingEnemiesCount: 0 } hero) return;
        new CutSceneBuilder(new SceneObject("Rick is watched").Off(), SecondsOfWatching)
            .Follow(time => (World.Find<SentryMovementController>()?.Position ?? hero.Position, new(Pitch: 24, Distance: 26 - time * 0.4f, FieldOfView: 13)))
            .Cue(0, () => { if (!hero.IsSneaking) hero.Sneak(); })
            .Caption(0.6f, "Quest/RickIsWatched/Steps").Caption(4, "Quest/RickIsWatched/Ear").Root.SetActive(true);
    }

    /// <summary>Rick sits at the edge of the water.</summary>
    public static SceneObject AtTheWater(Vector3 place, Bearing bearing)
    {
        var rick = Npc.Person(TypeCharacter.RickWithWeaponNew, place, turn: 100, bearing);
        rick.Need<Creature>().Model = bareheaded;
        return rick;
    }

    /// <summary>So he lies there until the hero has said what there is to say, and takes him up.</summary>
    public static void IsWrapped(this SceneObject rick)
    {
        rick.Need<Creature>().Enabled = false;
        rick.Part(CarriesRick.Lying, QuestProps.Wrapped);
    }

    /// <summary>The hero stands on his left.</summary>
    /// <param name="way">One of those in which he can be relieved.</param>
    public static void SayFarewell(this SceneObject rick, string way, string end)
    {
        const float Carried = 3; // in the dark, from where he fell
        var body = rick.Need<Creature>();
        body.Enabled = false;
        var film = new CutSceneBuilder(new SceneObject("Farewell", rick).Off(), Carried + SecondsOfFarewell).FadeIn(2, after: Carried)
            .Cue(0, () =>
            {
                World.FindObject(Fallen)?.Destroy();
                body.Enabled = true;
                Traveller.Place(rick.Position + new Vector3(-0.4f, 0, 1.3f), rick);
                Status.Instance?.LetUp(); // he got down to watch him
            })
            .Look(0, rick.Position + new Vector3(0, 0, 0.7f), seconds: Carried + 3, distance: 0.58f)
            .Caption(0.3f, "Quest/RickIsRelieved/Carried").Caption(Carried + 2.2f, "Quest/RickIsRelieved/" + way)
            .Caption(Carried + 5.4f, "Quest/RickIsRelieved/Watch").Caption(Carried + 8.6f, "Quest/RickIsRelieved/StillGoing")
            .Caption(Carried + 11.4f, "").Cue(Carried + 11.6f, () => rick.Need<Animator>().Play("Take 001"));
        film.Scene.Ended += () => QuestBus.Send(rick, end);
        rick.Need<Animator>().After(SecondsToFall, () => film.Root.SetActive(true));
    }

    private static void Silence(this EnemyAudioController audio)
    {
        audio.mutterSound = audio.HeroSpottedSound = audio.threatSound = audio.takeDamageSound = audio.dieSound = new();
    }

    private static void Cap(MeshKit kit, Outfit outfit)
    {
        using (People.OnHead(kit)) Millinery.Cap(kit, new(1, outfit.Shirt, outfit.Shirt * 0.8f, outfit.Shirt, []));
    }
}
