/*
 * Defines how the Tollman and the Dancer look, move and fight, and puts the Dancer's stage into a
 * place. NatureOf gives a breed's outfit, gait and blows, and Build makes its scene object with
 * the controllers that breed needs; both give null for a breed that is no boss. The private
 * Tollman and Dancer methods, handed over as Extra in the nature, set up what is peculiar to each.
 * The public Dancer method copies the finished template into a site and lays the dance floor,
 * sword case and notice around him.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>The bosses who are breeds: the Tollman, the Dancer, and the Volunteer, who has a page of his own.</summary>
internal static class Bosses
{
    /// <summary>
    /// The slam, the painted floor and the ground kept free on the site all take their size from
    /// this, so what the player sees stays true to what the leap hits.
    /// </summary>
    private const float LeapRadius = 3.5f;

    private static readonly Model pole = new(() =>
    {
        var kit = new MeshKit(2100);
        for (int i = 0; i < 6; i++) kit.Paint(i % 2 == 0 ? Paper : Red).Column(0, i * 0.26f - 0.25f, 0, 0.26f, 0.065f);
        return kit.Shine(Red * 1.3f).Blob(new(0, 1.36f, 0), new(0.16f), 0, 0);
    }, loose: true);

    private static readonly Model halo = new(() =>
    {
        var kit = new MeshKit(2101).Shine(Rgb(0x80FF70));
        return kit.Around(20, _ => kit.Cuboid(0, 0, 1.35f, 0.3f, 0.01f, 0.22f));
    }, loose: true);

    /// <summary>As wide as his leap reaches, with paper lanterns on the side away from the camera.</summary>
    private static readonly Model danceFloor = new(() =>
    {
        var kit = new MeshKit(2102).Paint(PlankDark).Column(0, 0, 0, 0.04f, LeapRadius, 20);
        kit.Around(10, i => kit.Paint(i % 2 == 0 ? Mustard * 0.8f : Plank).Blade(new(-0.4f, 0.05f, 0.9f), new(0.4f, 0.05f, 0.9f), new(0, 0.05f, 3)));
        // The five poles stand 45 degrees apart, from -135 to 45, one step outside the floor at
        // 4.5 from its middle. The other half of the circle stays open.
        Vector3 Top(float pole) => Vector3.Transform(new Vector3(0, 3.2f, LeapRadius + 1), Euler.Of(pole * 45 - 135));
        for (int pole = 0; pole < 5; pole++) kit.Paint(Red).Rod(Top(pole) with { Y = 0 }, Top(pole), 0.06f);
        for (int i = 0; i < 20; i++)
        {
            // Four spans of five lanterns: i / 5 picks the span and i % 5 the place in it. Lantern
            // 7 hangs two fifths of the way from pole 1 to pole 2, about 0.48 below the straight
            // line. The sag is zero at n = 0 and n = 5, so the string meets the pole tops and runs
            // on into the next span.
            Vector3 Hung(int n) => Vector3.Lerp(Top(i / 5), Top(i / 5 + 1), n / 5f) - Vector3.UnitY * MathF.Sin(n * MathF.PI / 5) * 0.5f;
            kit.Paint(Charcoal).Rod(Hung(i % 5), Hung(i % 5 + 1), 0.015f)
                .Shine(i % 2 == 0 ? Red * 1.2f : LampLight).Blob(Hung(i % 5) - Vector3.UnitY * 0.2f, new(0.3f, 0.38f, 0.3f), 0, 0);
        }
        return kit;
    });

    /// <summary>
    /// The second pose is the first with its sides swapped and its turns negated. A change to one
    /// needs the same change in the other, or the dance limps.
    /// </summary>
    private static readonly Pose left = new() { Hips = (0, 8, 40), Chest = (0, -14), ArmL = (10, 150), ArmR = (20, 70), LegL = 60, KneeL = 80 },
        right = new() { Hips = (0, -8, -40), Chest = (0, 14), ArmR = (10, 150), ArmL = (20, 70), LegR = 60, KneeR = 80 };

    /// <summary>
    /// The first pose comes again as the last key, so the loop closes without a jump.
    /// </summary>
    private static readonly Clip dance = new() { Name = "dance", Seconds = 1.6f, Loops = true, Keys = [(0, left), (0.8f, right), (1.6f, left)] };

    /// <summary>The boss rots while the fumes rise from him, and remembers while the sparks do.</summary>
    private static readonly ParticleStyle rot = new(Violet, Bruise, 0.14f, 0.36f, 1.3f) { Shape = ParticleShape.Puff, Rise = 1.2f, Glows = true },
        memory = new(Neon, Slime, 0.16f, 0.03f, 0.9f) { Glows = true, Rise = 1.6f, Spread = 0.8f },
        petals = new(Brass, Red, 0.2f, 0.08f, 0.6f) { Glows = true, Rise = 2, Spread = 7, Fall = 3, Streak = 0.05f };

    public static Nature? NatureOf(Breed breed) => breed switch
    {
        Breed.Tollman => new(Gaits.Stomp, 1.25f, [Idles.Sway, Idles.Count], [Blows.Overhead, Blows.Swipe, Blows.Haymaker], Voice.Of("overtimer"),
            "hit-hammer")
        {
            Outfit = Cast.Clerk with
            {
                Figure = new(Shoulders: 1.6f, Belly: 1.7f, Limbs: 1.55f, Height: 1.7f), Shirt = Navy, Trousers = Navy * 0.7f,
                Beard = true, Wear = [Clothes.Coat, BrassButtons, TicketMachine, PeakedCap], Tool = pole, Habit = Postures.Upright,
            },
            Extra = Tollman,
        },
        Breed.Dancer => new(Gaits.Walk, 1.5f, [dance], [Blows.Swipe], Voice.Of("guest"), "hit-blade")
        {
            Outfit = Cast.Clerk with
            {
                Figure = new(Shoulders: 1.1f, Height: 1.55f), Shirt = Red, Trousers = Mustard, Wear = [Silks], Habit = Postures.Upright,
            },
            Special = new(Blows.Slam, 1.7f, 1.2f), Extra = Dancer,
        },
        Breed.Volunteer => Volunteer.Nature,
        _ => null,
    };

    /// <summary>
    /// The controllers chosen here have to agree with the Extra of the same breed in NatureOf,
    /// since Tollman casts to the controller named here. The Dancer is given no key to be saved
    /// under.
    /// </summary>
    public static SceneObject? Build(Species species) => species.Breed switch
    {
        Breed.Tollman => EnemyTemplate.Build<EnemyMovementController, IslandKadavrBossController>(species, species.Key),
        Breed.Dancer => EnemyTemplate.Build<HalloweenDancerMovementController, HalloweenDancerCharacterController>(species, savedAs: null),
        Breed.Volunteer => EnemyTemplate.Build<EnemyMovementController, VolunteerController>(species, species.Key),
        _ => null,
    };

    /// <summary>From the middle of October until he has been beaten, with the one sword that counts in a case some steps away.</summary>
    public static void Dancer(this Site site, Vector2 at, Vector2 sword)
    {
        // Both ends count: the season runs from 17 October to 6 November, by the local date of the
        // device.
        bool isSeason = TrustedClock.Device.GetLocalNow() is { Month: 10, Day: >= 17 } or { Month: 11, Day: <= 6 };
        // Leaves before anything is placed, so without the Dancer there is no floor, lamp, notice
        // or sword case either, and his ground isn't taken.
        if (!isSeason || PlayerPrefsExtend.GetInt(HalloweenDancerCharacterController.DeadKey) == 1) return;
        Catalogue.Template(Bestiary.Key(Breed.Dancer))!.Copy(new Vector3(at.X, 0, at.Y), Euler.Of(135));
        var box = site.Container(Containers.WeaponCase, sword.X, sword.Y, "Dancer's sword");
        // The sword is laid in only while the hero has none, counting those at home, so coming
        // back doesn't earn him a second one.
        if (QuestItems.Count((int)ItemName.Weapons_CeremonialSword, withHome: true) == 0)
            box.GetInChildren<BoxTrigger>()!.Object.Add<BoxInitReplace>().itemsArray = [new(ItemManager.database[ItemName.Weapons_CeremonialSword])];
        site.Put(Stock.NoticeBoard, at.X - 6, at.Y - 3, 150).WithRemarks("Verb/Read", "DancePoster", 2);
        site.Lamp(at.X, 2.5f, at.Y, new(5, 1.8f, 0.6f), 7, 0.3f);
        site.Take(at.X, at.Y, LeapRadius + 1);
        site.Decorate(danceFloor, at, 0);
    }

    private static void Tollman(EnemyCharacterController enemy, Species species)
    {
        var boss = (IslandKadavrBossController)enemy;
        // The catalogue key of a boss carries the first tier whatever is set here, because
        // Bestiary gives bosses no tiers.
        boss.EnemyTier = Tier.T3;
        var legs = boss.Object.Need<EnemyMovementController>();
        legs.MovingSpeedMultiplayer = 1;
        legs.RenderVisuals = null; // the cut scene shows him while the hero is still far away
        boss.RottingBonusDamage = 16;
        boss.RottingParticles = boss.Object.Emits(rot, 14, new(0, 0.8f, 0), extent: new(2, 0.8f, 2));
        // The fumes run once for exactly as long as the rotting lasts, so they show the player
        // when it is over.
        boss.RottingParticles.Loops = false;
        boss.RottingParticles.Seconds = IslandKadavrBossController.SecondsOfRotting;
        boss.DevilsBrewEffect = boss.Object.Emits(memory, 60, new(0, 1.4f, 0), always: true, extent: new(1.2f, 1.6f, 1.2f)).Object;
        boss.DevilsBrewEffect.Add<PointLight>(lamp => { lamp.Light = new(1.6f, 5, 1.6f); lamp.Reach = 5; });
        // The effect was raised by 1.4, which is taken off again so that the halo lies just over
        // the grass. The halo itself is switched on, and the whole effect is switched off below:
        // from then on one switch on the parent shows sparks, lamp and halo together.
        Signs.Hidden(boss.DevilsBrewEffect, "Halo", halo, Signs.OverGrass - 1.4f).Object.SetActive(true);
        boss.DevilsBrewEffect.SetActive(false);
        boss.Object.Add<BossQuestHelper>(helper => helper.bossName = species.Name);
        new SceneObject("Throw at the Tollman", boss.Object).ThrowTarget("NPCs/Tollman");
    }

    private static void Dancer(EnemyCharacterController enemy, Species species)
    {
        enemy.EnemyTier = Tier.T2;
        enemy.Object.Add<FallingObject>();
        Specialities.Slam(enemy, petals, cooldown: 2, LeapRadius);
    }

    /// <summary>
    /// Depth grows with the belly so that the machine hangs in front of the coat and not inside it:
    /// at the Tollman's 1.7 its middle is 0.21 * 1.7, about 0.36, ahead.
    /// </summary>
    private static void TicketMachine(MeshKit kit, Outfit o) => kit.On(Bone.Hips)
        .Paint(Steel).Box(new(0, 1.02f, 0.21f * o.Figure.Belly), new(0.3f, 0.2f, 0.16f), 0.03f)
        .Paint(Paper).Box(new(0.05f, 0.7f, 0.25f * o.Figure.Belly), new(0.09f, 0.5f, 0.015f));

    private static void BrassButtons(MeshKit kit, Outfit o) => kit.On(Bone.Chest).Shine(Brass, 0.3f).Both(() =>
    {
        // The shoulder's own measures hold for this one piece. The buttons below are placed by
        // those of the chest again.
        using (People.OnShoulder(kit, o.Figure)) kit.Box(new(0.06f, 0.01f, 0), new(0.2f, 0.05f, 0.2f), 0.02f);
        for (int i = 0; i < 3; i++) kit.Blob(new(0.08f, 1.34f - i * 0.12f, 0.2f * o.Figure.Belly), new(0.06f), 0, 0);
    });

    private static void PeakedCap(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(Red).Loft(8, new(1.78f, 0.35f, 0.37f), new(1.85f, 0.35f, 0.37f))
            .Paint(Paper).Loft(8, new(1.85f, 0.36f, 0.38f), new(1.95f, 0.52f, 0.54f))
            .Paint(Charcoal).Box(new(0, 1.79f, 0.24f), new(0.3f, 0.02f, 0.16f));
    }

    private static void Silks(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Hips).Around(10, i => kit.Shine(i % 2 == 0 ? Red : Brass, 0.25f)
            .Blade(new(-0.1f, 1, 0.16f), new(0.1f, 1, 0.16f), new(0, 0.55f, 0.62f)));
        // Opened after the skirt is done, since everything from here to the end of the method is
        // placed on the head.
        using var head = People.OnHead(kit);
        // Plumes further from the middle lean out more and end lower: at x = 0.39 the tip is at
        // about 2.18, against 2.45 in the middle.
        kit.Repeat(7, 0.13f, (x, i) => kit.Shine(i % 2 == 0 ? Brass : Red, 0.3f)
            .Blade(new(x * 0.3f - 0.07f, 1.82f, 0), new(x * 0.3f + 0.07f, 1.82f, 0), new(x * 1.3f, 2.45f - MathF.Abs(x) * 0.7f, -0.2f)));
    }
}
