namespace Tavrel.Content.Tests.Fight;

public sealed class FightsInSightTests : InTheRing
{
    private const float Seconds = 25, Solid = 0.5f, Aside = 2.2f;

    private readonly Random dice = new(1);
    private float runs;
    private Vector3 way;

    /// <summary>Now and then he runs from a raised blow, in any direction: that is when somebody is soon under the buttons.</summary>
    [Theory]
    [InlineData(Breed.Runner, 1), InlineData(Breed.Bruiser, 1), InlineData(Breed.Wolf, 2), InlineData(Breed.Walker, 3), InlineData(Breed.Runner, 5)]
    public void Hero_target_and_raised_blows_are_in_the_picture_and_under_no_button(Breed breed, int count)
    {
        var foes = Enumerable.Range(0, count).Select(i => Enemy(4, breed, aside: i * 1.5f - count)).ToArray();
        foreach (var foe in foes)
        {
            foe.movementController!.HasTakenDamage = true;
            foe.StartHealth = foe.Health = 5000;
        }
        var fencer = new Fencer(game, foes);
        int seen = 0, covered = 0;
        for (float passed = 0; passed < Seconds; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            Move(fencer, foes);
            game.Step();
            if (passed < 1) continue;
            List<Vector3> people = [Hero.Position, .. foes.Where(foe => foe == Hero.enemyTargetCharacterController || IsStrikingAtHim(foe)).Select(foe => foe.Position)];
            var parts = SolidParts();
            seen += people.Count;
            covered += people.Count(place => IsCovered(place + Vector3.UnitY, parts));
        }
        Controls.ReleaseAll();
        game.Halt();
        Assert.InRange(100f * covered / seen, 0, 1.5f);
    }

