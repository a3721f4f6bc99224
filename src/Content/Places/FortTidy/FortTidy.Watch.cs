/*
 * Sets up the stones, searchlights, fuel trap and rules by which the guards notice things. Watch
 * puts these on the site, and MotorPool lays out the parked jeeps. Lure links the pieces: a nudged
 * stone or the burning fuel sets one off, and a stone goes back into its row when its lure has
 * settled. Pursuit and CeaseFire instead look at the hero's state on timers, from the moment they
 * start.
 */
namespace Tavrel.Content.Places;

/// <summary>How the fort keeps watch, and what it can't bear to see.</summary>
internal sealed partial class FortTidy
{
    /// <summary>
    /// Shared by the list of stones and the film, which finds the stone by this name. If the two
    /// differed, the cue would quietly do nothing.
    /// </summary>
    private const string GateStone = "Stone by the gate";

    /// <summary>Near the posts, where a turned back is worth something.</summary>
    private static readonly (string Name, float X, float Z)[] looseStones =
    [
        (GateStone, -2.95f, -25.4f), ("Stone by the yard", 2.95f, -18.6f), ("Stone by the barracks", -11.4f, -2.4f),
        ("Stone by the flag", 5.4f, -5.4f), ("Stone by the garage", 20, -2.4f), ("Stone by the bar", -11.9f, 9.4f),
        ("Stone by the prison", 10.9f, 11),
        ("Stone by the tower", 2.95f, 17.4f), ("Stone by the pier", 30.6f, 2.4f),
    ];

    private static void Watch(Site site)
    {
        foreach (var (name, x, z) in looseStones) LooseStone(site, name, new(x, z));
        Searchlight.Put(site, new(-7, -22), new(7, -22), new(7, -10), new(-7, -10));
        Searchlight.Put(site, new(8, 8), new(-10, 8), new(-10, 20), new(8, 20));
        Fuel(site);
        Bestiary.Place(Bestiary.Key(Breed.Gull), -3.7f, -24.7f, 150, "Gull by the gate");
        site.Ground.Add<Drill>();
        site.Ground.Add<CeaseFire>();
        site.Ground.Add<Pursuit>();
        site.Ground.Add<GraLocationSpawner>(spawner =>
        {
            spawner.events = [JaneInFortTidy.QuestId];
            // The arguments are grade and pairs, so the pair at the bar comes with T5 alone.
            spawner.settingsTierT3 = Relief(4, 1);
            spawner.settingsTierT4 = Relief(5, 1);
            spawner.settingsTierT5 = Relief(5, 2);
        });
        // Times are seconds from the start. The camera begins its turn to the gate at 7 and takes
        // 1.2, so the stone slides at 8, just as the view arrives and with the caption that
        // belongs to it. The cue runs the same method as a nudge by the hero, lure included.
        FirstSight.Show(site, SceneName.GRA_Outposts, seconds: 14, film => film.Look(0, new(0, 0, -33), seconds: 2, distance: 1.05f)
            .Caption(1.5f, "FortTidy/Sight_1").Look(4, new(-9, 0, -41), seconds: 1.2f).Caption(4.6f, "FortTidy/Sight_Path")
            .Look(7, new(-3.2f, 0, -23.8f), seconds: 1.2f, distance: 0.82f)
            .Cue(8, () => World.FindObject(GateStone)?.Call(nameof(Stray.GetOutOfRow))).Caption(8, "FortTidy/Sight_2")
            .Caption(10.8f, "FortTidy/Sight_3"));
    }

    /// <summary>Unless everybody is busy with Larson, a second watch stands by the pier and the bar.</summary>
    private static LocationSpawnSettings Relief(int grade, int pairs) => SpawnPlan.Lay($"Relief {grade}/{pairs}", grade, plan =>
    {
        // The pair at the pier and the weapon case come with every relief; the second pair depends
        // on the argument. Grade and pairs are both in the label, so the three plans have
        // different ones.
        plan.Staff(Breed.Guard, 2, 2, plan.Area(27, 4.6f, 2.2f));
        if (pairs > 1) plan.Staff(Breed.Guard, 2, 2, plan.Area(-8, 14, 2.4f));
        plan.Leave(Loot.Containers.WeaponCase, 1, 1, plan.Spot(48.8f, 4.55f, 180));
    });

