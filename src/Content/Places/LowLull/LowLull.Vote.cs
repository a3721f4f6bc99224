/*
 * Sets two animated figures on the north-western roof to brawl with each other once the hero comes
 * near, with a notice and a strongbox beside them. Vote calls Votes twice with the factions
 * swapped, so that each finds the other hostile. Both follow the plan in Debate: wait, approach,
 * argue, and then win or yield. The table of blows ties this together: its numbers select the
 * animation in debating and the attack in AttacksList, and its clip events call the controller and
 * Knuckles.
 */
using AIBehaviour;
using Character;
using Change = Tavrel.Engine.Animation.Transition;

namespace Tavrel.Content.Places;

/// <summary>
/// Item seven has been tied since March. Two of the committee settle it by hand as soon as there is a witness, until one has had enough; or both:
/// then it is tied again.
/// </summary>
internal sealed partial class LowLull
{
    /// <summary>
    /// Enough is a share of full health: with 40 the limit is 10, and a voter at full health has to
    /// lose 31 points to fall below it.
    /// </summary>
    private const float Reach = 1.3f, Enough = 0.25f, SeenFrom = 8;

    /// <summary>
    /// The hit and its sound share one moment, 0.36, and completion comes at 1.3. Events go by
    /// method name, so renaming must go through nameof, and a member needs Knuckles to answer Land.
    /// </summary>
    private static readonly (int Number, Clip Blow)[] blows = [.. Styles.Fists.Attacks.Select(attack => (attack.Number, attack.Clip.With(1.3f,
        (0.36f, nameof(AICharacterController.AttackAnimationHit)), (0.36f, nameof(Knuckles.Land)),
        (1.3f, nameof(AICharacterController.AttackAnimationCompleted)))))];

    private static readonly StateMachine debating = new()
    {
        States =
        [
            new("Idle", SitDown.Lasting(Postures.Idle)), new("Sit", SitDown.Lasting(Bearings.Of(Bearing.Hurt))), new("Walk", Gaits.Walk),
            .. blows.Select(one => new ClipState($"Blow {one.Number}", one.Blow)),
        ],
        Transitions =
        [
            .. blows.Select(one => new Change("*", $"Blow {one.Number}", $"AttackTrigger & SpecificAttack = {one.Number}", 0.1f)),
            new("*", "Sit", "Idling & IdlePattern = 1", 0.4f), new("*", "Idle", "Idling & IdlePattern = 0", 0.3f), new("*", "Walk", "Moving", 0.2f),
        ],
        Triggers = ["AttackTrigger"],
        Values =
        [
            ("AttackSpeedMultiplayer", 1), ("Attacking", 0), ("AttackPattern", 0), ("SpecificIdle", 0), ("MovePattern", 0), ("SpecificMove", 0),
        ],
    };

    private static void Vote(Site site)
    {
        Votes(site, TypeCharacter.WoundedRebel, Faction.Survivor, Faction.Wild, new(-27.6f, 16.6f), turn: 60);
        // The two stand about 3.05 apart, which is within SeenFrom (8) but beyond Reach (1.3), so
        // they have to walk up to each other before the first blow.
        Votes(site, TypeCharacter.WoundedRebelSet4, Faction.Wild, Faction.Survivor, new(-24.8f, 17.8f), turn: 240);
        site.Put(Stock.NoticeBoard, -22.6f, 18.4f, 150).WithRemarks("Verb/Read", "ItemSeven");
        // The contents are settled while the site is built: whoever owns the mace gets the anvil
        // hammer, and anybody else the mace.
        site.Strongbox(-22.4f, 15.4f, "Hardship fund", "1111", "CodePad/Hint_ItemSeven", turn: 200)
            .Holding((BestFinds.IsOwned(ItemName.Weapons_Mace) ? ItemName.Weapons_AnvilHammer : ItemName.Weapons_Mace, 1), (ItemName.Resources_Money, 12));
    }

    private static void Votes(Site site, TypeCharacter who, Faction own, Faction other, Vector2 at, float turn)
    {
        var member = site.Point(own + " of the committee", at);
        member.Yaw = turn;
        member.Add<Creature>(body => body.Model = Role.Of(who).Model);
        member.Add<Animator>(animator => animator.Controller = debating);
        member.Add<NavAgent>(legs => { legs.Speed = 1.5f; legs.Avoidance = Avoidance.None; });
        member.Add<Knuckles>();
        member.Add<AICharacterController>(voter => voter.CharacterInfo = new()
        {
            BehaviourVariant = [Debate()], health = 40, dodge = 30, aggressionRange = SeenFrom, characterFaction = own, hostileFactions = [other],
            AttacksList = [.. blows.Select(one => new CombatAnimation(new(CombatType.Melee, Reach, SpecificAnimationIndex: one.Number), Damage: 1))],
            IdlesList = [new(new())], MovementsList = [new(new())],
        });
    }

    /// <summary>
    /// Where a transition names two states, the second is for a decision that fails, and the empty
    /// name means staying. Won and Yield lead nowhere, so the quarrel ends there.
    /// </summary>
    private static Behaviour Debate() => new()
    {
        startStateName = "Wait",
        BehaviourStates =
        [
            new("Wait", [new StayIdle(), new SearchForTarget()], [new(new HasWitness(), "Approach")]),
            new("Approach", [new SearchForTarget(), new MoveToTarget()],
                [new(new IsTargetInAggressionRange(), "", "Wait"), new(new IsTargetInCombatRange(), "Argue")]),
            new("Argue", [new SearchForTarget(), new AttackTarget()],
                [new(new IsTargetInCombatRange(), "", "Approach"), new(new HasWon(), "Won"), new(new IsHealthBelowThreshold(Enough), "Yield")]),
            new("Won", [new StayIdle()]),
            new("Yield", [new SitDown()]),
        ],
    };

    private sealed class HasWitness : Decision
    {
        /// <summary>
        /// With no hero in the scene the pattern fails and the answer is no. Wait alone asks this,
        /// so a quarrel under way doesn't depend on it.
        /// </summary>
        public override bool Decide(Behaviour behaviour) => PlayerMainCharacterController.Instance is { } hero
            && Vector3.Distance(hero.Position, behaviour.CharacterController.Position) < SeenFrom;
    }

    private sealed class HasWon : Decision
    {
        /// <summary>
        /// Without a target this is false. The other's health is measured against one's own full
        /// health, which is fair as long as both sheets say 40.
        /// </summary>
        public override bool Decide(Behaviour behaviour) =>
            behaviour.CharacterController is { AttackTarget: { } other, CharacterInfo: var sheet } && other.health < Enough * sheet.health;
    }

    private sealed class Knuckles : Component
    {
        public void Land() => SoundSource.PlayAt(Audio.Clip("hit-punch"), Position);
    }
}
