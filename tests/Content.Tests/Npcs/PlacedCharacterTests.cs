/*
 * Plays scenes whose characters come with their own sheet and behaviour, and checks the rules
 * under them: choice of target, damage and changes of state. The first three tests load existing
 * scenes and watch animator states, health and positions over game time. The fourth builds a small
 * Home scene of its own, where distances and a wall decide who is attacked. The last runs a
 * Behaviour without any scene, using decisions with a fixed answer.
 */
using AIBehaviour;
using Character;
using Tavrel.Content.Tests.Raids;

namespace Tavrel.Content.Tests.Npcs;

/// <summary>Characters that a scene brings along, with a sheet and a behaviour of their own.</summary>
public sealed class PlacedCharacterTests
{
    [Fact]
    public void On_the_reef_they_shoot_and_miss_and_stop_for_supper()
    {
        using var game = new Playthrough("Second_Isle_Smugglers_bay");
        game.SendEnemiesHome();
        var gunners = World.FindAll<AICharacterController>();
        Assert.Equal(2, gunners.Count);
        // Time of day is a fraction of 24 hours, so 0.5 is noon; 18.2 / 24 below falls into supper
        // and 19.2 / 24 after it.
        GameManager.Instance!.CurrentTimeOfDay = 0.5f;
        game.Until(() => gunners.TrueForAll(one => one.currentCombatAnimation != null), 10);
        int shots = 0;
        // Looks once a second for 20 s at two gunners, so 40 is the most it can count; more than
        // 10 means that they keep shooting and don't just fire once.
        for (int second = 0; second < 20; second++, game.Wait(1)) shots += gunners.Count(one => one.Object.Need<Animator>().StateName == "Shoot");
        Assert.True(shots > 10);
        // All that shooting may barely scratch them: they must stay within 4100 to 4112 health,
        // although each has the other as his target.
        Assert.All(gunners, one => Assert.InRange(one.health, 4100, 4112));
        Assert.All(gunners, one => Assert.Same(gunners.Single(other => other != one), one.AttackTarget));

        GameManager.Instance.CurrentTimeOfDay = 18.2f / 24;
        game.Until(() => gunners.TrueForAll(one => one.Object.Need<Animator>().StateName == "Eat"), 10);
        GameManager.Instance.CurrentTimeOfDay = 19.2f / 24;
        game.Until(() => gunners.TrueForAll(one => one.Object.Need<Animator>().StateName == "Shoot"), 10);
    }

    [Fact]
    public void On_the_roof_they_settle_item_seven_by_hand_once_somebody_watches()
    {
        using var game = new Playthrough("Flooded_Village");
        game.Listen();
        var voters = World.FindAll<AICharacterController>();
        Assert.All(voters, voter => Assert.Equal("Idle", StateOf(voter)));

        game.PutHero(voters[0].Position + 3 * Vector3.UnitX);
        // Waits until the vote has settled: everybody sits or stands idle, and at least one sits.
        // Without that last condition the idle start would pass at once.
        game.Until(() => voters.TrueForAll(voter => StateOf(voter) is "Sit" or "Idle") && voters.Exists(voter => StateOf(voter) == "Sit"), 150);
        // Holds both ways: whoever sits has less than 10 health, and whoever stands has 10 or
        // more.
        Assert.All(voters, voter => Assert.Equal(StateOf(voter) == "Sit", voter.health < 10));

        static string StateOf(AICharacterController voter) => voter.Object.Need<Animator>().StateName;
    }

    [Fact]
    public void One_walks_where_the_player_steers()
    {
        using var game = new Playthrough("TheBlank");
        var walker = Character.PlayerCharacterController.Instance!;
        var start = walker.Position;
        game.Do("hold W 1");
        Assert.InRange(Vector3.Distance(start, walker.Position), 2, 4);
        walker.BlockUserControls();
        start = walker.Position;
        game.Do("hold W 1");
        // Exact equality is meant: with the controls blocked, a second of W may not move him at
        // all.
        Assert.Equal(start, walker.Position);
    }