    /// <summary>Each between its lines, with a bucket for what it may drip.</summary>
    private static void MotorPool(Site site)
    {
        for (int bay = 0; bay < 4; bay++)
        {
            // Lines stand at 8, 12, 16 and 20, and the jeeps halfway between, at 10, 14 and 18.
            float x = 8 + bay * 4;
            site.Lay(Stock.WhiteLine, 2.4f, new(x, -24.6f), new(x, -19.4f));
            // Three bays need four lines, so the last round draws its line and stops before it
            // parks a jeep.
            if (bay == 3) break;
            site.Put(Stock.Jeep, x + 2, -22, 180);
            site.Mark(standHere[bay], x + 2, -24.5f, 180, 1.5f);
            site.Decorate(fireBucket, new(x + 3.3f, -19.7f), 180);
        }
        site.Put(Stock.Tyres, 7, -20.2f);
    }

    /// <summary>A jeep that somebody has parked where it isn't allowed. It takes the fuel along, and then they all come to look.</summary>
    private static void Fuel(Site site)
    {
        const float Radius = 8;
        const int Damage = 260, Burns = 60;
        // Placed before the bomb because CarBomb is handed these objects.
        SceneObject[] tank = [site.Put(Stock.FuelTank, 24, -22, 0), site.Put(Stock.Barrel, 27, -22), site.Put(Stock.Barrel, 28, -22)];
        site.CarBomb(new(21, -26), 80, "Jeep by the fuel", tank);
        var fire = site.Spot("Fuel fire", new(24, -23), 0, room: 0);
        fire.Add<Lure>();
        // Switched off until the blast. The scorch mark is a part of the flames, so it appears
        // together with them.
        var flames = new SceneObject("Fireball", fire).Off();
        flames.Add<Fireball>(fireball => fireball.Burning = Burns);
        flames.Part("Scorch", Stock.Scorch).LocalScale = new(3.2f);
        fire.Upon("CarBlast", () =>
        {
            flames.SetActive(true);
            // Walks a copy, because a death may change the list, and a list that changes during a
            // foreach throws. Whoever is less than 8 from the fire's spot, not from the jeep,
            // takes the 260.
            foreach (var one in LocationSettings.Instance!.EnemyBaseControllers.ToArray())
                if (Vector3.Distance(one.Position, fire.Position) < Radius) one.TakeDamage(Damage, DamageType.None);
            // Comes after the damage, so the call goes out when the blast has already taken its
            // toll.
            fire.Need<Lure>().SetOff();
        });
    }

    private static void LooseStone(Site site, string name, Vector2 at)
    {
        var stone = site.Spot(name, at, at.X * 50, room: 0.9f);
        // Size grows with z from 0.7 at -36 to 1.3 at 32. The stone by the gate, at -25.4, gets
        // 0.7 + 0.6 * 10.6 / 68, about 0.79. Lerp doesn't clamp, so a stone beyond those limits
        // goes outside the range.
        stone.Part("Stone", whiteStone).LocalScale = new(float.Lerp(0.7f, 1.3f, (at.Y + 36) / 68));
        stone.Add<Lure>();
        stone.Reusable("Verb/Nudge", "Thing/WhiteStone");
        // Added last, since Stray needs the lure and the interaction on the same object, and a
        // child named "Stone".
        stone.Add<Stray>();
    }

    /// <summary>Out of its row it is seen at once.</summary>
    private sealed class Stray : EventOnApplyInteraction
    {
        private const float Aside = 0.8f;

        private SceneObject Stone => Object.Child("Stone")!;

        public override void OnApply() => GetOutOfRow();

        /// <summary>
        /// Public because the film calls it by name as well. The child alone moves, so the spot and
        /// its lure stay where they were. Interaction is off until the lure settles, which keeps a
        /// stone from being nudged twice.
        /// </summary>
        public void GetOutOfRow()
        {
            SoundSource.PlayAt(Audio.Clip("stone-slides"), Position);
            Stone.LocalPosition = new(0, 0, Aside);
            Object.Need<SimpleInteractionObject>().CanInteract = false;
            Object.Need<Lure>().SetOff();
        }