    /// <summary>From any side of the picture. The view turns to him once, and rests.</summary>
    [Theory]
    [InlineData(0), InlineData(45), InlineData(90), InlineData(135), InlineData(180), InlineData(225), InlineData(270), InlineData(315)]
    public void Whoever_is_shot_at_from_afar_comes_into_the_picture_and_from_under_the_buttons(float from)
    {
        const float Away = 5.4f, UntilSeen = 1.5f, Rests = 0.3f;
        Wear(ItemName.Weapons_Pistol);
        game.Wait(4);
        var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(CameraController.Instance!.Rotation.Y + from)) * Away;
        var foe = Enemy(way.Z, Breed.Preacher, way.X);
        foe.StartHealth = foe.Health = 5000;
        foe.navAgent.Speed = 0;
        Controls.Press(Key.Space);
        game.Wait(UntilSeen);
        int seen = 0, covered = 0;
        List<Vector2> places = [];
        for (float passed = 0; passed < 3; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            game.Step();
            places.Add(Camera.Main!.ToView(Hero.Position) is var place ? new(place.X, place.Y) : default);
            seen++;
            if (IsCovered(foe.Position + Vector3.UnitY, SolidParts())) covered++;
        }
        Controls.Release(Key.Space);
        Assert.Equal(0, covered);
        Assert.InRange(Vector2.Distance(places[^1], places[places.Count / 2]), 0, Rests);
    }

    [Theory]
    [InlineData(0, 8.5f), InlineData(90, 8.5f), InlineData(180, 8.5f), InlineData(270, 8.5f), InlineData(45, 10.5f), InlineData(135, 10.5f), InlineData(225, 10.5f), InlineData(315, 10.5f)]
    public void Whoever_hunts_the_hero_comes_into_the_picture_from_where_he_is_no_target_yet(float from, float away)
    {
        game.Wait(4);
        var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(CameraController.Instance!.Rotation.Y + from)) * away;
        var foe = Enemy(way.Z, Breed.Bruiser, way.X);
        (foe.movementController!.HasTakenDamage, foe.movementController.MovingSpeedMultiplayer) = (true, 0);
        game.Wait(5);
        Assert.Null(Hero.Opponent);
        Assert.False(IsCovered(foe.Position + Vector3.UnitY, SolidParts()));
    }

    /// <summary>He stands still and notices nobody.</summary>
    /// <param name="from">In degrees, from straight up the picture.</param>
    private EnemyCharacterController Unsuspecting(float from, float away)
    {
        var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(CameraController.Instance!.Rotation.Y + from)) * away;
        var foe = Enemy(way.Z, aside: way.X);
        (foe.movementController!.NoticesNobodyUntil, foe.movementController.MovingSpeedMultiplayer) = (GameTime.Now + 60, 0);
        return foe;
    }

    [Fact]
    public void The_heros_own_shot_begins_a_fight()
    {
        Wear(ItemName.Weapons_Pistol);
        Assert.False(FightWatch.IsOn);
        Controls.Press(Key.Space);
        game.Until(static () => FightWatch.IsOn, 2);
        Controls.Release(Key.Space);
    }

    [Theory]
    [InlineData(0), InlineData(90), InlineData(180), InlineData(270)]
    public void Whoever_the_hero_creeps_up_to_or_follows_stays_in_the_picture_with_him(float from)
    {
        game.Wait(4);
        var foe = Unsuspecting(from, away: 8);
        var way = foe.Position - Hero.Position;
        Hero.movementController.Sneak();
        game.Wait(3);
        Assert.False(IsCovered(foe.Position + Vector3.UnitY, SolidParts()));

        foe.Object.Destroy();
        CameraController.Instance!.Guide = new SceneObject("Guide") { LocalPosition = Hero.Position - way };
        game.Wait(3);
        Assert.False(IsCovered(Hero.Position - way + Vector3.UnitY, SolidParts()));
    }

    [Theory]
    [InlineData(0), InlineData(45), InlineData(90), InlineData(135), InlineData(180), InlineData(225), InlineData(270), InlineData(315)]
    public void Whoever_near_the_hero_suspects_nothing_stands_behind_no_panel(float from)
    {
        game.Wait(4);
        var foe = Unsuspecting(from, away: 7.5f);
        game.Wait(3);
        Assert.False(IsCovered(foe.Position + Vector3.UnitY, SolidParts()));
    }

    /// <summary>From all round the hero, who fights somebody on his other side; gunmen from where they shoot. The view has a moment to turn to each.</summary>
    [Theory]
    [InlineData(Breed.Bruiser), InlineData(Breed.Preacher), InlineData(Breed.Guard)]
    public void Whoever_can_hurt_the_hero_soon_is_under_no_panel_while_he_fights_another(Breed breed)
    {
        const float UntilSeen = 1.5f, Longest = 0.5f, AFewSteps = 5.5f;
        game.Wait(4);
        List<string> covered = [];
        for (int from = 0; from < 360; from += 30)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(CameraController.Instance!.Rotation.Y + from));
            EnemyCharacterController[] foes = [Enemy(-1.6f * way.Z, Breed.Bruiser, -1.6f * way.X), Enemy(AFewSteps * way.Z, breed, AFewSteps * way.X)];
            if (foes[1].movementController!.Shoots) foes[1].navAgent.Warp(Hero.Position + way * foes[1].movementController!.CloseAttackRange);
            foreach (var foe in foes) (foe.movementController!.HasTakenDamage, foe.movementController.MovingSpeedMultiplayer) = (true, 0);
            float longest = 0, since = 0;
            for (float passed = 0; passed < 4; passed += Playthrough.Frame)
            {
                State.SaveHP(100);
                game.Step();
                since = passed > UntilSeen && IsCovered(foes[1].Position + Vector3.UnitY, SolidParts()) ? since + Playthrough.Frame : 0;
                longest = MathF.Max(longest, since);
            }
            if (longest > Longest) covered.Add($"{from}: {longest:0.0} s");
            foreach (var foe in foes) foe.Object.Destroy();
            game.Wait(1);
        }
        Assert.Empty(covered);
    }

    [Theory]
    [InlineData(0), InlineData(90), InlineData(180), InlineData(270)]
    public void A_blast_is_seen_together_with_whoever_fights_before_it(float from)
    {
        const float Away = 8, Fuse = 5;
        game.Wait(4);
        var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(CameraController.Instance!.Rotation.Y + from));
        var foe = Enemy(-2 * way.Z, Breed.Bruiser, -2 * way.X);
        (foe.movementController!.HasTakenDamage, foe.movementController.MovingSpeedMultiplayer) = (true, 0);
        var charge = new SceneObject("Charge") { LocalPosition = Hero.Position + way * Away };
        charge.Add<BlastArea>(static blast => blast.Radius = 3).CountDown(Fuse);
        game.Wait(Fuse - 0.1f);
        foreach (var place in (Vector3[])[charge.Position, Hero.Position, foe.Position]) Assert.False(IsCovered(place + Vector3.UnitY, SolidParts()));
        charge.SetActive(false);
        game.Wait(2);
        Assert.False(IsCovered(charge.Position + Vector3.UnitY, SolidParts()));
    }

    /// <summary>From any side: that is the moment to strike.</summary>
    [Theory]
    [InlineData(0), InlineData(45), InlineData(90), InlineData(135), InlineData(180), InlineData(225), InlineData(270), InlineData(315)]
    public void Whoever_has_run_past_the_hero_lies_in_the_picture_and_under_no_button(float from)
    {
        var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(from));
        var guest = Enemy(1.4f * way.Z, Breed.NightGuest, 1.4f * way.X);
        guest.StartHealth = guest.Health = 5000;
        guest.Object.Need<RushAttack>().Announce = static () => false;
        guest.movementController!.HasTakenDamage = true;
        int seen = 0, covered = 0;
        game.Until(() =>
        {
            State.SaveHP(100);
            bool isOut = MathF.Abs(Vector3.Dot(Hero.Position - guest.Position, guest.Object.Right)) > Aside;
            if (guest.animator is { StateName: "Rear", Progress: > 0.4f } && !isOut) game.Steer(Hero.Position + guest.Object.Right);
            else game.Halt();
            if (guest.animator.StateName != "Tumble") return seen > 0;
            var parts = SolidParts();
            var body = guest.Object.Need<Creature>();
            Vector3[] places = [Hero.Position + Vector3.UnitY, body.Joint(Bone.Head), body.Joint(Bone.Hips), body.Joint(Bone.FootL)];
            seen += places.Length;
            covered += places.Count(place => IsCovered(place, parts));
            return false;
        }, 25);
        game.Halt();
        Assert.InRange(100f * covered / seen, 0, 1);
    }

    [Theory]
    [InlineData(0), InlineData(45), InlineData(90), InlineData(135), InlineData(180), InlineData(225), InlineData(270), InlineData(315)]
    public void Whoever_runs_from_his_hunter_sees_the_ground_before_him(float to)
    {
        const float Ahead = 5;
        var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(to));
        Enemy(-4 * way.Z, Breed.Runner, -4 * way.X).movementController!.HasTakenDamage = true;
        game.Wait(2);
        bool isSeen = false; // a word in passing may lie there for a moment
        for (float passed = 0; passed < 3; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            game.Steer(Hero.Position + way);
            game.Step();
            isSeen |= passed > 1.5f && !IsCovered(Hero.Position + way * Ahead, SolidParts());
        }
        Assert.True(isSeen);
        game.Halt();
    }

    /// <summary>Somebody comes, and a finished mechanism takes the camera to itself.</summary>
    [Theory]
    [InlineData(0), InlineData(90), InlineData(180), InlineData(270)]
    public void Whatever_there_is_to_see_whoever_runs_stays_in_the_middle_of_the_picture(float from)
    {
        var camera = CameraController.Instance!;
        var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(from));
        game.Wait(3);
        camera.Meet(Enemy(9 * way.Z, aside: 9 * way.X).Object);
        for (float passed = 0; passed < 4; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            game.Steer(Hero.Position - way);
            game.Step();
            if (camera.isFollowTarget && passed > 1) camera.MoveCameraToPointAndBackToHero(Hero.Position + 9 * way, speed: 4);
            var seen = Camera.Main!.ToView(Hero.Position + Vector3.UnitY);
            Assert.InRange(seen.X, 0.39f, 0.61f);
            Assert.InRange(seen.Y, 0.41f, 0.72f);
        }
        game.Halt();
    }

    /// <summary>As the player sees it: before or behind him, each would hide half of the other.</summary>
    [Theory, InlineData(-4), InlineData(4)]
    public void Whoever_comes_up_along_the_line_of_sight_fights_beside_him(float away)
    {
        const float Beside = 0.75f;
        game.Wait(4);
        var camera = Camera.Main!.Object;
        var way = Vector3.Normalize(camera.Forward with { Y = 0 }) * away;
        var foe = Enemy(way.Z, aside: way.X);
        foe.StartHealth = foe.Health = 5000;
        foe.movementController!.HasTakenDamage = true;
        game.Hold(GameKeys.Attack, () =>
        {
            State.SaveHP(100);
            return Blows.Count > 2;
        }, 10);
        Assert.InRange(MathF.Abs(Vector3.Dot(foe.Position - Hero.Position, camera.Right)), Beside, 3);
    }

    private void Move(Fencer fencer, EnemyCharacterController[] foes)
    {
        runs -= Playthrough.Frame;
        if (runs > 0) game.Steer(Hero.Position + way);
        else if (dice.Next(60) > 0 || !Array.Exists(foes, IsStrikingAtHim)) fencer.Decide();
        else
        {
            Controls.ReleaseAll();
            runs = 0.5f + dice.NextSingle();
            way = Vector3.Transform(Vector3.UnitZ * 3, Euler.Of(dice.Next(360)));
        }
    }

    private static bool IsStrikingAtHim(EnemyCharacterController foe) => foe.animator.StateTag == "WindUp" && Vector3.Distance(foe.Position, Hero.Position) < 4;

    private static bool IsCovered(Vector3 chest, List<Area> parts)
    {
        var at = Camera.Main!.ToScreen(chest);
        return at.X < 0 || at.Y < 0 || at.X > Camera.Screen.X || at.Y > Camera.Screen.Y || parts.Exists(part => part.Contains(at));
    }

    /// <summary>Plates and buttons of the HUD that hide more than they show of what is behind them.</summary>
    private static List<Area> SolidParts() =>
    [
        .. from part in Status.Instance!.Object.GetAllInChildren<Graphic>()
           where part is Surface or Button && part.IsActive && part.Area.Width < Camera.Screen.X / 2 && OpacityOf(part.Object) > Solid
           select part.Area,
    ];

    private static float OpacityOf(SceneObject? part) => part == null ? 1
        : (part.Get<ElementGroup>() is { } group ? group.Opacity * group.Backs : 1) * OpacityOf(part.Parent);
}
