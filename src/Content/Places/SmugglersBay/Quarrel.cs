/*
 * Puts gunmen on wrecks and has them shoot at each other until supper. Joins builds one gunman
 * from a body, an animator, a muzzle and an AI controller, and has to be called once for each side
 * with the factions swapped. The behaviour decides between watching, fighting and eating, while
 * the state machine plays the matching movement. At 1.9 seconds into the shooting clip its events
 * set off both the muzzle's flash and the controller's shot.
 */
using AIBehaviour;
using Character;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>
/// A smuggler and a guard, each on a wreck of his own, in each other's range for three years. They miss by about as much as they did then, and stop
/// for supper at six.
/// </summary>
internal static class Quarrel
{
    /// <summary>
    /// Used for noticing a foe and for hitting him. The bay's two wrecks lie about 22 apart, well
    /// within it.
    /// </summary>
    private const float Range = 40;
    private const int Supper = 18;

    private static readonly Model rifle = new(() => new MeshKit(2364).Paint(PlankDark).Cuboid(0, -0.3f, 0, 0.07f, 0.42f, 0.11f)
        .Paint(Iron).Rod(new(0, 0.1f, 0), new(0, 0.85f, 0), 0.03f, 6), loose: true);

    private static readonly Pose aim = new()
    {
        Hips = (0, 0, -24), Chest = (6, 0, -12), Head = (4, 0, 34), ArmR = (78, 6, 8), ElbowR = 34, ArmL = (84, 0, -30), ElbowL = 16, HandR = -70,
        LegL = (16, 6), KneeL = 12, LegR = (-14, 6), KneeR = 8,
    };

    /// <summary>
    /// The aim with the recoil in it: both arms and ElbowR go 14 further, while HandR stays at -70.
    /// It is held only for a moment between two keys of aim.
    /// </summary>
    private static readonly Pose kicked = new()
    {
        Hips = (-4, 0, -30), Chest = (-4, 0, -18), Head = (8, 0, 36), ArmR = (92, 6, 8), ElbowR = 48, ArmL = (98, 0, -30), ElbowL = 28, HandR = -70,
        LegL = (16, 6), KneeL = 12, LegR = (-16, 6), KneeR = 14,
    };

    /// <summary>
    /// Shooting holds the aim until 1.9, kicks within 0.08 seconds and is back on aim at 2.5. Bang
    /// and the shot share the moment at which the kick starts, so all three must be moved together.
    /// The closing event at 3.4 tells the controller that the attack is over.
    /// </summary>
    private static readonly StateMachine manner = new()
    {
        States =
        [
            new("Idle", SitDown.Lasting(Postures.Idle)),
            new("Eat", SitDown.Lasting(Postures.Seated)),
            new("Shoot", new()
            {
                Name = "shoot", Seconds = 3.4f, Keys = [(0, aim), (1.9f, aim), (1.98f, kicked), (2.5f, aim), (3.4f, aim)],
                Events = [(1.9f, nameof(Muzzle.Bang)), (1.9f, nameof(AICharacterController.AttackAnimationShoot)),
                    (3.4f, nameof(AICharacterController.AttackAnimationCompleted))],
            }) { SpeedBy = "AttackSpeedMultiplayer" },
        ],
        Transitions = [new("*", "Shoot", "AttackTrigger", 0.3f), new("*", "Eat", "Idling & IdlePattern = 1", 0.4f),
            new("*", "Idle", "Idling & IdlePattern = 0", 0.4f)],
        Triggers = ["AttackTrigger"],
        Values = [("AttackSpeedMultiplayer", 1), ("Attacking", 0), ("Moving", 0), ("AttackPattern", 0), ("SpecificAttack", 0), ("SpecificIdle", 0)],
    };

    /// <param name="deck">The wreck that he stands on.</param>
    public static void Joins(SceneObject deck, TypeCharacter who, Faction own, Faction foe, float pace)
    {
        var gunner = new SceneObject(own + " on the reef", deck) { LocalPosition = new(0.1f, 1.35f, 1.6f) };
        gunner.Add<Creature>(body => { body.Model = Role.Of(who).Model; body.Tool = rifle; });
        gunner.Add<Animator>(animator => animator.Controller = manner);
        gunner.Add<Muzzle>();
        // A Damage of 1 is next to nothing against 4112 health, which keeps the quarrel from being
        // settled.
        gunner.Add<AICharacterController>(gunman => gunman.CharacterInfo = new()
        {
            BehaviourVariant = [Behaviour()], health = 4112, dodge = 100, aggressionRange = Range, characterFaction = own, hostileFactions = [foe],
            AttacksList = [new(new(CombatType.Range, Range), Damage: 1, AttackSpeed: pace)], IdlesList = [new(new())],
        });
    }

    /// <summary>
    /// Makes a new behaviour on each call, so the gunmen share no state. A third argument names the
    /// state for when the decision is false: Fight falls back to Watch once the target is out of
    /// range, and Supper does so when the hour is over. Both Watch and Fight test for supper, or a
    /// man with a target would never stop to eat.
    /// </summary>
    private static Behaviour Behaviour() => new()
    {
        startStateName = "Watch",
        BehaviourStates =
        [
            new("Watch", [new StayIdle(), new SearchForTarget()], [new(new IsTargetInCombatRange(), "Fight"), new(new IsSupper(), "Supper")]),
            new("Fight", [new SearchForTarget(), new AttackTarget()], [new(new IsTargetInCombatRange(), "", "Watch"), new(new IsSupper(), "Supper")]),
            new("Supper", [new SitDown()], [new(new IsSupper(), "", "Watch")]),
        ],
    };

    private sealed class IsSupper : Decision
    {
        /// <summary>
        /// True from 18:00 to 18:59. Without a GameManager the left side is null, which doesn't
        /// equal 18, so there is no supper.
        /// </summary>
        public override bool Decide(Behaviour behaviour) => GameManager.Instance?.LocalTime.Hours == Supper;
    }

    private sealed class Muzzle : Component
    {
        private PointLight flash = null!;

        public void Bang()
        {
            SoundSource.PlayAt(Audio.Clip("rifle"), Position);
            flash.Object.SetActive(true);
            // Only the light's own child object is switched off, not the gunman.
            After(0.07f, () => flash.Object.SetActive(false));
        }

        protected override void Created()
        {
            flash = new SceneObject("Flash", Object) { LocalPosition = new(0, 1.5f, 1) }
                .Add<PointLight>(light => { light.Light = new(12, 8, 3); light.Reach = 7; });
            // Dark from the start, or the flash would burn until the first shot had put it out.
            flash.Object.SetActive(false);
        }
    }
}