        /// <summary>
        /// Undoes both changes of GetOutOfRow, the offset and the blocked interaction. Leave one
        /// out and the stone works a single time or never returns to its row.
        /// </summary>
        protected override void Started() => Object.Need<Lure>().Settled += () =>
        {
            Stone.LocalPosition = default;
            Object.Need<SimpleInteractionObject>().CanInteract = true;
        };
    }

    /// <summary>A guard from whom the hero runs blows his whistle, and the nearest two who weren't after him come running.</summary>
    private sealed class Pursuit : Component
    {
        private const float OutrunBy = 9, Hears = 34, SecondsBetween = 20;
        private const int Come = 2;

        /// <summary>
        /// Game time before which no whistle is blown; it starts at zero, so the first one needn't
        /// wait.
        /// </summary>
        private double next;

        protected override void Started() => Every(0.5f, () =>
        {
            // The pattern also fails when there is no player, so a missing or dead hero, or one
            // whom nobody hunts, ends the round here.
            if (GameTime.Now < next || PlayerMainCharacterController.Instance is not { IsDead: false, HuntingEnemiesCount: > 0 }) return;
            var people = LocationSettings.Instance!.EnemyBaseControllers;
            // LegsOf gives null for animals and the dead, and null matches neither pattern, so
            // they can't whistle or be called.
            if (people.Find(static one => LegsOf(one) is { isHunting: true, distanceToPlayer: > OutrunBy }) is not { } outrun) return;
            // Set only once someone has been outrun, so idle checks cost no waiting time. A
            // whistle at 100 rules out another before 120.
            next = GameTime.Now + SecondsBetween;
            SoundSource.PlayAt(Audio.Clip("whistle"), outrun.Position);
            Status.Instance?.AddQuestMessage("FortTidy/Whistle");
            // The whistler is hunting and so drops out by himself. Nearest means nearest to the
            // hero, not to the whistler, and ToArray fixes the choice before the first guard is
            // sent running.
            var others = people.Where(static one => LegsOf(one) is { isHunting: false } && one.DistanceToPlayer < Hears).OrderBy(static one => one.DistanceToPlayer).Take(Come);
            foreach (var one in others.ToArray()) LegsOf(one)!.ComeRunning();
        });

        /// <returns>None for whoever is no guard, or dead.</returns>
        private static EnemyMovementController? LegsOf(BaseCharacterController one) =>
            one is EnemyCharacterController { IsDead: false } guard && guard.Classifications.Contains(Classification.AGR) ? guard.movementController : null;
    }

    /// <summary>The guns are called off for whoever wears the right shirt, and no Overtimer comes to ask why he has stopped: he is off duty.</summary>
    private sealed class CeaseFire : Component
    {
        private const float SecondsBetweenRounds = 20, SecondsUntilHeIsMissed = 120;

        protected override void Started()
        {
            // The ranges are read once, before the timer can set them to 0; read later, a 0 might
            // be taken for the real range and never be undone. Guns that appear afterwards aren't
            // in these lists.
            var guns = World.FindAll<TurretController>().ConvertAll(gun => (Gun: gun, Range: gun.TargetingDistance));
            var sentries = World.FindAll<EnemyTurretController>().ConvertAll(gun => (Gun: gun, Range: gun.ShootRange));
            Every(0.3f, () =>
            {
                // Without a controller the pattern is false, and the guns keep their full range.
                bool isOneOfThem = World.Find<GraChangeClothesController>() is { IsDisguised: true };
                foreach (var (gun, range) in guns) gun.TargetingDistance = isOneOfThem ? 0 : range;
                foreach (var (gun, range) in sentries) gun.ShootRange = isOneOfThem ? 0 : range;
            });
            // Asking for 120 seconds again every 20 keeps the timer from running down while the
            // disguise is worn.
            Every(SecondsBetweenRounds, () =>
            {
                if (World.Find<GraChangeClothesController>() is { IsDisguised: true })
                    World.Find<ResourceLocationMiniBossSpawner>()?.ResetBossSpawnTimer(SecondsUntilHeIsMissed);
            });
        }
    }
}