    [Fact]
    public void The_nearest_who_is_seen_is_attacked_within_reach_and_armour_and_dodge_count()
    {
        // The guard stands at X 0, one target 5 m off behind a wall at 2.5, the other 8 m off in
        // the open. Both are within his aggression range of 12, so sight and not distance must
        // decide first.
        using var game = new Playthrough("Home", furnish: () => Catalogue.AddScene("Home", scene =>
        {
            var site = new Site(size: 48);
            site.Light(hour: 12);
            site.Floor(30);
            site.Arrive(SceneName.Home, new(-14, -14), new(0, 0));
            Fighter("Guard", 0, Faction.Wild, new() { hostileFactions = [Faction.All], aggressionRange = 12,
                AttacksList = [new(new(CombatType.Range, 6), 12)] });
            Fighter("Behind a wall", 5, Faction.Survivor, new() { health = 20, armor = 10 });
            Fighter("In sight", -8, Faction.Survivor, new() { health = 20, armor = 10, dodge = 100 });
            new SceneObject("Wall") { LocalPosition = new(2.5f, 1, 0) }.Add<Collider>(wall => wall.Size = new(0.4f, 3, 3));

            static void Fighter(string name, float x, Faction own, CharacterSheet sheet)
            {
                sheet.characterFaction = own;
                new SceneObject(name) { LocalPosition = new(x, 0, 0) }.Add<AICharacterController>(one => one.CharacterInfo = sheet);
            }
        }));
        AICharacterController guard = Find("Guard"), hidden = Find("Behind a wall"), seen = Find("In sight");
        guard.SearchForTarget();
        Assert.Same(seen, guard.AttackTarget);
        Assert.Equal(8, guard.LinearDistanceToAttackTarget, 0.01f);
        Assert.False(guard.IsTargetAvailableForCombat()); // out of reach
        seen.Object.Destroy();
        guard.SearchForTarget();
        // With the visible one gone, the hidden one is chosen after all, but he can't be fought
        // until the wall is removed; at 5 m he is within reach.
        Assert.Same(hidden, guard.AttackTarget);
        Assert.False(guard.IsTargetAvailableForCombat()); // behind the wall
        World.FindObject("Wall")!.Destroy();
        Assert.True(guard.IsTargetAvailableForCombat());

        // He has 20 health and 10 armour. A shot of 12 leaves 2; a hit of 3 would be swallowed but
        // still does 1; with -1 as the last argument nothing lands; gas passes the armour and does
        // its full 17. 2 + 1 + 0 + 17 makes 20, so he dies exactly here.
        Assert.Equal(2, hidden.TakeDamage(12, DamageType.Shoot, guard, 100));
        Assert.Equal(1, hidden.TakeDamage(3, DamageType.Hit, guard, 100));
        Assert.Equal(0, hidden.TakeDamage(3, DamageType.Hit, guard, -1));
        Assert.Equal(17, hidden.TakeDamage(17, DamageType.ToxicGas, guard, 100));
        Assert.True(hidden.IsDead);
        guard.SearchForTarget();
        Assert.Null(guard.AttackTarget);

        static AICharacterController Find(string name) => World.FindObject(name)!.Need<AICharacterController>();
    }

    [Fact]
    public void Of_several_changes_the_last_holds_and_a_state_that_doesnt_exist_ends_it()
    {
        var behaviour = new Behaviour
        {
            startStateName = "A",
            BehaviourStates = [new("A", [], [new(new Says(true), "B", "C"), new(new Says(false), "B", "C"), new(new Says(true), "", "B")]),
                new("B", []),
                new("C", [], [new(new Says(true), "Nowhere")])],
        };
        int changes = 0;
        behaviour.OnStateChanged += () => changes++;
        behaviour.Initialize(null!);
        behaviour.ExecuteBehaviour();
        Assert.Equal("C", behaviour.currentState!.stateName);
        Assert.Equal(2, changes);
        // C leads to a state that isn't there, which leaves no current state. The second run then
        // has nothing to execute and must neither throw nor raise another change.
        behaviour.ExecuteBehaviour();
        behaviour.ExecuteBehaviour();
        Assert.Null(behaviour.currentState);
        Assert.Equal(3, changes);
    }

    /// <summary>
    /// Ignores the behaviour it is given, which is why Initialize can do without an owner in the
    /// test.
    /// </summary>
    private sealed class Says(bool answer) : Decision
    {
        public override bool Decide(Behaviour behaviour) => answer;
    }
}
